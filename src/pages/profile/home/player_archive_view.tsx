import { FactCard, playerFacts } from '@/components/cards/fact_card'
import { CusTBarGradientCardView } from '@/components/cards/gradient_cards'
import { CusNoDataView } from '@/components/lists/empty_views'
import type { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import styles from './home.module.css'

/** What a player says of themselves. */
export function ArchiveView({ data }: { data: PlayerDetailsDataModel }) {
  const texts = { 个人简介: data.profile, 个人荣誉: data.honours }
  return (
    <div className={styles.cards}>
      <FactCard photo={data.photo} name={data.playerName} columns={playerFacts(data, data.sportType)} />
      {Object.entries(texts).map(([title, text]) => (
        <CusTBarGradientCardView
          key={title}
          title={title}
          titleSize={34}
          gradientWidth={74}
          gradientHeight={12}
          className={styles.text}
        >
          {text ? (
            <p>{text}</p>
          ) : (
            <CusNoDataView height={180} imageWidth={100} imageHeight={103} bgColor="transparent" />
          )}
        </CusTBarGradientCardView>
      ))}
    </div>
  )
}
