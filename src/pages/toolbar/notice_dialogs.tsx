/*
 * Holds two dialogs, one for an important notice and one asking for notification permission. Both
 * use the same button, which closes the dialog and then runs the action it was given, if there is
 * one.
 */
import { Button } from '@/components/buttons/button'
import type { LaunchAdvert } from '@/models/config/launch_page_model'
import { cx } from '@/platform/class_names'
import { useClose } from '@/platform/route_context'
import { System } from '@/platform/system'
import { hideNotice } from '@/service/important_notices'
import { G } from '@/utils/g'
import { scheduleReminders } from '@/utils/host/local_noti/reminders'
import { Res } from '@/utils/look/res'
import styles from './notice_dialogs.module.css'

/** Every button of these dialogs closes it first. */
function NoticeButton({ label, primary, onTap }: { label: string; primary?: boolean; onTap?: () => void }) {
  const close = useClose()
  return (
    <Button
      className={cx(styles.button, primary && styles.primary)}
      onClick={() => {
        // Closing comes first, so that anything the action opens is not what gets closed.
        close()
        onTap?.()
      }}
    >
      {label}
    </Button>
  )
}

export function ImportantNoticeDialog({ advert }: { advert: LaunchAdvert }) {
  // The title may carry a backslash followed by an n as two characters; they become a real line
  // break here.
  const text = advert.title?.replaceAll('\\n', '\n')
  // Falsy when there is no usable link, and the text is then drawn plain instead of as a button.
  const url = advert.hasValidWebUrl && advert.webUrl
  return (
    <section className={styles.notice} style={{ backgroundImage: `url(${Res.png('important_notice_bg')})` }}>
      <h2>「重要通知」</h2>
      <div className={styles.text}>
        {url ? (
          <button type="button" onClick={() => void G.openAdvertLink(url, { from: 1 })}>
            {text}
          </button>
        ) : (
          text
        )}
      </div>
      <NoticeButton label="关闭" primary />
      <NoticeButton label="不再显示" onTap={() => hideNotice(advert)} />
    </section>
  )
}

export function NotiViewDialog() {
  // scheduleReminders runs once the request resolves, whatever the answer was, and gets that
  // answer as its argument.
  const allow = () => void System.requestPermission('notification').then(scheduleReminders)
  return (
    <section className={styles.prompt} style={{ backgroundImage: `url(${Res.notificationBG})` }}>
      <h2>允许「Korvel」给你发送通知</h2>
      <p className={styles.text}>比赛动态第一时间通知！最新比分、进球GIF动图、战报集锦了解下?</p>
      <NoticeButton label="立即开启" primary onTap={allow} />
      <NoticeButton label="忽略" />
    </section>
  )
}
