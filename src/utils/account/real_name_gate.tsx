import { CacheUserTool } from '@/cache/cache_user_tool'
import { PhoneBindView } from '@/pages/account/phone_bind_view'
import { RealNameAuthView } from '@/pages/account/real_name_auth_view'
import { G } from '@/utils/g'
import { ValidatePhoneNum } from '@/utils/text/string_tool'
import styles from './real_name_gate.module.css'

const VERIFIED = 1
const UNDER_REVIEW = 2

/** Leads the signed-in user to the next step of the real-name check. `onRefresh` runs when its page closes. */
export async function checkRealAuth(onRefresh?: () => void): Promise<void> {
  const { authStatus, phoneNo } = CacheUserTool.user ?? {}
  if (authStatus === VERIFIED) return G.toast('您已通过实名认证')
  if (authStatus === UNDER_REVIEW) return G.toast('您提交的认证申请正在审核中')
  if (ValidatePhoneNum.phoneNumber(phoneNo)) {
    await RealNameAuthView.push()
    onRefresh?.()
  } else {
    G.toast('请先绑定手机号码')
    void PhoneBindView.launch()
  }
}

/** Whether the user may claim match data. If not, they are offered the check. */
export function requireRealNameToClaim(onRefresh?: () => void): boolean {
  if (CacheUserTool.user?.authStatus === VERIFIED) return true
  G.showCustomDialog({
    contentWidget: (
      <>
        <p>请先完成此账号的实名认证。</p>
        <p className={styles.note}>注意：只能认领自己的数据</p>
      </>
    ),
    rightBtnText: '去认证',
    rightOnTap: () => {
      G.pop()
      void checkRealAuth(onRefresh)
    },
  })
  return false
}
