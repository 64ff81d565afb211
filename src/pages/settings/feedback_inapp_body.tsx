/*
 * Shows the feedback address in the shared frame, without a request beside it, and sets the
 * preferred orientations once, on mount.
 */
import { useEffect } from 'react'
import type { FeedbackPageRoute } from '@/routes/entity/page_routers'
import { OrientationTool } from '@/utils/host/orientation_tool'
import { feedbackAddress } from './feedback_address'
import { FeedbackFrame } from './feedback_frame'

export default function FeedbackInappWebView({ args }: { args: FeedbackPageRoute }) {
  // `void` drops the call's result, because an effect may return nothing but a cleanup function.
  useEffect(() => void OrientationTool.setPreferredOrientations(false), [])
  return <FeedbackFrame url={feedbackAddress(args)} />
}
