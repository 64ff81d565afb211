/*
 * Shows the feedback page in an embedded frame and sends a HEAD request to the same address, so
 * that a failed connection can be told with a toast.
 */
import { useEffect } from 'react'
import type { FeedbackPageRoute } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { feedbackAddress } from './feedback_address'
import { FeedbackFrame } from './feedback_frame'

export default function FeedbackWebView({ args }: { args: FeedbackPageRoute }) {
  const url = feedbackAddress(args)
  // A frame reports no failure, so the service is asked beside it.
  useEffect(() => {
    const stop = new AbortController()
    // The `no-cors` reply is opaque, so an HTTP error status still counts as reached; only a
    // request that itself fails gets here.
    fetch(url, { method: 'HEAD', mode: 'no-cors', signal: stop.signal }).catch(() => {
      // Aborting on unmount or on a new `url` rejects the request too, and that must not show the
      // toast.
      if (!stop.signal.aborted) G.toast('页面加载失败')
    })
    return () => stop.abort()
  }, [url])
  return <FeedbackFrame url={url} />
}
