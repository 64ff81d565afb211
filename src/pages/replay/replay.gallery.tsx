import { AppNavBar } from '@/components/bars/app_nav_bar'
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import { Action, Sample } from '@/gallery/sample'
import { control, type Showcase } from '@/gallery/showcase'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatTicketShareView } from '@/pages/ticket/mat_ticket_share_view'
import { showPage } from '@/platform/navigator'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { CompVideoView } from './comp_video_view'

const world = () => control<Showcase>('showcase')
const paidMatch = async () => MatDetailModel.fromJson((await world()).paid)

async function openCompetition() {
  const { competitionID, competitionName, sportType } = await paidMatch()
  void showPage(
    <>
      <AppNavBar title={competitionName} />
      <CompVideoView router={CompPageRouter.of({ competitionID, sportType })} />
    </>,
  )
}

async function openVideos(isTeam: boolean) {
  const { highlight } = await world()
  const item = DisDataModel.fromJson(highlight)
  const id = Number(isTeam ? highlight.teamID : highlight.playerID)
  G.pushNamed(
    '/collectRelay',
    CollectReplayData.of({ isTeam, isPlayer: !isTeam, id, sportType: item.sportType, item }),
  )
}

async function openPoster() {
  const { matchID, sportType } = await paidMatch()
  void MatTicketShareView.show(
    `${location.origin}/claim?shareid=1003&matchid=${matchID}&sportType=${sportType}&cptype=1`,
  )
}

export default function ReplayGallery() {
  return (
    <>
      <Sample title="Video lists">
        <Action title="Of a competition" run={openCompetition} />
        <Action title="Of a team" run={() => openVideos(true)} />
        <Action title="Of a player" run={() => openVideos(false)} />
      </Sample>
      <Sample title="Tickets">
        <Action title="Buy a stream" run={async () => PayTicketSheet.show(await paidMatch(), true)} />
        <Action title="Ticket poster" run={openPoster} />
      </Sample>
    </>
  )
}
