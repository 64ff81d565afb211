/*
 * Offers a row of actions that each open one of the app's dialogs with fixed sample data. The
 * small helpers put in place what a dialog reads for itself, such as a nickname list stored under
 * a room key, and then return the dialog's promise to the action. The two notices and the
 * notifications are shown as non-dismissible dialogs, while the others open through the show
 * methods of their own screens.
 */
import { TargetType } from '@/common/target_type'
import { Action } from '@/gallery/sample'
import { LaunchAdvert } from '@/models/config/launch_page_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { ImportantNoticeDialog, NotiViewDialog } from '@/pages/toolbar/notice_dialogs'
import { showDialog, showPage } from '@/platform/navigator'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import { AtListViewDialog } from './at_list_view_dialog'
import { CommentReportViewDialog } from './comment_report_view_dialog'
import { CommentViewDialog } from './comment_view_dialog'
import { ReportLiveRoomDialog } from './report_live_room_dialog'

/**
 * The last name is ten characters repeated four times, 40 in all, to try the ellipsis of a row.
 */
const NAMES = ['Korvel君', '追风的阿杰', '小鹿看球⚽', '名字长到一行放不下的'.repeat(4)]
const NOTICE = '本周六 02:00 至 04:00 系统维护，期间直播与比分推送暂停。\\n已购买的门票不受影响。'

function _comments(contentID: string): Promise<void> {
  return CommentViewDialog.show({ contentID, publishDate: '2024-05-01 12:00:00' })
}

function _mention(count: number): Promise<string | undefined> {
  // A count of 1 gives just the first name, which the list filters out, so the sheet shows its
  // empty view; 200 fills up with 球迷4 to 球迷199.
  const names = Array.from({ length: count }, (_, n) => NAMES[n] ?? `球迷${n}`)
  G.addNickList(names, `room of ${count}`)
  return AtListViewDialog.show(`room of ${count}`)
}

function _notice(title: string): Promise<unknown> {
  const advert = LaunchAdvert.of({ advertID: 'gallery', title })
  return showDialog(<ImportantNoticeDialog advert={advert} />, { barrierDismissible: false })
}

/**
 * This runs from a page of its own because a successful shield also closes the route beneath the
 * sheet, which is then that page and not the gallery.
 */
async function _moreOfRoom(): Promise<void> {
  const isShielded = await new ShieldReqService().checkShield(TargetType.liveRoom, { liveRoomID: '77' })
  await ReportLiveRoomDialog.showReportDialog({
    room: LiRoomDetailDataModel.of({ roomID: '77' }),
    isShielded,
  })
}

export default function AppDialogsGallery() {
  return (
    <>
      <Action title="comments" run={() => _comments('200001')} />
      <Action title="no comments" run={() => _comments('200002')} />
      <Action title="report reasons" run={() => CommentReportViewDialog.show()} />
      <Action title="live room" run={() => showPage(<Action title="more" run={_moreOfRoom} />)} />
      {[1, 4, 200].map((count) => (
        <Action key={count} title={`mention of ${count}`} run={() => _mention(count)} />
      ))}
      <Action title="notice" run={() => _notice(NOTICE)} />
      <Action title="long notice" run={() => _notice(NOTICE.repeat(4))} />
      <Action
        title="notifications"
        run={() => showDialog(<NotiViewDialog />, { barrierDismissible: false })}
      />
    </>
  )
}
