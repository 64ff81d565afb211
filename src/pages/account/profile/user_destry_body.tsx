/*
 * Warns what deleting the account gives up, lists the user's digital assets in an embedded page
 * and offers the button that applies. UserDestryState asks for confirmation and does the deletion;
 * its `isDeleted` flag removes the embedded page.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { useViewState } from '@/platform/view_state'
import styles from './user_destry_body.module.css'
import { UserDestryState } from './user_destry_state'

/**
 * The texts serve as React keys too, so no two may be alike. Their numbers come from the position:
 * the first is shown as 1、.
 */
const TERMS = [
  '账号的基本信息（手机、邮箱）、实名认证、身份证等身份信息将被清空，且无法恢复；',
  '账号绑定的社交账号（QQ、微信、新浪微博）将被解绑，且无法恢复；',
  '账号可能获得的等级、积分、周边商品等奖励将被放弃；',
  '您的直播间将被关闭，且无法恢复；',
  '除上述之外，该账号的其他资产和权益。',
]

export default function UserDestryView() {
  // The button goes to `confirm`, not straight to `apply`, so a single tap deletes nothing.
  const state = useViewState(UserDestryState, {})
  return (
    <>
      <AppNavBar title="注销账号" />
      <div className={styles.page}>
        <section className={styles.warning}>
          <h2>您正在注销账号，请谨慎操作</h2>
          <small>账号注销后，将放弃以下资产和权益</small>
          {TERMS.map((term, index) => (
            <p key={term}>
              {index + 1}、{term}
            </p>
          ))}
        </section>
        <section className={styles.assets}>
          <h2>我的数字资产一览</h2>
          {/* Still loading, it would ask for a login once its user has gone. */}
          {!state.isDeleted && <EmbeddedWebView args={state.assetsPage} />}
        </section>
      </div>
      <Button size="large" className={styles.apply} onClick={() => state.confirm()}>
        申请注销
      </Button>
    </>
  )
}
