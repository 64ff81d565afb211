import { md5 } from 'js-md5'
import { createElement } from 'react'
import { TargetType } from '@/common/target_type'
import { CusQrCodeWidget } from '@/components/poster/cus_qr_code_widget'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { TeamModel } from '@/models/team/team_model'
import { copyText } from '@/platform/clipboard'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { showPage } from '@/platform/navigator'
import { type ShareState, type ShareTarget, System } from '@/platform/system'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { ShieldReqService } from '@/service/shield_req_service'
import { DownloadTool } from '@/utils/files/download_tool'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { ShareTool } from '@/utils/host/share_tool'
import { Res } from '@/utils/look/res'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { CusReportBottomSheet } from '../report/cus_report_bottom_sheet'
import { handlingShareUrl } from './share_link'
import { ShareMenuDisplayStatus, type ShareMenuOptions } from './share_options'

export interface ShareEntry {
  name: string
  icon: string
  action?: () => unknown
  /** The toast when the action throws. */
  failure?: string
}

/** The app that opens, and the platform's code in the share event. */
const TARGETS: Record<ShareTarget, { app: string; code: number }> = {
  wechat: { app: '微信', code: 2 },
  qq: { app: 'QQ', code: 3 },
  wechatTimeline: { app: '微信', code: 4 },
  qqZone: { app: 'QQ', code: 5 },
}
const PICTURE_TIMEOUT_MS = 3000

/** The path of the picture on the device; nothing when it can't be had. */
async function _download(imageUrl: string): Promise<string | undefined> {
  const path = FileTool.resouceImageCachePath + md5(imageUrl) + FileTool.getFileSuffix(imageUrl)
  if (await files.exists(path)) return path
  const response = await fetch(imageUrl, { signal: AbortSignal.timeout(PICTURE_TIMEOUT_MS) })
  if (!response.ok) return undefined
  await files.write(path, await response.blob())
  return path
}

export class ShareMenuViewState extends ViewState<ShareMenuOptions> {
  readonly shareUrl = handlingShareUrl(this.props)
  isShieldChatRoom = false

  async initState() {
    const liveRoomId = this.props.report?.liveRoomId
    if (!liveRoomId) return
    const check = new ShieldReqService().checkShield(TargetType.chatRoom, { liveRoomId }).catch(() => false)
    this.isShieldChatRoom = await this.latest(check)
    this.setState()
  }

  get shareList(): ShareEntry[] {
    const { shareSource, report, deleteTap, customClickFunctions: custom } = this.props
    const show = this.props.menuDisplayStatus ?? new ShareMenuDisplayStatus()
    const isChatRoom = Boolean(report?.liveRoomId)
    const entry = (name: string, icon: string, action?: () => unknown, failure?: string) => ({
      name,
      icon,
      action,
      failure,
    })
    return [
      entry('QQ', Res.shareQq, () => this._shareTo('qq')),
      entry('QQ空间', Res.shareQqSpace, () => this._shareTo('qqZone')),
      entry('微信', Res.shareWeiXin, () => this._shareTo('wechat')),
      entry('朋友圈', Res.shareWeiXinZone, () => this._shareTo('wechatTimeline')),
      show.showQrCode && entry('二维码', Res.shareQrCode, () => this._showQrCode()),
      show.showDelete && entry('删除', Res.shareDelete, deleteTap),
      show.showCopyLink && entry('复制链接', Res.iconLink, () => this._copyLink({ isShowToast: true })),
      show.showReport &&
        report !== undefined &&
        entry('举报', Res.shareReportz, () => CusReportBottomSheet.show(report)),
      (show.showSaveImage || shareSource === 'QrCodeDetail') &&
        entry('下载', Res.shareDownload, () => this._savePicture(), '图片保存失败'),
      show.showQuitTeam && entry('退出球队', Res.quitTeam, () => this._quitTeam(), '退出球队失败'),
      show.showDownload &&
        Boolean(this.props.videoUrl) &&
        entry('保存到本地', Res.shareDownload, () => this._videoDownload()),
      show.showReportChatRoom &&
        isChatRoom &&
        entry('举报聊天室', Res.shareChatRoomReport, custom?.ReportChatRoom),
      show.showShieldChatRoom &&
        isChatRoom &&
        (this.isShieldChatRoom
          ? entry('已屏蔽聊天室', Res.shareChatRoomShielded, custom?.ShieldChatRoom)
          : entry('屏蔽聊天室', Res.shareChatRoomShield, custom?.ShieldChatRoom)),
      entry('系统分享', Res.shareSystem, () => this._shareSystem()),
      show.showReportLiveRoom && entry('举报', Res.shareLiveReport, custom?.ShieldLiveRoom),
    ].filter((each) => each !== false)
  }

  async onTapShare({ action, failure }: ShareEntry): Promise<void> {
    if (this.route?.leaving) return
    this.close('autoClose')
    await this.run(async () => action?.(), { failure, overlay: false })
  }

  private async _shareTo(target: ShareTarget): Promise<void> {
    if (!G.tryCheckUserClause()) return
    const { app, code } = TARGETS[target]
    void this._copyLink()
    if (!(await G.checkUserAgreeToOpenOtherApp(app))) return
    const { title = '', text = '', userShareEvent: event } = this.props
    const callBack = (state?: ShareState) => {
      this.props.callback?.(state)
      if (state !== 'success' || !event) return
      const details = { sharePlatform: code, shareType: event.shareType }
      UserActivityEventUtil.userActivityEvent(event.code, event.paramId, details)
    }
    await new ShareTool({ ...this.props, title, text, url: this.shareUrl, callBack }).to(target)
  }

  private _videoDownload(): Promise<void> {
    const { videoUrl, videoTitle, visitMap, shareSourceDetails: shared } = this.props
    const match =
      shared instanceof DisDataModel ? shared.match : shared instanceof MatDetailModel ? shared : undefined
    const video = { visitMap, matchId: match?.matchID, sportType: match?.sportType }
    return DownloadToolBusiness.checkVideoReDownload(videoUrl, videoTitle, video)
  }

  private async _shareSystem(): Promise<void> {
    void this._copyLink()
    const { title = '', imagePath, imageUrl } = this.props
    const picture = imagePath || (imageUrl ? await _download(imageUrl).catch(() => undefined) : undefined)
    const url = G.encodeLink(this.shareUrl) || undefined
    await (Platform.isIOS ? IOSTool : AndroidTool).systemShare(picture, { title, url })
  }

  private async _copyLink({ isShowToast = false } = {}): Promise<void> {
    const copied = this.shareUrl !== '' && (await copyText(G.encodeLink(this.shareUrl)))
    if (isShowToast) G.toast(copied ? '复制链接成功' : '复制链接失败')
  }

  private _showQrCode(): void {
    const { userShareEvent } = this.props
    void showPage(
      createElement(CusQrCodeWidget, { shareUrl: this.shareUrl, longPressSave: true, userShareEvent }),
    )
  }

  private async _savePicture(): Promise<void> {
    const { imagePath, callback } = this.props
    if (!imagePath) return G.toast('图片地址不存在')
    if ((await System.requestPermission('photos')) !== 'granted') return G.toast('没有存储权限')
    const saving = Platform.isIOS
      ? DownloadTool.movePathToAlbum(imagePath)
      : AndroidTool.saveFile(imagePath).then((result) => result?.isSuccess)
    const saved = await saving.catch(() => false)
    G.toast(saved ? '图片保存成功' : '图片保存失败')
    callback?.(saved ? 'success' : 'fail')
  }

  private async _quitTeam(): Promise<void> {
    const { shareSourceDetails: team, callback } = this.props
    if (!(team instanceof TeamModel)) return
    if (!(await G.showConfirmDialog('您确定要退出球队吗？', undefined, { title: '退出球队' }))) return
    const reply = await new RequestTool().team.playerWithdraw(team.sportType, team.teamId)
    if (reply?.ok) callback?.('success')
    G.toast(reply?.ok ? '退出球队成功' : '退出球队失败')
  }
}
