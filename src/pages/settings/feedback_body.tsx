import { useEffect } from 'react'
import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { type FeedbackPageRoute, WebviewPageRouter } from '@/routes/entity/page_routers'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { feedbackAddress } from './feedback_address'

export default function FeedbackWebView({ args }: { args: FeedbackPageRoute }) {
  useEffect(() => void OrientationTool.setPreferredOrientations(false), [])
  const bar = { title: '问题反馈', titleColor: '#FFFFFF', titleBgColor: '#3067FF' }
  // Embedded, so that the Back key leaves at once.
  return <EmbeddedWebView args={WebviewPageRouter.of({ ...bar, url: feedbackAddress(args) })} />
}
