/*
 * Decides whether the user may give support and, if so, opens the gift sheet. The exported
 * functions put together the sheet's arguments and leave the checks to `_openSheet`, which tells
 * support for a team from that for a player by `isSupportHomeTeam`.
 */
import { MatStateType } from '@/common/match_status'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { type GiftSheetArgs, LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import type { RankSubject } from './ranking'

const SUPPORT_ACTIVITY = 64

/** Support is a gift, so all of it ends in the gift sheet. */
function _openSheet(subject: RankSubject, args: GiftSheetArgs): void {
  if (!G.requireSignIn()) return
  // Compared with undefined because false is a real choice here: the away side.
  const isForTeam = args.isSupportHomeTeam !== undefined
  // The end is tested before the side, so in a finished match a user who has taken a side hears
  // that it is over.
  if (!(subject instanceof MatDetailModel))
    LiChatGiftView.show({ chatRoomID: subject.competitionID?.toString(), competition: subject, ...args })
  else if (subject.matchStatus === MatStateType.end) G.toast('比赛已结束')
  else if (isForTeam && (subject.userIsSupport === 1 || subject.userIsSupport === 2)) G.toast('已支持过了')
  else LiChatGiftView.show({ chatRoomID: subject.getChatRoomID(), matchInfo: subject, ...args })
}

export function supportTeam(
  match: MatDetailModel,
  isHome: boolean,
  { isLandscape, sendGiftSuccess }: Pick<GiftSheetArgs, 'isLandscape' | 'sendGiftSuccess'> = {},
): void {
  _openSheet(match, {
    isSupportHomeTeam: isHome,
    isLandscape,
    // Reported once the gift is sent, not when the sheet opens. Match 5 of sport 0 goes out as
    // `5_0`.
    sendGiftSuccess(gift) {
      UserActivityEventUtil.userActivityEvent(SUPPORT_ACTIVITY, `${match.matchID}_${match.sportType}`)
      sendGiftSuccess?.(gift)
    },
  })
}

/** An entry of a ranking. For a competition the sheet offers the entries of `competitionList`. */
export function supportEntry(
  subject: RankSubject,
  toPlayerID: string | undefined,
  args?: Pick<GiftSheetArgs, 'isTeam' | 'competitionList' | 'sendGiftSuccess'>,
): void {
  _openSheet(subject, { toPlayerID, ...args })
}
