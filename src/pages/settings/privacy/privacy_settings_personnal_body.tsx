/*
 * Lists the pages that hold a user's own data. The profile, search and collection rows push their
 * page only when `G.requireSignIn()` returns something truthy; the watch history is pushed without
 * that question, and the homepage row hands over to `openOwnHomepage`.
 */
import { openOwnHomepage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { CommonSetPage, LinkRow } from '../setting_rows'

export default function PrivacySettingsPersonnal() {
  return (
    <CommonSetPage title="个人信息查阅与管理">
      <section>
        <LinkRow label="账号资料" onClick={() => G.requireSignIn() && G.pushNamed('/userDetails')} />
        <LinkRow label="搜索记录" onClick={() => G.requireSignIn() && G.pushNamed('/searchIndex')} />
        <LinkRow label="内容与互动" onClick={() => openOwnHomepage(0)} />
        <LinkRow label="收藏" onClick={() => G.requireSignIn() && G.pushNamed('/mineCollection')} />
        <LinkRow label="观看历史记录" onClick={() => G.pushNamed('/watchHistory')} />
      </section>
    </CommonSetPage>
  )
}
