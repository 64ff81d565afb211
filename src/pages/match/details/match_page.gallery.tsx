/*
 * Lets the match page and two of its smaller pieces be tried by hand. The actions fetch the match
 * list, look for a match in play and open the page on it, with plain numbered rows standing in as
 * tab content. The samples draw from one fixed record, so they depend on no fetched match.
 */
import { MatStateType } from '@/common/match_status'
import { CusDataTeamHeadView } from '@/components/charts/cus_data_team_head_view'
import { Action, Sample } from '@/gallery/sample'
import { LiSourceModel } from '@/models/live/li_source_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { showPage } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { MatchTabType } from '@/service/match_details/tab_type'
import type { TabViews } from '@/service/match_details/tabs'
import { MatDetailView } from '../mat_details_view'
import { ReplayButtons } from './replay_buttons'

function SampleTab({ name }: { name: string }) {
  return (
    <ol style={{ overflowY: 'auto' }}>
      {Array.from({ length: 40 }, (_, n) => `${name} ${n + 1}`).map((row) => (
        <li key={row} style={{ padding: 16, borderBottom: '1px solid #eee' }}>
          {row}
        </li>
      ))}
    </ol>
  )
}

/**
 * Turns each name and type pair round: the type becomes the key that the page looks a view up by,
 * and the name goes into the rows.
 */
const SAMPLE_TABS: TabViews = Object.fromEntries(
  Object.entries(MatchTabType).map(([name, type]) => [type, () => <SampleTab key={name} name={name} />]),
)

/**
 * The replay buttons read these flags. Because allowTimeShift is true, the time-shift button shows
 * without the VIP check being reached.
 */
const FINISHED = MatDetailModel.of({
  sportType: 1,
  status: 9,
  homeTeamName: '滨江老男孩篮球俱乐部青年预备队',
  awayTeamName: '城北联',
  clipAvailable: true,
  currentSourceModel: LiSourceModel.of({ timeShifting: true, allowTimeShift: true }),
})

async function _openLiveMatch(pageIndex?: number) {
  const days = await new RequestTool().match.getMatchList({ isFuture: true, IsHot: false, sportType: 0 })
  // A day may come without matches, hence the empty array. The first match in play is taken; if
  // there is none, matchInfo is undefined and the page is still opened.
  const matchInfo = days
    ?.flatMap((day) => day.matchInfos ?? [])
    .find((match) => match.matchStatus === MatStateType.playing && match.competitionName !== '青训内部教学赛')
  const args = MatDetailsPageRouter.of({ matchInfo, pageIndex })
  await showPage(<MatDetailView args={args} tabViews={SAMPLE_TABS} />)
  return { pageIndex: args.pageIndex }
}

export default function MatchPageGallery() {
  return (
    <>
      <Action title="a live match with sample tabs" run={() => _openLiveMatch()} />
      <Action title="starting on its third tab" run={() => _openLiveMatch(2)} />
      <Sample title="the teams over statistics">
        <div style={{ display: 'grid', gap: 12, padding: 12, background: '#fff' }}>
          <CusDataTeamHeadView match={FINISHED} />
          <CusDataTeamHeadView />
        </div>
      </Sample>
      <Sample title="the buttons of the replays tab">
        <div style={{ position: 'relative', height: 120, background: '#fff' }}>
          <ReplayButtons detail={FINISHED} />
        </div>
      </Sample>
    </>
  )
}
