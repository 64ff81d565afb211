/*
 * The test page for choosing a server, entering a proxy and a web view host, opening an address
 * and showing the log window. The texts and the chosen server live in `DioSetState`, and reach the
 * storage only through its `save`. Whether the log is shown is kept here and passed on to
 * `AppDomainsLogFloatView`.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { useViewState } from '@/platform/view_state'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { CommonSetPage, SwitchNotice } from '../setting_rows'
import { AppDomainsLogFloatView } from './app_domains_log_float_view'
import { DioSetState } from './dio_set_state'
import styles from './server.module.css'

export default function DioSet(props: object) {
  const state = useViewState(DioSetState, props)
  const [showsLog, setShowsLog] = useState(false)

  // Builds a labelled input with a button after it. `name` ties the input to one entry of
  // `state.fields`, and each change goes back through `state.edit`, so the input shows what the
  // state holds. The button's action is free: two fields are emptied by it, the third is opened.
  const field = (name: keyof typeof state.fields, label: string, action: string, onAction: () => unknown) => (
    <div className={styles.field}>
      <label>
        {label}
        <input
          value={state.fields[name]}
          inputMode="url"
          onChange={(event) => state.edit(name, event.target.value)}
        />
      </label>
      <Button look="text" onClick={onAction}>
        {action}
      </Button>
    </div>
  )
  const openH5 = () => {
    // An empty address opens nothing. Others are passed on as typed, without the format check that
    // `save` makes for the web view host.
    const url = state.fields.h5
    if (url) void CusWebView.launch(WebviewPageRouter.of({ url, showShare: false, showSave: false }))
  }
  const showLog = (isOn: boolean) => {
    // The switch moves only by its value, so the state has to change along with the window.
    setShowsLog(isOn)
    if (isOn) AppDomainsLogFloatView.show()
    else AppDomainsLogFloatView.hide()
  }

  // The two server buttons are made from the values of `isTest`: `false` is the official server,
  // `true` the test server. Pressing one only selects it; the confirm button stores the choice.
  return (
    <CommonSetPage title="测试">
      <section className={styles.form}>
        <h2>服务器设置</h2>
        <div className={styles.field}>
          服务器地址：
          {[false, true].map((isTest) => (
            <button
              key={String(isTest)}
              type="button"
              className={styles.preset}
              aria-pressed={isTest === state.isTest}
              onClick={() => state.select(isTest)}
            >
              {isTest ? '测试服' : '正式服'}
            </button>
          ))}
        </div>
        {field('proxy', '代理地址：', '清空', () => state.edit('proxy', ''))}
        <p>例如: 192.168.1.10:8888（只保存地址，代理需在系统网络设置中开启）</p>
        {field('webView', 'webView地址：', '清空', () => state.edit('webView', ''))}
        <p>例如: 192.168.1.10:8080</p>
        <Button className={styles.save} onClick={() => state.save()}>
          确定
        </Button>
      </section>
      <section>
        {field('h5', 'H5页面测试：', '打开', openH5)}
        <SwitchNotice label="显示API域名优选日志悬浮窗：" value={showsLog} onChanged={showLog} />
      </section>
    </CommonSetPage>
  )
}
