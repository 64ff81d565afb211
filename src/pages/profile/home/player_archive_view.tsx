/*
 * Stacks a card of facts and two text cards, for the introduction and the honours, from details
 * that the page has already loaded; it requests nothing and keeps no state.
 */
import { FactCard, playerFacts } from '@/components/cards/fact_card'
import { TextCard } from '@/components/cards/text_card'
import type { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import styles from './home.module.css'

/** What a player says of themselves. */
export function ArchiveView({ data }: { data: PlayerDetailsDataModel }) {
  return (
    <div className={styles.cards}>
      <FactCard photo={data.photo} name={data.playerName} columns={playerFacts(data, data.sportType)} />
      <TextCard title="个人简介" text={data.profile} className={styles.text} />
      <TextCard title="个人荣誉" text={data.honours} className={styles.text} />
    </div>
  )
}
