/*
 * Gallery samples of the share menu, one for a plain page and one with many optional entries.
 */
import { TargetType } from '@/common/target_type'
import { Action } from '@/gallery/sample'
import { ReModel } from '@/models/account/report_models'
import { G } from '@/utils/g'
import { ShareMenuDisplayStatus, type ShareMenuOptions } from './share_options'

const EVERYTHING = ShareMenuDisplayStatus.of({
  showDelete: true,
  showReport: true,
  showSaveImage: true,
  showQuitTeam: true,
  showReportChatRoom: true,
  showShieldChatRoom: true,
  showReportLiveRoom: true,
})

/**
 * The promise's resolve serves as closeCallback, so a sample ends when the menu reports its
 * closing. It comes last in the spread and can't be overridden by options.
 */
function share(options: ShareMenuOptions = {}): Promise<string> {
  const page = { url: G.getH5Url('#/pagesIndex/newIndex/newInfo'), title: '办一场好比赛' }
  return new Promise((closeCallback) => G.showShareMenu({ ...page, ...options, closeCallback }))
}

export default function ShareGallery() {
  // Without a liveRoomID the chat room entries would be missing.
  const report = ReModel.of({ reportType: TargetType.chatRoom, liveRoomID: '1' })
  return (
    <>
      <Action title="a page" run={share} />
      <Action title="every entry" run={() => share({ menuDisplayStatus: EVERYTHING, report })} />
    </>
  )
}
