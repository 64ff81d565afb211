/*
 * Draws the settings page. The switches read `preferences` during the render and show a change
 * because `state.setSwitch` writes inside `setState`. The cache size comes from `UserSetViewState`
 * and the user from the `UserModelNoti` provider; without a user the logout section is left out.
 */
import { DialogButton, DialogFrame } from '@/components/dialog/dialog_frame'
import { useLongPress } from '@/components/gestures/use_long_press'
import { TeenagerModeView } from '@/pages/teenager_mode/teenager_mode_view'
import { Platform } from '@/platform/host'
import { showDialog } from '@/platform/navigator'
import { useProvider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { useViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { CommonSetPage, LinkRow, SwitchNotice } from './setting_rows'
import styles from './settings.module.css'
import { UserSetViewState } from './user_set_state'

/**
 * The keys are the names under which the choices are stored, so renaming one would lose what users
 * have set. The rows appear in the order of the entries.
 */
const SWITCHES = {
  set_msg_notify: '消息提醒设置',
  set_show_ad_recommend: '隐私权限设置(个性化展现广告推荐)',
  set_show_interested: '推送设置(推送我可能感兴趣的内容)',
}

function _showVersionDialog(): void {
  // A missing version leaves the place after the colon empty instead of printing `undefined`.
  void showDialog(
    <DialogFrame title="系统版本" content={`当前系统版本：${G.getVersion() ?? ''}`}>
      <DialogButton label="确定" primary />
    </DialogFrame>,
  )
}

export default function UserSetView(props: object) {
  // The state measures the cache after the start, so the row first reads `0B`.
  const state = useViewState(UserSetViewState, props)
  const { user } = useProvider(UserModelNoti)
  // Read at each render, hence without a tip. The row passes the opposite to
  // `TeenagerModeView.push`: `true` while the mode is off.
  const isTeenager = TeenagerModeTool.isTeenagerMode({ showTip: false })
  // A long press on the version row opens the server page, unless `G.isPubVersion` is set. The
  // handlers are spread after `onClick` in that row, so one of the same name would replace it.
  const versionPress = useLongPress(() => {
    if (!G.isPubVersion) G.pushNamed('/dioSetting')
  })
  // A switch that was never set counts as off. The one for floating playback is left out on iOS;
  // it takes its value from `FloatPlayPlugin`, is stored as `set_float_play`, and asks for the
  // permission once it has been switched on. The button in its note opens the permission page and
  // leaves the setting alone.
  return (
    <CommonSetPage title="设置">
      <section>
        <LinkRow label="账号设置" onClick={() => G.requireSignIn() && G.pushNamed('/userDetails')} />
        {Object.entries(SWITCHES).map(([key, label]) => (
          <SwitchNotice
            key={key}
            label={label}
            value={preferences.getBool(key) ?? false}
            onChanged={(isOn) => state.setSwitch(key, isOn)}
          />
        ))}
        {!Platform.isIOS && (
          <SwitchNotice
            label="视频小窗播放"
            note={
              <button
                type="button"
                className={styles.note}
                onClick={() => FloatPlayPlugin.openPermissionPage()}
              >
                (需开启系统权限)
              </button>
            }
            value={FloatPlayPlugin.isAutoFloatPlay()}
            onChanged={(isOn) => state.setSwitch('set_float_play', isOn, FloatPlayPlugin.requestPermission)}
          />
        )}
      </section>
      <section>
        <LinkRow label="清除缓存" value={state.cacheSize} onClick={() => state.clearCache()} />
      </section>
      <section>
        <LinkRow
          label="青少年模式"
          value={isTeenager ? '已开启' : '未开启'}
          onClick={() => TeenagerModeView.push(!isTeenager)}
        />
        <LinkRow label="隐私设置" onClick={() => G.pushNamed('/privacySettings')} />
        <LinkRow label="关于我们" onClick={() => G.pushNamed('/about')} />
        <LinkRow label="黑名单" onClick={() => G.pushNamed('/blacklistView')} />
        <LinkRow label="版本号" value={G.getVersion()} onClick={_showVersionDialog} {...versionPress} />
      </section>
      {user && (
        <section>
          <button type="button" className={styles.logout} onClick={() => state.logout()}>
            退出登录
          </button>
        </section>
      )}
    </CommonSetPage>
  )
}
