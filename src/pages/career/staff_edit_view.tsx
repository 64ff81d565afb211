import { showPage } from '@/platform/navigator'
import { form } from '@/platform/screen'
import type { StaffKind } from '@/service/player_archive'
import type { StaffArchive } from './staff/staff_roles'

const StaffEditView = form(() => import('./staff/staff_edit_body'))

const _editor = (kind: StaffKind) => ({
  /** Starts a career, or changes the given archive. Settles when the form closes. */
  show: (sportType: number | undefined, archive?: StaffArchive) =>
    showPage(<StaffEditView {...{ kind, sportType, archive }} />),
})

export const MyArchivesCoachEditView = _editor('coach')
export const MyArchivesPraetorEditView = _editor('referee')
