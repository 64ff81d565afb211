import { showPage } from '@/platform/navigator'
import { form } from '@/platform/screen'
import type { CompPageRouter } from '@/routes/entity/competition_routers'

/** The form of the user's archive as a player. */
export const MyArchivesEditView = form(() => import('./player/my_archives_edit_body'), {
  /** Settles when it closes. */
  show: (args: CompPageRouter) => showPage(<MyArchivesEditView args={args} />),
})
