import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import type { CompPageRouter } from '@/routes/entity/competition_routers'

/** The form of the user's archive as a player. */
export const MyArchivesEditView = screen(() => import('./player/my_archives_edit_body'), {
  /** Settles when it closes. `onLateSave` runs when the archive is saved only after that. */
  show: (args: CompPageRouter, onLateSave?: () => void) =>
    showPage(<MyArchivesEditView args={args} onLateSave={onLateSave} />),
})
