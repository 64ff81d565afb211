import type { LiChatGiftModel } from '@/components/gift/li_chat_gift_model'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { G } from '@/utils/g'

export interface GiftSheetArgs {
  /** For a competition, its id. */
  chatRoomID?: string
  matchInfo?: MatDetailModel
  /** Their streamers can be given to. By default the match's, outside a live room. */
  liveSources?: LiSourceModel[]
  /** Opens on that team, with the gift that supports it. */
  isSupportHomeTeam?: boolean
  /** A player of the match, or an entry of `competitionList`. */
  toPlayerID?: string
  isLiveRoom?: boolean
  isLandscape?: boolean
  competition?: CompDetailsModel
  competitionList?: readonly PlayerRankModel[]
  /** The entries of `competitionList` are teams. */
  isTeam?: boolean
  sendGiftSuccess?: (gift: LiChatGiftModel) => void
}

async function _open(args: GiftSheetArgs): Promise<void> {
  try {
    const code = await whileHere(oneAtATime(LiChatGiftView, () => import('./gift/li_chat_gift_body')))
    await code?.showGiftSheet(args)
  } catch (error) {
    console.warn('Could not open the gift sheet', error)
    G.toast('保存失败')
  }
}

export const LiChatGiftView = {
  /** The height of the sheet that was opened last, in design units. Banners stay above it. */
  giftViewH: 699,

  show(args: GiftSheetArgs): void {
    if (G.requireSignIn()) void _open(args)
  },
}
