import { showDialog } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { System } from '@/platform/system'
import { showUnasked } from '@/platform/unasked'
import { importantNotices, isNoticeHidden } from '@/service/important_notices'
import { TimeTool } from '@/utils/text/time_tool'

const LAST_PROMPT_KEY = 'pop_notify_last_time'
const PROMPT_BEGIN_KEY = 'pop_notify_begin_time'

interface Shell {
  mounted: boolean
}

let _hasShownNotice = false

/** Nobody asked for these dialogs, so one that fails to load waits for the next start. */
const _loadDialogs = () => import('./notice_dialogs').catch(console.warn)

/** The first notice, once in a run. */
export async function showImportantNotice(shell: Shell): Promise<void> {
  const notice = importantNotices.at(0)
  if (!notice || _hasShownNotice || isNoticeHidden(notice)) return
  const dialogs = await _loadDialogs()
  if (!dialogs || !shell.mounted) return
  _hasShownNotice = true
  showUnasked(() =>
    showDialog(<dialogs.ImportantNoticeDialog advert={notice} />, { barrierDismissible: false }),
  )
}

/** Once a day, in the daytime, from an hour that is drawn for each day. */
export async function promptForNotifications(shell: Shell): Promise<void> {
  if ((await System.permissionStatus('notification')) === 'granted') return
  if (TimeTool.millisIsToday(preferences.getInt(LAST_PROMPT_KEY))) return
  const now = Date.now()
  if (now < _promptBeginTime() || !TimeTool.isPopNotifyTime()) return
  const dialogs = await _loadDialogs()
  if (!dialogs || !shell.mounted) return
  showUnasked(() => {
    preferences.setJson(LAST_PROMPT_KEY, now)
    return showDialog(<dialogs.NotiViewDialog />, { barrierDismissible: false })
  })
}

function _promptBeginTime(): number {
  const saved = preferences.getInt(PROMPT_BEGIN_KEY)
  if (saved !== undefined && TimeTool.millisIsToday(saved)) return saved
  const drawn = TimeTool.getPopNotifyBeginTime()
  preferences.setJson(PROMPT_BEGIN_KEY, drawn)
  return drawn
}
