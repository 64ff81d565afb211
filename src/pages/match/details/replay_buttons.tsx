/*
 * Draws the clip button and the instant-replay button for one match, each deciding for itself
 * whether it shows. Both read the same match record, which is changed in place, so the component
 * redraws on notifier signals and not on a new prop. A click on the clip button passes through
 * teenager mode, sign-in and purchase before the clip page opens.
 */
import { MatStateType } from '@/common/match_status'
import { Button } from '@/components/buttons/button'
import { FloatingButtons } from '@/components/buttons/floating_buttons'
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { rootNavigator } from '@/platform/navigator'
import { useProvider } from '@/platform/notifier'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { BtnJianjiNoti, MatchJianjiShiftNoti } from '@/provider/signal_notis'
import { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { checkSingleVipTimeShift } from '@/service/match_details/paid_features'
import { DelayPlayerView } from '@/txplayer/delay_player_view'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import styles from './replay_buttons.module.css'

interface Props {
  detail: MatDetailModel
  refresh?: () => void
  /** Time shifting would get round the paywall. */
  mustBuyLive?: boolean
}

/** Floats over the foot of the replays tab. */
export function ReplayButtons(props: Props) {
  useProvider(MatchDetailsModelNoti)
  useProvider(MatchJianjiShiftNoti)
  return (
    <FloatingButtons className={styles.row}>
      <JianjiWidget {...props} />
      {!props.mustBuyLive && <DelayPlayWidget {...props} />}
    </FloatingButtons>
  )
}

function JianjiWidget({ detail, refresh }: Props) {
  // Stays above the early return, since React needs the same hooks to run on every render.
  useProvider(BtnJianjiNoti)
  const isOver = detail.matchStatus === MatStateType.end
  if (!isOver || !SportTool.isFootOrBasket(detail.sportType) || !detail.clipAvailable) return null

  const openClips = () => G.pushNamed('/videoOnlineChoose', VideoEditPageRouter.of({ match: detail }))
  // The order of the checks matters: the purchase is looked at after sign-in, and a match already
  // bought skips the pay sheet.
  const clip = () => {
    if (TeenagerModeTool.isTeenagerMode()) return
    if (!G.requireSignIn()) return
    if (detail.videoPurchased) return openClips()
    // Noted before the sheet opens, to be compared when the order ends.
    const page = rootNavigator.topPage
    PayTicketSheet.show(detail, false, () => {
      // Written into the shared record, so the next click goes straight to the clips.
      detail.videoPurchased = true
      refresh?.()
      // An order can end long after its sheet was closed.
      if (rootNavigator.topPage === page) openClips()
    })
  }
  return (
    <Button onClick={clip}>
      <img src={Res.png('v_jianji')} alt="" />
      剪辑
    </Button>
  )
}

function DelayPlayWidget({ detail, refresh }: Props) {
  const source = detail.currentSourceModel
  if (!source?.timeShifting) return null
  // The VIP check comes last and runs just for a viewer who is no manager, on a source that
  // doesn't allow time shifting by itself.
  if (!source.allowTimeShift && !detail.isManager && !checkSingleVipTimeShift(detail, refresh)) return null

  return (
    <Button look="outlined" onClick={() => DelayPlayerView.launch(detail)}>
      <img src={Res.png('v_shift')} alt="" />
      即时回放
    </Button>
  )
}
