/*
 * Shows a web page with the app's bar, status bar style and side buttons around it. CusWebBody
 * first sorts by address: a foreign one goes to NativeWebBody, the others to FramedPage.
 * FramedPage draws from CusWebViewState, whose container runs the page and reports titles, styles
 * and addresses back to it.
 */
import { useState } from 'react'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { Button } from '@/components/buttons/button'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { Res } from '@/utils/look/res'
import { openInsurance } from '@/utils/web/open_insurance'
import { WebviewUtil } from '@/utils/web/webview_util'
import { type CusWebProps, CusWebViewState } from './cus_web_state'
import NativeWebBody from './native_web_body'
import { SideButton } from './view/side_button'
import { WebBar } from './view/web_bar'
import styles from './view/web_view.module.css'
import { WebViewContainer } from './view/web_view_container'

/**
 * Draws nothing. As a component it lets the hook run only while it is rendered, which a condition
 * around the hook itself couldn't do.
 */
function StatusBar({ style }: { style: 'light' | 'dark' }) {
  useStatusBar(style)
  return null
}

function FramedPage(props: CusWebProps) {
  const state = useViewState(CusWebViewState, props)
  // The save button sits inside the bar, so showSave has no effect on a page without one. With
  // neither a bar nor a surrounding screen, the page itself chooses the status bar's style.
  return (
    <div className={styles.body}>
      {state.hasBar ? (
        <WebBar page={props.args} title={state.title} host={state.container.foreignHost}>
          {props.args?.showSave && (
            <Button
              look="text"
              className={styles.save}
              onClick={() => void state.container.jsOnClickButton()}
            >
              保存
            </Button>
          )}
        </WebBar>
      ) : (
        !props.embedded && <StatusBar style={state.statusStyle} />
      )}
      <WebViewContainer state={state.container} title={props.args?.title} />
      <div className={styles.side}>
        {state.showsBaoxian && (
          <SideButton
            label="运动保险"
            background={Res.png('bg_baoxian')}
            icon={Res.png('ic_baoxian')}
            onTap={() => openInsurance(G.insuranceUrl)}
          />
        )}
        {state.showsKefu && (
          <SideButton
            label="联系客服"
            background={Res.png('bg_kefu')}
            icon={Res.png('ic_contact')}
            onTap={() => openServiceChat()}
          />
        )}
      </div>
    </div>
  )
}

export default function CusWebBody(props: CusWebProps) {
  const { args } = props
  // Kept, since the host's view leaves its id in it.
  const [foreign] = useState(() => (WebviewUtil.isForeign(args?.url) ? { url: args?.url } : undefined))
  // FramedPage is a component apart so that a foreign address never creates a CusWebViewState. The
  // choice is made on the first render, and a later change of args.url doesn't switch between the
  // two.
  if (!foreign) return <FramedPage {...props} />
  return (
    <div className={styles.body}>
      <NativeWebBody args={foreign} page={args} />
    </div>
  )
}
