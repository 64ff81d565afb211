/*
 * Turns a list of prizes into cards, each with up to three teams and a way to the full ranking.
 * Prizes without placed teams are skipped, so the result can be empty. Tapping a card pushes the
 * ranking route with the prize's ID and the title already worked out here.
 */
import { CardTap } from '@/components/buttons/card_tap'
import { CusCardView } from '@/components/containers/containers'
import { Icon } from '@/components/pictures/icons'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { CompetitionTeamRankViewRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import styles from './prize/prize.module.css'
import { PrizePlace } from './prize/prize_place'
import { TeamLogo } from './team_logo'

/**
 * Upper limit only: a prize with two placed teams shows two.
 */
const PLACES_SHOWN = 3

interface Props {
  sportType: number | undefined
  competitionID: number | undefined
  items: readonly DisDataModel[] | undefined
  /** For each card's margin. */
  className?: string
}

/** A card for each prize, with its best teams. */
export function CompPrizeRankView({ sportType, competitionID, items = [], className }: Props) {
  // An undefined list falls back to an empty one and draws nothing. The teams are taken in the
  // order they arrive, without sorting.
  return items.map(({ prizeRank }, index) => {
    // Covers a missing prize, a missing team list and an empty one, so no card appears without a
    // podium.
    if (!prizeRank?.prizeRankDatas?.length) return null
    const { prizeID, prizeRankDatas: placed } = prizeRank
    // An empty title also falls back, which a nullish check would let through.
    const title = prizeRank.prizeTitle || '赛事名次'
    // The title travels along so that the next page has a heading before its own data is loaded.
    const args = CompetitionTeamRankViewRouter.of({ sportType, competitionID, prizeID, title })
    const more = (
      <span className={styles.more}>
        更多
        <Icon name="forward" />
      </span>
    )
    return (
      <CusCardView key={index} title={title} more={more} className={cx(styles.card, className)}>
        <CardTap label={title} onTap={() => G.pushNamed('/competitionTeamRankView', args)} />
        <ol className={styles.podium}>
          {placed.slice(0, PLACES_SHOWN).map((team, at) => (
            <li key={at}>
              <TeamLogo url={team.teamLogo} sportType={sportType} size={88} />
              <span className="clamp">{team.teamName}</span>
              <PrizePlace team={team} index={at} />
            </li>
          ))}
        </ol>
      </CusCardView>
    )
  })
}
