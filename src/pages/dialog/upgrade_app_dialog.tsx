import { showDialog } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { showUnasked } from '@/platform/unasked'
import type { AppUpdate } from '@/service/app_update'

const DELAY_MS = 5000

function showUpdateDialog(update: AppUpdate): void {
  const show = () => showDialog(<UpgradeAppDialog {...update} />, { barrierDismissible: false })
  setTimeout(() => showUnasked(show), DELAY_MS)
}

/** Never fails, and says nothing unless an update is due. */
async function update(): Promise<void> {
  const due = await import('@/service/app_update').then(({ findUpdate }) => findUpdate()).catch(console.warn)
  // biome-ignore lint/plugin/late: it waits for its turn
  if (due) showUpdateDialog(due)
}

export const UpgradeAppDialog = screen(() => import('./upgrade_app_body'), { update, showUpdateDialog })
