import { useEffect } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { type FeedbackPageRoute, WebviewPageRouter } from '@/routes/entity/page_routers'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { feedbackAddress } from './feedback_address'

export default function FeedbackWebView({ args }: { args: FeedbackPageRoute }) {
  useEffect(() => void OrientationTool.setPreferredOrientations(false), [])
  return (
    <>
      <AppNavBar title="问题反馈" titleColor="#fff" bgColor="var(--theme)" brightness="dark" />
      <EmbeddedWebView args={WebviewPageRouter.of({ url: feedbackAddress(args) })} />
    </>
  )
}
