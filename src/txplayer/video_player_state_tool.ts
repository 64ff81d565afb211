/*
 * Looks up VideoItemModelNoti through Provider on each call, caching nothing.
 */
import { Provider } from '@/platform/notifier'
import { VideoItemModelNoti } from '@/provider/video_item_model_noti'

export function getPlayerStateModel(): VideoItemModelNoti {
  return Provider.of(VideoItemModelNoti)
}
