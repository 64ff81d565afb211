/*
 * Shows the complete ranking of one prize, which it loads by the IDs in the route's arguments. The
 * loader holds the reply and feeds both the title and the list, so a refresh renews them together.
 * Each row leads to the team's page and has a follow button that reloads the ranking.
 */
import { FavType } from '@/common/fav_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CardTap } from '@/components/buttons/card_tap'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CompPrizeRankModel } from '@/models/competition/comp_prize_rank_model'
import { RequestTool } from '@/request/request_tool'
import type { CompetitionTeamRankViewRouter } from '@/routes/entity/competition_routers'
import { openTeam } from '../links'
import { TeamLogo } from '../team_logo'
import styles from './prize.module.css'
import { PrizePlace } from './prize_place'

/**
 * The title goes through three stages: the loaded one, then the one passed by the previous page,
 * then a fixed text. Empty strings are skipped as well, so the bar has a heading while loading.
 */
export default function CompTeamRankView({ args }: { args: CompetitionTeamRankViewRouter }) {
  const { competitionID, sportType, prizeID } = args
  const loader = useLoader({
    async request() {
      const reply = await new RequestTool().competition.competitionPrizeDetail({
        competitionID,
        sportType,
        prizeID,
      })
      return reply.orTell().page(CompPrizeRankModel)
    },
    // The reply is an object even when no team is placed, so emptiness has to be judged by the
    // list inside it.
    isEmpty: (prize) => !prize.prizeRankDatas?.length,
  })
  // The bar stands outside the loader's view, so it is drawn before the ranking arrives. Rows keep
  // the order of the reply, and their index goes to the place mark along with the team.
  return (
    <>
      <AppNavBar title={loader.value?.prizeTitle || args.title || '赛事名次'} />
      <LoaderView loader={loader} pullDown>
        {(prize) => (
          <ol className={styles.teams}>
            {prize.prizeRankDatas?.map((team, index) => (
              <li key={index}>
                <CardTap label={team.teamName} onTap={() => openTeam(args, team)} />
                <PrizePlace team={team} index={index} />
                <TeamLogo url={team.teamLogo} sportType={sportType} size={68} />
                <h2 className="clamp">{team.teamName}</h2>
                <FollowBtniew
                  favoriteID={team.teamID?.toString()}
                  favType={FavType.team}
                  sportType={sportType}
                  refresh={() => loader.refresh()}
                />
              </li>
            ))}
          </ol>
        )}
      </LoaderView>
    </>
  )
}
