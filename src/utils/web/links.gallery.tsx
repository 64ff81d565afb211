import { CacheUserTool } from '@/cache/cache_user_tool'
import { Action, Sample } from '@/gallery/sample'
import { InitUserSet } from '@/pages/login/init_user_set_view'
import { Provider, useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { WebViewQrCodeModel, WebViewTool } from './web_view_tool'

async function openAdvert() {
  await new RequestTool().match.getLivePlayerAdvertising(4)
  const advert = AdvertManager.getModelByType(19)
  return advert && AdvertManager.jump(advert)
}

export default function LinksGallery() {
  const { user } = useProvider(UserModelNoti)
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
      <Action
        title="a web page's poster"
        run={() => WebViewTool.shareToQrCode(WebViewQrCodeModel.of({ shareUrl: location.origin }))}
      />
      <Action title="link of the next advert" run={openAdvert} />
    </>
  )
}
