/*
 * Puts the support components on a gallery page, some with fixed data and one ranking with loaded
 * data. The strip and the card share one made-up match, and an action opens the gift view for a
 * made-up room. The teams' ranking is loaded for a competition taken from the showcase, then split
 * between podium and list as a real page would do. The last sample shows the podium without
 * entries.
 */
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { Action, Sample } from '@/gallery/sample'
import { control, type Showcase } from '@/gallery/showcase'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import { MatDetailLikeView } from './mat_detail_like_view'
import { MatDetailLikeViewDialog } from './mat_detail_like_view_dialog'
import { PlayerSuppTopView } from './player_supp_top_view'
import { PlayerSuppListView } from './rank_lists'
import { loadRanking, PODIUM, RankType } from './ranking'
import { supportEntry } from './support_actions'

/**
 * The counts add up to 100, so each is also its own percentage and the drawn shares are easy to
 * check. `userIsSupport: 2` shows the away team as chosen in the strip, and the long home name
 * tries out the ellipsis.
 */
const MATCH = MatDetailModel.of({
  homeTeamName: '之江理工大学机械工程学院校友足球俱乐部',
  awayTeamName: '金陵学士',
  homeSupportCount: 29,
  awaySupportCount: 71,
  userIsSupport: 2,
})
const ROOM = {
  chatRoomID: 'gallery',
  isLiveRoom: true,
  liveSources: [LiSourceModel.of({ authorUserID: '1003', authorName: '老周说球' })],
}

async function _loadTeams() {
  // Only the competition's ID and the sport are taken from the showcase match. They go into a
  // `CompDetailsModel` because `loadRanking` tells a match from a competition by its class.
  const { competitionID, sportType } = MatDetailModel.fromJson((await control<Showcase>('showcase')).football)
  const competition = CompDetailsModel.of({ competitionID, sportType })
  return { competition, teams: await loadRanking(competition, RankType.team) }
}

export default function SupportGallery() {
  const loader = useLoader({ request: _loadTeams })
  return (
    <>
      <Sample title="strip and card">
        <MatDetailLikeView match={MATCH} />
        <MatDetailLikeViewDialog match={MATCH} />
      </Sample>
      <Action title="gift to a streamer" run={() => LiChatGiftView.show(ROOM)} />
      <Sample title="a competition's teams">
        <LoaderView loader={loader}>
          {({ competition, teams }) => {
            // Made inside the loader's callback because it needs the loaded competition and teams.
            // Podium and list share it, so a tap in either takes the same path.
            const onSupport = (id: string | undefined) =>
              supportEntry(competition, id, {
                isTeam: true,
                competitionList: teams,
                // Loads the teams again after a gift, so that the new counts and order show in
                // both parts.
                sendGiftSuccess: () => void loader.refresh(),
              })
            return (
              <>
                <PlayerSuppTopView isTeam rankList={teams} onSupport={onSupport} />
                <PlayerSuppListView
                  rankList={teams.slice(PODIUM)}
                  rankType={RankType.team}
                  subject={competition}
                  onSupport={onSupport}
                />
              </>
            )
          }}
        </LoaderView>
      </Sample>
      <Sample title="no ranking">
        <PlayerSuppTopView />
      </Sample>
    </>
  )
}
