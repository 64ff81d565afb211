/*
 * Shows match tab parts as gallery samples. Two of them load showcase matches through the ordinary
 * requests, each with a loader of its own, and the others draw fixed values written here.
 */
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { Sample } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestTool } from '@/request/request_tool'
import { getTabBarModel } from '@/service/match_details/tabs'
import { readSections } from './basketball/bkb_details_dynamic_state'
import { FtbFullCountShareView } from './ftb_full_count_share_view'
import { MatDetailPlayerDataView } from './mat_detail_player_data_view'
import { OptimalView } from './optimal_view'
import { TMatchCountWidget } from './t_match_count_view'

/**
 * A column of fixed height, which gives the panel a bounded space to fill.
 */
const PANEL = { display: 'flex', flexDirection: 'column', height: 360, background: '#fff' } as const

/**
 * Asks the gallery's control for the showcase match with penalties, loads it as football (sport 0)
 * and derives its tabs. Nothing here reloads the match, so `refresh` does nothing.
 */
async function _finishedMatchTabs() {
  const { penalties } = await control<{ penalties: { matchID: number } }>('showcase')
  const detail = await new RequestTool().matchDetails.matchInfo({ matchID: penalties.matchID, sportType: 0 })
  return getTabBarModel(detail, { refresh: () => {} })
}

/**
 * Reads the best players of the showcase's overtime match out of its tab '2'. The result uses the
 * prop names of `OptimalView`, because the sample spreads it straight into that view.
 */
async function _leaders() {
  const match = MatDetailModel.fromJson((await control('showcase')).overtime)
  const reply = await new RequestTool().matchDetails.matchDetail({
    matchID: match.matchID,
    sportType: match.sportType,
    tabID: '2',
  })
  const { optimal, playerCount } = readSections(reply?.modeData, match).stat
  return { rows: optimal, players: playerCount, match }
}

export default function MatchTabsGallery() {
  const tabs = useLoader({ request: _finishedMatchTabs })
  const leaders = useLoader({ request: _leaders })
  // The keys are those `posterRows` picks: possession, and the two kinds of shot. The poster adds
  // the shots up to 11 (6 + 5) against 6 (2 + 4).
  const statistics = [
    { key: 22, title: '控球率', home: '58', away: '42' },
    { key: 18, title: '射正', home: '6', away: '2' },
    { key: 19, title: '射偏', home: '5', away: '4' },
  ].map((row) => FullStatCountModel.of(row))
  // Each row has nine cells, two more than its seven sets, in line with the set tab, which takes
  // row length minus 2 as `setCount`.
  const sevenSets = [
    ['-', 11, 9, 11, 8, 12, 6, 11, 4],
    ['-', 7, 11, 5, 11, 10, 11, 9, 3],
  ]
  // The last sample passes no tabs, to show the panel with nothing to choose from.
  return (
    <>
      <Sample title="a football poster's statistics">
        <div style={{ padding: '0 16px', background: '#fff' }}>
          <FtbFullCountShareView rows={statistics} />
        </div>
      </Sample>
      <Sample title="a basketball poster's best players">
        <div style={{ padding: '0 12px 12px', background: '#fff' }}>
          <LoaderView loader={leaders}>{(loaded) => <OptimalView {...loaded} isShare />}</LoaderView>
        </div>
      </Sample>
      <Sample title="more sets than fit">
        <TMatchCountWidget rows={sevenSets} setCount={7} />
      </Sample>
      <Sample title="the landscape player's data panel">
        <div style={PANEL}>
          <LoaderView loader={tabs}>{(loaded) => <MatDetailPlayerDataView tabs={loaded} />}</LoaderView>
        </div>
      </Sample>
      <Sample title="the same without tabs">
        <div style={PANEL}>
          <MatDetailPlayerDataView tabs={[]} />
        </div>
      </Sample>
    </>
  )
}
