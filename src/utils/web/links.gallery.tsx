/*
 * Gives a developer buttons that open the app's web pages, tickets, posters and adverts by hand,
 * under whoever is signed in. Most web app routes pass through `WebviewUtil.getUrl`, which adds
 * the token and the app's details, and then go to `CusWebView`. Some actions first prepare what
 * their page reads, by a request or a value set on `G`.
 */
import { useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { Action, Sample } from '@/gallery/sample'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CouModelListModel } from '@/models/wallet/ticket_models'
import { InitUserSet } from '@/pages/login/init_user_set_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { WebViewOpenApp } from '@/pages/webview/open_app'
import type { Json } from '@/platform/model'
import { Provider, useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { h5BaseUrl } from '@/request/request_const_url'
import { RequestTool } from '@/request/request_tool'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { WebViewQrCodeModel, WebViewTool } from './web_view_tool'
import { WEB_APP, WebviewUtil } from './webview_util'

const FOREIGN_SITE = `http://foreign.localhost:${location.port}/site/`
/**
 * `showTicketCode` takes the secret out of `qrCode` with `getParamValue`, which finds a name only
 * behind a "?" or "&".
 */
const TICKET = CouModelListModel.of({ id: '8001', sportType: 0, qrCode: 'ticket?secret=246810' })

/**
 * The address is built at each press, so it carries the token of whoever is signed in then.
 */
const openPage = (route: string, title?: string) =>
  CusWebView.launch(WebviewPageRouter.of({ url: WebviewUtil.getUrl(WEB_APP + route), title }))

function openApplication() {
  // Set before the page opens, because screens offer the insurance only while this address is
  // known.
  G.setInsuranceUrl(`${h5BaseUrl()}#/pagesWallet/Wallet/MyInsurance`)
  return openPage('/pages/CompetitionApplication/CompetitionApplication')
}

async function openRegistrations() {
  const [body] = await new RequestTool().webview.getData({ method: 'post', path: 'WebSamples' })
  // `sportType` stands after the spread, so 0 wins over whatever the sample holds.
  return WebviewUtil.showCompMyApply(
    CompDetailsModel.fromJson({ ...(body as { data: Json }).data, sportType: 0 }),
  )
}

async function openAdvert() {
  // Awaited so that the lookup below runs after the response. Without an advert of that type
  // nothing opens.
  await new RequestTool().match.getLivePlayerAdvertising(4)
  const advert = AdvertManager.getModelByType(19)
  return advert && AdvertManager.jump(advert)
}

export default function LinksGallery() {
  const { user } = useProvider(UserModelNoti)
  // Built once, on the first render. `getUrl` puts the current time into `rannum`, so building
  // these on each render would change the keys below and make React mount both web views anew. The
  // addresses therefore also outlast a sign-in or sign-out.
  const [embedded] = useState(() =>
    ['/pages/H5APP/ContactUs', '/pagesUser/H5APP/SDKList'].map((route) =>
      WebviewUtil.getUrl(WEB_APP + route),
    ),
  )
  return (
    <>
      <Sample title="user">{user?.nickName ?? 'signed out'}</Sample>
      <Action title="sign in" run={() => void G.launchLogin()} />
      <Action title="sign out" run={() => Provider.of(UserModelNoti).logout()} />
      <Action title="first profile" run={() => CacheUserTool.user && InitUserSet.show(CacheUserTool.user)} />
      <Action
        title="own page"
        run={() => G.launchWebView(G.getH5Url('#/pagesIndex/newIndex/newInfo'), 'Korvel')}
      />
      <Action title="foreign page" run={() => G.launchWebView('https://example.com/')} />
      <Action title="foreign page in the app" run={() => WebViewOpenApp.switchOpen(FOREIGN_SITE)} />
      <Action title="bridge test" run={() => openPage('/pages/Test/bridge', '桥接测试')} />
      <Action title="VIP page" run={() => openPage('/pagesWallet/Member/openMember')} />
      <Action title="competition application" run={openApplication} />
      <Action title="ticket" run={() => WebviewUtil.showTicketCode(TICKET)} />
      <Action title="my registrations" run={openRegistrations} />
      <Sample title="embedded">
        {embedded.map((url) => (
          <div key={url} style={{ height: 200 }}>
            <EmbeddedWebView args={WebviewPageRouter.of({ url })} />
          </div>
        ))}
      </Sample>
      <Action
        title="a web page's poster"
        run={() => WebViewTool.shareToQrCode(WebViewQrCodeModel.of({ shareUrl: location.origin }))}
      />
      <Action title="link of the next advert" run={openAdvert} />
    </>
  )
}
