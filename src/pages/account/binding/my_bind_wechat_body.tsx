/*
 * Shows the WeChat avatar and nickname of the signed-in user, with a button that binds another
 * account. The button lends this page's action to MyBindWechat.bind, which updates the user in
 * UserModelNoti that the page reads.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { useProvider } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { MyBindWechat } from './my_bind_wechat'
import styles from './my_bind_wechat_body.module.css'

export default function MyBindWechatBody() {
  // The user may be absent, so the avatar and nickname below tolerate undefined.
  const { user } = useProvider(UserModelNoti)
  const action = useAction()
  return (
    <>
      <AppNavBar title="绑定微信信息" />
      <div className={styles.page}>
        <UserAvatar user={{ photo: user?.wechatAvatar }} size={300} borderWidth={2} borderColor="#E5E5E5" />
        <h2 className="ellipsis">{user?.wechatNickname}</h2>
        <Button size="large" wide onClick={() => MyBindWechat.bind(action)}>
          更换绑定
        </Button>
      </div>
    </>
  )
}
