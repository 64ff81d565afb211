/*
 * Lists the rounds of a challenge series in a sheet under the match's page and lets the user
 * switch to one of them. The loader asks for the rounds by series and sport and reports their
 * number to the opener. A tap hands the chosen match over through `onSelectMatch` and closes the
 * sheet.
 */
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { CusNoDataView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { MatCardView } from '@/components/match_card/mat_card_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { useClose } from '@/platform/route_context'
import { RequestTool } from '@/request/request_tool'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './panels.module.css'

export interface ChallengeListProps {
  detailModel: MatDetailModel
  /** From the status bar to the sheet, in design units. */
  topOffset: number
  /**
   * Gets positive IDs only, and is called before the sheet closes.
   */
  onSelectMatch: (matchID: number) => void
  /** Not told of an empty list. */
  onCountLoaded: (count: number) => void
}

/** The rounds of a challenge series. */
export default function ChallengeListBody({ detailModel, topOffset, ...props }: ChallengeListProps) {
  // `challengeMatchID` selects the series; `matchID` serves only to mark the current round in the
  // list.
  const { matchID, sportType, challengeMatchID, competitionName, challengeMatchCount } = detailModel
  const close = useClose()
  const loader = useLoader({
    request: () => new RequestTool().matchDetails.getChallengeList({ challengeMatchID, sportType }),
    onLoaded: (rounds) => rounds.length > 0 && props.onCountLoaded(rounds.length),
  })
  // `||` rather than `??`: a loaded but empty list has length 0 and falls back to the match's own
  // count, as does a list still loading.
  const count = loader.value?.length || challengeMatchCount
  // A round without a usable ID selects nothing, but the tap still closes the sheet.
  const pick = (id: number | undefined) => {
    if (id !== undefined && id > 0) props.onSelectMatch(id)
    close()
  }
  // Fills the container's height less the safe area and `topOffset`, so the sheet ends below
  // whatever the opener keeps visible at the top.
  return (
    <SheetFrame style={{ height: `calc(100cqh - var(--safe-top) - ${StyleUtil.css(topOffset)})` }}>
      <h2 className={styles.title}>
        <b className="ellipsis">{competitionName}</b>
        {count !== undefined && <span>(共{count}轮)</span>}
      </h2>
      <LoaderView loader={loader} scrolls empty={<CusNoDataView />} failed="暂无数据">
        {(rounds) => (
          <ol className={styles.rounds}>
            {rounds.map((round, at) => (
              <li key={at} aria-current={round.matchID === matchID}>
                <MatCardView
                  match={round}
                  showCompetitionName={false}
                  notUsePushCache
                  onTap={() => pick(round.matchID)}
                />
              </li>
            ))}
          </ol>
        )}
      </LoaderView>
    </SheetFrame>
  )
}
