import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { Button } from '@/components/buttons/button'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { HexColor } from '@/utils/look/hex_color'
import { Res } from '@/utils/look/res'
import { openInsurance } from '@/utils/web/open_insurance'
import { type CusWebProps, CusWebViewState } from './cus_web_state'
import { SideButton } from './view/side_button'
import { WebTitle } from './view/web_title'
import styles from './view/web_view.module.css'
import { WebViewContainer } from './view/web_view_container'

/** A white title stands on a dark bar. */
const WHITE = /^#?(ff)?f{6}$/i
const COLOUR = /^#?([\da-f]{6}|[\da-f]{8})$/i

/** A page may name anything. What is no colour would hide the back arrow. */
const _colour = (text = '') => (COLOUR.test(text) ? HexColor(text) : undefined)

function _StatusBar({ style }: { style: 'light' | 'dark' }) {
  useStatusBar(style)
  return null
}

function _Bar({ state }: { state: CusWebViewState }) {
  const { titleColor, titleBgColor, showShare, showSave } = state.props.args ?? {}
  const host = state.container.foreignHost
  return (
    <AppNavBar
      title={state.title}
      titleView={host && <WebTitle title={state.title} host={host} />}
      titleColor={_colour(titleColor)}
      bgColor={_colour(titleBgColor)}
      brightness={WHITE.test(titleColor ?? '') ? 'dark' : 'light'}
      onBack={() => void state.goBack()}
      actions={
        <>
          {showShare && (
            <button type="button" className={styles.more} aria-label="分享" onClick={() => state.share()}>
              <Icon name="more" />
            </button>
          )}
          {showSave && (
            <Button
              look="text"
              className={styles.save}
              onClick={() => void state.container.jsOnClickButton()}
            >
              保存
            </Button>
          )}
        </>
      }
    />
  )
}

export default function CusWebBody(props: CusWebProps) {
  const state = useViewState(CusWebViewState, props)
  return (
    <div className={styles.body}>
      {state.hasBar ? <_Bar state={state} /> : !props.embedded && <_StatusBar style={state.statusStyle} />}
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
