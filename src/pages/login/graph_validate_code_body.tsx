/*
 * Shows the captcha in an iframe and passes its messages to the state, which decides what follows.
 * Settings go in as JSON in the frame's `name`, and results come back through `postMessage` marked
 * with the same channel.
 */
import { useEffect, useRef } from 'react'
import { settings } from '@/common/settings'
import { useViewState } from '@/platform/view_state'
import page from './graph_validate_code.html?raw'
import styles from './graph_validate_code_body.module.css'
import { GraphValidateCodeState, type SmsCodeWish } from './graph_validate_code_state'

const CHANNEL = 'hostuiJSBridge'

export default function GraphValidateCodeBody(props: SmsCodeWish) {
  const state = useViewState(GraphValidateCodeState, props)
  const frame = useRef<HTMLIFrameElement>(null)
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      // Without `allow-same-origin` the sandboxed page has an opaque origin, so the sender is
      // known by its window and not by its origin.
      const isFromPage = source === frame.current?.contentWindow && data?.channel === CHANNEL
      if (isFromPage) void state.onMessage(String(data.message))
    }
    addEventListener('message', listen)
    return () => removeEventListener('message', listen)
  }, [state])
  return (
    <iframe
      ref={frame}
      className={styles.frame}
      title="安全验证"
      name={JSON.stringify({
        channel: CHANNEL,
        serviceUrl: settings.captchaUrl,
        appid: settings.captchaAppID,
      })}
      sandbox="allow-scripts allow-forms"
      srcDoc={page}
    />
  )
}
