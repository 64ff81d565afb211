import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { LiveMoreRouter } from '@/routes/entity/page_routers'
import HotLiMoreView from './hot_li_more_body'

/** As a page of its own the live feed has no title, but needs a way back. */
export default function HotLiMorePage({ args }: { args: LiveMoreRouter }) {
  return (
    <>
      <AppNavBar />
      <HotLiMoreView args={args} />
    </>
  )
}
