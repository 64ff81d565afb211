import { useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { BandTabsView } from '@/components/tabs/band_tabs_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'
import { MyCompSubView } from './my_comp_list'

const TITLES = ['我管理的', '我参与的', '我关注的']

export default function MyCompView({ args = 0 }: { args?: number }) {
  const [index, setIndex] = useState(args in TITLES ? args : 0)

  async function apply() {
    if (!CacheUserTool.user) return G.pushNamed('/login')
    const url = WebviewUtil.getUrl(`${WEB_APP}/pages/CompetitionApplication/CompetitionApplication`)
    const form = WebviewPageRouter.of({ url, statusBarBrightness: 'dark' })
    await CusWebView.launchForm(form, 'competition', undefined)
  }

  return (
    <BandTabsView
      title="我的赛事"
      tabs={TITLES}
      index={index}
      onChange={setIndex}
      addLabel="申请办赛"
      onAdd={apply}
    >
      <MyCompSubView tab="managed" />
      <MyCompSubView tab="joined" />
      <MyCompSubView tab="followed" />
    </BandTabsView>
  )
}
