/*
 * Lists the privacy entries: two rows open terms through `openTerms`, one shows the user agreement
 * as a dialog, and two push further settings pages.
 */
import { useAction } from '@/platform/view_state'
import { openTerms } from '@/service/open_terms'
import { G } from '@/utils/g'
import { CommonSetPage, LinkRow } from '../setting_rows'

export default function PrivacySettings() {
  const action = useAction()
  // Called while rendering, it returns the click handler, so the terms open at the tap and not
  // during the render. Both rows share it and differ in title and address key.
  const show = (title: string, terms: 'serviceClauseUrl' | 'privacyClauseUrl') => () =>
    void openTerms(action, terms, { title })
  return (
    <CommonSetPage title="隐私设置">
      <section>
        <LinkRow label="服务条款" onClick={show('Korvel服务条款', 'serviceClauseUrl')} />
        <LinkRow label="隐私条款" onClick={show('Korvel隐私条款', 'privacyClauseUrl')} />
        <LinkRow label="用户协议" onClick={() => G.showUserClauseDialog({ barrierDismissible: true })} />
        <LinkRow label="个人信息查阅与管理" onClick={() => G.pushNamed('/privacySettingsPersonnal')} />
        <LinkRow label="第三方信息共享清单" onClick={() => G.pushNamed('/privacySettingsThirdParty')} />
      </section>
    </CommonSetPage>
  )
}
