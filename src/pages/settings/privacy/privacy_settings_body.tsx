import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { CommonSetPage, LinkRow } from '../setting_rows'

function _openClause(title: string, key: 'serviceClauseUrl' | 'privacyClauseUrl'): void {
  const config = StartUpAppCached.launch?.configData
  if (config) void CusWebView.launch(WebviewPageRouter.of({ title, url: config[key] }))
}

export default function PrivacySettings() {
  return (
    <CommonSetPage title="隐私设置">
      <section>
        <LinkRow label="服务条款" onClick={() => _openClause('Korvel服务条款', 'serviceClauseUrl')} />
        <LinkRow label="隐私条款" onClick={() => _openClause('Korvel隐私条款', 'privacyClauseUrl')} />
        <LinkRow label="用户协议" onClick={() => G.showUserClauseDialog({ barrierDismissible: true })} />
        <LinkRow label="个人信息查阅与管理" onClick={() => G.pushNamed('/privacySettingsPersonnal')} />
        <LinkRow label="第三方信息共享清单" onClick={() => G.pushNamed('/privacySettingsThirdParty')} />
      </section>
    </CommonSetPage>
  )
}
