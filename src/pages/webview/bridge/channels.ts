/*
 * Maps the channel names a web page can post to onto the app's functions, and runs them.
 * runChannel looks the name up in CHANNELS, passes on the raw text and the caller, and catches
 * what the function throws. Most functions read the text with readFields, whose MalformedMessage
 * ends the call quietly. Those that owe the page a result use the caller's answer, while others
 * act on the view or open app screens.
 */
import { ShareMenuDisplayStatus } from '@/components/share/share_options'
import { ShareInviteModel } from '@/models/content/share_invite_model'
import { TeamAlbumView } from '@/pages/team/team_album_view'
import { MatTicketShareView } from '@/pages/ticket/mat_ticket_share_view'
import { whileHere } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { errorText } from '@/platform/readable_error'
import { RequestTool } from '@/request/request_tool'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { WebviewUtil } from '@/utils/web/webview_util'
import { readAppLink, WebViewOpenApp } from '../open_app'
import { refreshUserInfo, requestModalServer } from './account'
import type { Caller } from './caller'
import { chooseImage, downloadFile } from './files'
import { gotoThrirdPlatform, isWebAddress, linkView, openOutside } from './links'
import { isFunctionName, MalformedMessage, readFields } from './protocol'
import { venueVideoDownload } from './venue_videos'

async function _getData(text: string, { answer }: Caller): Promise<void> {
  // Fields not named here stay in the object unchecked, and the whole of it goes on to getData.
  const request = readFields(text, { method: 'text', path: 'text', key: 'text' })
  // Without a callback that can be called there is nobody to answer, so the request isn't even
  // sent.
  if (!isFunctionName(request.callback)) return
  // Only its code can fail to load. A page that hears nothing would wait for good.
  const failed = (error: unknown) => {
    // Has the same form as a successful result, a list of arguments for the callback. A missing
    // key reads 'null' in the second argument but stays null in the third.
    const { path, key = null, callback } = request
    return [{}, String(key), { msg: errorText(error), statusCode: null, path, key, callback }]
  }
  answer(request.callback, ...(await new RequestTool().webview.getData(request).catch(failed)))
}

function _showShareMenu(text: string): void {
  const { inviteModel, url, title, content, imageUrl } = readFields(text, {
    inviteModel: 'object',
    url: 'text',
    title: 'text',
    content: 'text',
    imageUrl: 'text',
  })
  // A link that isn't a web address cancels the sharing, while such an image is merely left out.
  // Having no link at all is allowed.
  if (url && !isWebAddress(url)) return
  G.showShareMenu({
    url: url && WebviewUtil.removeToken(url),
    title,
    text: content,
    imageUrl: isWebAddress(imageUrl) ? imageUrl : undefined,
    shareInvite: inviteModel && ShareInviteModel.fromJson(inviteModel),
    menuDisplayStatus: ShareMenuDisplayStatus.of({ showQrCode: inviteModel !== undefined }),
  })
}

function _compAlbumManage(_: string, { view }: Caller): void {
  const ids = ['compId', 'sportType', 'seasonId'].map((name) =>
    WebviewUtil.getParamValue(view.props.url, name),
  )
  // All three must be whole numbers before Number sees them: '12' and '-1' pass, '12a' and a
  // missing one don't. Otherwise an empty text would turn into 0 and a bad one into NaN.
  if (!ids.every((id) => /^-?\d+$/.test(id ?? ''))) return
  const [competitionID, sportType, seasonID] = ids.map(Number)
  const album = { competitionID, sportType, seasonID, competitionAlbums: true }
  void TeamAlbumView.launch(TeamDetailsPageRouter.of(album))
}

/** The sign-in page tells its reminder's switch as a link, which does nothing anywhere else. */
function _openAppView(text: string): void {
  const link = readAppLink(readFields(text, { uriValue: 'text' }).uriValue)
  if (WebviewUtil.getUrlPath(link) !== '/signNotiChange/index') WebViewOpenApp.openAppView(text)
  else preferences.setJson('SignNoticeKey', WebviewUtil.getUrlParameterValue(link, 'isOn') === 'true')
}

/** What a page can post to. The page script lists the same names. */
export const CHANNELS: Record<string, (text: string, caller: Caller) => unknown> = {
  matchBg: chooseImage,
  getData: _getData,
  async getQrCode(text) {
    const message = readFields(text, { shareUrl: 'text', data: 'object' })
    if (message.shareUrl && !isWebAddress(message.shareUrl)) return
    // Assigns only when there is an address, so a missing or empty one stays as it is.
    message.shareUrl &&= WebviewUtil.removeToken(message.shareUrl)
    // Loaded on first use. When whileHere gives nothing back, the poster is skipped.
    const posters = await whileHere(import('@/utils/web/web_view_tool'))
    posters?.WebViewTool.shareToQrCode(posters.WebViewQrCodeModel.fromJson(message))
  },
  showShareMenu: _showShareMenu,
  showMatchTicket(text) {
    const { url } = readFields(text, { url: 'text' })
    if (isWebAddress(url)) void MatTicketShareView.show(WebviewUtil.removeToken(url))
  },
  // Takes the bare text, not JSON. The 'refresh' it closes with is a result that
  // CusWebView.launchForm reads as a wish to load again.
  backOff: (text, { view }) => view.close(text === 'backRefresh' ? 'refresh' : undefined),
  linkView,
  openAppView: _openAppView,
  changeAppBarTitle: (text, { view }) => view.props.onTitleChanged?.(text),
  jumpToWeChatCustomerService(text) {
    const { url } = readFields(text, { url: 'text' })
    // No address, or an empty one, opens the chat without one. An address that is there but isn't
    // a web address does nothing.
    return (!url || isWebAddress(url)) && openServiceChat(url || undefined)
  },
  chooseLogo: chooseImage,
  setAppStatusFontColor: (text, { view }) => view.props.onStatusStyleChanged?.(text),
  // Accepts the post and does nothing. Without the entry, runChannel would ignore the name just
  // the same.
  whereAmI() {},
  requestModalServer,
  gotoThrirdPlatform,
  callingExternalBrowser: (text) => openOutside(readFields(text, { url: 'text' }).url),
  openWxMp(text) {
    const { appid, path, mpname } = readFields(text, { appid: 'text', path: 'text', mpname: 'text' })
    return appid && WebViewOpenApp.openWXMinProgram(appid, false, path, { appName: mpname })
  },
  saveImage(text) {
    const { imageUrl } = readFields(text, { imageUrl: 'text' })
    return isWebAddress(imageUrl) && FileTool.downloadImage(imageUrl)
  },
  downloadFile,
  compAlbumManage: _compAlbumManage,
  // The 'int' kind turns away 1.5 and '1'; a missing direction reaches turn as undefined.
  appOrientations: (text, { view }) => view.turn(readFields(text, { direction: 'int' }).direction),
  refreshUserInfo,
  venueVideoDownload,
  // Goes to the object that the view holds, since the list of followed videos must outlast this
  // one message.
  updateVenueVideoDownloadStatus: (text, caller) => caller.view.venueVideos.follow(text, caller),
}

/** Never fails: what can't be read is dropped. */
export async function runChannel(channel: string, text: string, caller: Caller): Promise<void> {
  // The name comes from the page. A plain lookup would also find inherited members such as
  // 'toString' and call them.
  if (!Object.hasOwn(CHANNELS, channel)) return
  try {
    // The await matters: without it, a rejected promise of an async channel would miss the catch
    // below.
    await CHANNELS[channel](text, caller)
  } catch (error) {
    if (!(error instanceof MalformedMessage)) console.warn(`The web page's ${channel} failed`, error)
  }
}
