/*
 * Decides which entries a share menu offers and carries out the tapped one. The outgoing link is
 * worked out once from the options, while the list is rebuilt at each read, so that download
 * progress and the room's shield state show up in it. A tap closes the sheet first, unless the
 * entry keeps it open, and then runs the action under the entry's name. Shares to an app or to the
 * system also try to put the link on the clipboard.
 */
import { MatStateType } from '@/common/match_status'
import { TargetType } from '@/common/target_type'
import { pickOne } from '@/components/pickers/pickers'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DownloadState } from '@/models/content/download_models'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { TeamModel } from '@/models/team/team_model'
import { CompStatsQr } from '@/pages/competition_poster/open_poster'
import { MatShareQr } from '@/pages/match_poster/mat_share_qr_view'
import { openShareCard, type ShareCard } from '@/pages/share_cards/open_share_card'
import { copyText } from '@/platform/clipboard'
import { Platform } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import type { ShareState, ShareTarget } from '@/platform/system'
import { ViewState } from '@/platform/view_state'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { RequestTool } from '@/request/request_tool'
import { ShieldReqService } from '@/service/shield_req_service'
import { DownloadTool } from '@/utils/files/download_tool'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { NO_STORAGE_PERMISSION, storageExplanation } from '@/utils/files/storage_texts'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { PermissionTool } from '@/utils/host/permission_tool'
import { ShareTool } from '@/utils/host/share_tool'
import { Res } from '@/utils/look/res'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { CusReportBottomSheet } from '../report/cus_report_bottom_sheet'
import { handlingShareUrl } from './share_link'
import { ShareMenuDisplayStatus, type ShareMenuOptions } from './share_options'

export interface ShareEntry {
  name: string
  icon: string
  /**
   * Missing while a download is under way, or when the caller gave no handler; a tap then starts
   * nothing.
   */
  action?: () => unknown
  /** The toast when the action throws. */
  failure?: string
  /** The sheet stays open and shows how it goes on. */
  staysOpen?: boolean
  /** Whole percent, in place of the icon. */
  progress?: number
}

/** The app that opens, and the platform's code in the share event. */
const TARGETS: Record<ShareTarget, { app: string; code: number }> = {
  wechat: { app: '微信', code: 2 },
  qq: { app: 'QQ', code: 3 },
  wechatTimeline: { app: '微信', code: 4 },
  qqZone: { app: 'QQ', code: 5 },
}
/**
 * How long a system share waits for its picture before it goes on without one.
 */
const PICTURE_TIMEOUT_MS = 3000
/**
 * The event's code; the constant below is its shareType.
 */
const COMPETITION_SHARED = 68
const COMPETITION_SHARE = 7
/** Type 2 of an invitation: to follow the competition. */
const TO_FOLLOW = 2

/** The path of the picture on the device; nothing when it can't be had in time. */
function _download(imageUrl: string): Promise<string | undefined> {
  // The timeout and any other failure of the fetch both end as undefined, so a slow picture never
  // stops the share.
  const signal = AbortSignal.timeout(PICTURE_TIMEOUT_MS)
  return FileTool.fetchOnce(imageUrl, FileTool.resouceImageCachePath, signal).catch(() => undefined)
}

export class ShareMenuViewState extends ViewState<ShareMenuOptions> {
  /**
   * Computed from the props at construction, so a later change of user doesn't alter it. It is
   * empty for a picture without a link.
   */
  readonly shareUrl = handlingShareUrl(this.props)
  /**
   * Stays false until the check in initState answers, so the entry first offers to shield.
   */
  isShieldChatRoom = false

  async initState() {
    // Each change of the downloads redraws the list, which moves the percentage.
    this.own(Provider.of(VideoDownloadModelNoti).addListener(() => this.setState()))
    const liveRoomID = this.props.report?.liveRoomID
    if (!liveRoomID) return
    const check = new ShieldReqService().isRoomShielded(liveRoomID, TargetType.chatRoom)
    this.isShieldChatRoom = await this.latest(check)
    this.setState()
  }

  /**
   * Each hidden entry evaluates to false, and the filter drops exactly that value. Conditions
   * therefore have to be real booleans: a bare videoUrl of '' would stay in the list as an entry.
   */
  get shareList(): ShareEntry[] {
    const { shareSource, report, deleteTap, customClickFunctions: custom } = this.props
    const show = this.props.menuDisplayStatus ?? new ShareMenuDisplayStatus()
    const isChatRoom = Boolean(report?.liveRoomID)
    const isPoster = shareSource === 'TeamDetail' || shareSource === 'MatchDetail'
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
      show.showQrCode &&
        entry(
          isPoster ? '海报' : '二维码',
          isPoster ? Res.sharePoster : Res.shareQrCode,
          () => this._showPoster(),
          '海报打开失败',
        ),
      show.showDelete && entry('删除', Res.shareDelete, deleteTap),
      show.showCopyLink && entry('复制链接', Res.iconLink, () => this._copyLink({ isShowToast: true })),
      show.showReport &&
        report !== undefined &&
        entry('举报', Res.shareReportz, () => CusReportBottomSheet.show(report)),
      (show.showSaveImage || shareSource === 'QrCodeDetail') &&
        entry('下载', Res.shareDownload, () => this._savePicture(), '图片保存失败'),
      show.showQuitTeam && entry('退出球队', Res.quitTeam, () => this._quitTeam(), '退出球队失败'),
      show.showDownload && Boolean(this.props.videoUrl) && this._downloadEntry(),
      show.showReportChatRoom &&
        isChatRoom &&
        entry('举报聊天室', Res.shareChatRoomReport, custom?.ReportChatRoom),
      show.showShieldChatRoom &&
        isChatRoom &&
        (this.isShieldChatRoom
          ? entry('已屏蔽聊天室', Res.shareChatRoomShielded, custom?.ShieldChatRoom)
          : entry('屏蔽聊天室', Res.shareChatRoomShield, custom?.ShieldChatRoom)),
      show.showSummaryPoster && entry('总汇海报', Res.shareZongHuiPoster, () => this._showSeason()),
      entry('系统分享', Res.shareSystem, () => this._shareSystem(), '分享失败'),
      show.showReportLiveRoom && entry('举报', Res.shareLiveReport, custom?.ShieldLiveRoom),
    ].filter((each) => each !== false)
  }

  async onTapShare({ name, action, failure, staysOpen }: ShareEntry): Promise<void> {
    // A second tap while the sheet is on its way out would otherwise start another action.
    if (this.route?.leaving) return
    // The reason matters to the opener: sharePicture deletes its file on any other reason, but
    // here the action below still needs it.
    if (!staysOpen) this.close('autoClose')
    // The async wrapper turns a synchronous throw into a rejection, so both kinds of failure reach
    // run. The name as key lets a share start while a download from the same sheet is pending.
    await this.run(async () => action?.(), { key: name, failure, overlay: false })
  }

  private async _shareTo(target: ShareTarget): Promise<void> {
    if (!G.tryCheckUserClause()) return
    const { app, code } = TARGETS[target]
    // Not awaited and without a toast. It starts before the question below, so the link is copied
    // even if the user then stays in the app.
    void this._copyLink()
    if (!(await G.checkUserAgreeToOpenOtherApp(app))) return
    const { title = '', text = '', userShareEvent: event } = this.props
    // The caller hears of every state, while the event is sent for a success only. A refusal
    // before this point calls neither.
    const callBack = (state?: ShareState) => {
      this.props.callback?.(state)
      if (state !== 'success' || !event) return
      const details = { sharePlatform: code, shareType: event.shareType }
      UserActivityEventUtil.userActivityEvent(event.code, event.paramID, details)
    }
    // The fields after the spread replace those of the props, above all the raw url with the
    // cleaned link.
    await new ShareTool({ ...this.props, title, text, url: this.shareUrl, callBack }).to(target)
  }

  private _downloadEntry(): ShareEntry {
    const key = FileTool.getUrlToMd5(this.props.videoUrl ?? '')
    const downloads = Provider.of(VideoDownloadModelNoti)
    const entry = { icon: Res.shareDownload, staysOpen: true }
    // A running download gets a percentage and no action, so tapping it can't start a second one.
    return downloads.getStatusByMd5(key) === DownloadState.downloading
      ? { ...entry, name: '正在下载...', progress: downloads.getProgressByMd5(key) }
      : { ...entry, name: '保存到本地', action: () => this._videoDownload() }
  }

  private _videoDownload(): Promise<void> {
    const { videoUrl, videoTitle, visitMap, shareSourceDetails: shared } = this.props
    // A post carries its match inside, a match page is the match itself; for anything else both
    // match fields stay undefined.
    const match =
      shared instanceof DisDataModel ? shared.match : shared instanceof MatDetailModel ? shared : undefined
    const video = { visitMap, matchID: match?.matchID, sportType: match?.sportType }
    return DownloadToolBusiness.checkVideoReDownload(videoUrl, videoTitle, video)
  }

  private async _shareSystem(): Promise<void> {
    void this._copyLink()
    const { title = '', imagePath, imageUrl } = this.props
    // A file on the device wins over a download, and an empty path counts as none.
    const picture = imagePath || (imageUrl ? await _download(imageUrl) : undefined)
    // An empty link becomes undefined, so a picture without one is shared with no url at all.
    const url = G.encodeLink(this.shareUrl) || undefined
    await (Platform.isIOS ? IOSTool : AndroidTool).systemShare(picture, { title, url })
  }

  private async _copyLink({ isShowToast = false } = {}): Promise<void> {
    // An empty link is never written to the clipboard and counts as a failed copy.
    const copied = this.shareUrl !== '' && (await copyText(G.encodeLink(this.shareUrl)))
    if (isShowToast) G.toast(copied ? '复制链接成功' : '复制链接失败')
  }

  private async _showPoster(): Promise<void> {
    const { shareSource, shareSourceDetails: shared, shareInvite } = this.props
    // Only a match page that isn't an invitation has posters of its own; everything else gets a
    // share card.
    if (shareInvite || shareSource !== 'MatchDetail' || !(shared instanceof MatDetailModel)) {
      return openShareCard(this._card())
    }
    const hasStyles = shared.matchStatus === MatStateType.noStart
    const label = (isNew: boolean) => (isNew ? '样式二' : '样式一')
    // The picker appears only before the match starts. Otherwise the value is false, which is 样式一,
    // without asking.
    const isMatchDetailNewStyle = hasStyles && (await pickOne({ items: [false, true], label }))
    // False is a valid choice here, so only undefined, a picker closed without one, ends it.
    if (isMatchDetailNewStyle === undefined) return
    void MatShareQr.push({ shareUrl: this.shareUrl, detailModel: shared, isMatchDetailNewStyle })
  }

  private _card(): ShareCard {
    const { shareSource, shareSourceDetails: shared, shareInvite, userShareEvent, ...options } = this.props
    const link = { shareUrl: this.shareUrl, userShareEvent }
    // An invitation comes before any shareSource, and its own event replaces the one from the
    // props.
    if (shareInvite) {
      const event = { paramID: shareInvite.competitionID }
      link.userShareEvent = new UserShareEventModel(COMPETITION_SHARED, COMPETITION_SHARE, event)
      return shareInvite.type === TO_FOLLOW
        ? { ...link, kind: 'competition', competition: shareInvite.getCompModel() }
        : { ...link, kind: 'invitation', shareInvite }
    }
    if (shareSource === 'TeamDetail') {
      // On a team page the menu's picture and title are the team's logo and name.
      const { imageUrl: teamLogo, title: teamName, sportType } = options
      return { ...link, kind: 'team', teamLogo, teamName, sportType }
    }
    // Source and model must both fit. A competition page with other details falls through to the
    // plain link card at the end.
    if (shareSource === 'CompetitionDetail' && shared instanceof CompDetailsModel) {
      return { ...link, kind: 'competition', competition: shared }
    }
    if (shareSource === 'LiveDetail' && shared instanceof LiRoomDetailDataModel) {
      return { ...link, kind: 'room', room: shared, showLiveTime: true }
    }
    if (shareSource === 'Organization' && shared instanceof OrganiDetailModel) {
      return { ...link, kind: 'organisation', organisation: shared }
    }
    return { ...link, kind: 'link' }
  }

  private _showSeason(): void {
    const { shareSourceDetails: shared } = this.props
    if (shared instanceof CompDetailsModel) void CompStatsQr.push(shared)
  }

  private async _savePicture(): Promise<void> {
    const { imagePath, callback } = this.props
    // Without a path, or when the permission is refused, the save ends before the callback is
    // reached.
    if (!imagePath) return G.toast('图片地址不存在')
    const explanation = Platform.isAndroid ? storageExplanation('照片') : undefined
    if (!(await PermissionTool.request('photos', { explanation, refusal: NO_STORAGE_PERMISSION }))) return
    // The two platforms answer differently, so Android's result is reduced to its isSuccess. A
    // rejection on either becomes false and takes the same path as a refusal.
    const saving = Platform.isIOS
      ? DownloadTool.movePathToAlbum(imagePath)
      : AndroidTool.saveFile(imagePath).then((result) => result?.isSuccess)
    const saved = await saving.catch(() => false)
    G.toast(saved ? '图片保存成功' : '图片保存失败')
    callback?.(saved ? 'success' : 'fail')
  }

  private async _quitTeam(): Promise<void> {
    const { shareSourceDetails: team } = this.props
    // Without a team there is nobody to ask about, so neither dialog nor request follows.
    if (!(team instanceof TeamModel)) return
    if (!(await G.showConfirmDialog('您确定要退出球队吗？', undefined, { costs: true, title: '退出球队' })))
      return
    const reply = await new RequestTool().team.playerWithdraw({
      sportType: team.sportType,
      teamID: team.teamID,
    })
    // Covers a reply that says no. A request that throws skips this line and gets the same words
    // from the entry's failure text.
    G.toast(reply.ok ? '退出球队成功' : '退出球队失败')
  }
}
