/*
 * Offers gallery buttons that open the video lists and ticket pages with sample data. Each action
 * reads the showcase anew when it is tapped, builds the models or route data that the target page
 * expects, and then navigates. Nothing is kept between two taps, so the actions can run in any
 * order.
 */
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import { Action, Sample } from '@/gallery/sample'
import { control, type Showcase } from '@/gallery/showcase'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { MatTicketShareView } from '@/pages/ticket/mat_ticket_share_view'
import { WebViewOpenApp } from '@/pages/webview/open_app'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

const world = () => control<Showcase>('showcase')
/**
 * Parses a new model at each call, so a page that changes its match can't affect the next sample.
 */
const paidMatch = async () => MatDetailModel.fromJson((await world()).paid)

async function openCompetition() {
  const { competitionID, sportType } = await paidMatch()
  void CompDetailsView2.startMyself(CompPageRouter.of({ competitionID, sportType }))
}

/**
 * One highlight serves both samples: the flag picks the team's or the player's ID from it, and
 * `isPlayer` is set to the opposite so that exactly one of the two holds.
 */
async function openVideos(isTeam: boolean) {
  const { highlight } = await world()
  const item = DisDataModel.fromJson(highlight)
  // Taken from the raw data, not from the parsed item, hence the conversion to a number.
  const id = Number(isTeam ? highlight.teamID : highlight.playerID)
  G.pushNamed(
    '/collectRelay',
    CollectReplayData.of({ isTeam, isPlayer: !isTeam, id, sportType: item.sportType, item }),
  )
}

/** A paid replay, as a web page links to it. */
async function openLink() {
  const { matchID, sportType } = MatDetailModel.fromJson((await world()).paidReplays)
  // Asks for type 1, the full replays, and takes the first, so the showcase's `paidReplays` match
  // must have at least one.
  const [video] = (await new RequestTool().match.getMatchVideo({ matchID, sportType, videoType: 1 })) ?? []
  // The title is free text and has to be encoded: an ampersand in "A&B" would otherwise end the
  // parameter, while "A%26B" keeps it whole.
  const query = `matchID=${matchID}&sportType=${sportType}&videoType=1&videoId=${video.id}&videoTitle=${encodeURIComponent(video.playName ?? '')}&videoUrl=${video.playUrl}`
  // The query comes after the `#`, so it belongs to the URL's fragment. A reader finds it in
  // `location.hash`, not in `location.search`.
  void WebViewOpenApp.switchOpen(`${location.origin}/#/pagesLive/Video/index?${query}`)
}

async function openPaidReplays() {
  const { matchID, sportType } = MatDetailModel.fromJson((await world()).paidReplays)
  // Passes the two IDs alone, unlike the stream sample below, which hands over a whole match
  // model.
  void MatDetailView.startMyselfById({ sportType, matchID })
}

async function openPoster() {
  // The poster's link refers to the paid match, while the two replay actions above use the
  // showcase's other match.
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
        <Action title="From a link" run={openLink} />
      </Sample>
      <Sample title="Tickets">
        <Action title="Buy a stream" run={async () => PayTicketSheet.show(await paidMatch(), true)} />
        <Action title="Paid replays" run={openPaidReplays} />
        <Action title="Ticket poster" run={openPoster} />
      </Sample>
    </>
  )
}
