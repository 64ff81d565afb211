/*
 * Loads a coach's or referee's archive and leads to its editor. The role's entry in the table of
 * staff roles does the loading and reading, and whatever the editor did, the user and then the
 * archive are loaded again.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { whileHere } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { hasStaffArchive, type StaffKind } from '@/service/player_archive'
import { checkRealAuth } from '@/utils/account/real_name_gate'
import { G } from '@/utils/g'
import { STAFF_ROLES, type StaffArchive } from '../staff/staff_roles'
import { MyArchivesCoachEditView, MyArchivesPraetorEditView } from '../staff_edit_view'
import { ArchiveLoader } from './archive_loader'

const VERIFIED = 1

export interface StaffArchiveProps {
  kind: StaffKind
  sportType: number
}

export class StaffArchiveState extends ViewState<StaffArchiveProps> {
  readonly loader = this.part(
    new ArchiveLoader<StaffArchive>({
      load: () => STAFF_ROLES[this.props.kind].load(this.props.sportType),
      read: (reply) => STAFF_ROLES[this.props.kind].read(reply),
      shows: this.props.kind,
    }),
  )

  /** Only verified users can start the career. */
  checkRealAuth(): Promise<void> {
    // The bare name is the imported gate, not this method, so nothing recurses. A missing user
    // counts as unverified.
    return CacheUserTool.user?.authStatus === VERIFIED ? this.toArchiveEditView() : checkRealAuth()
  }

  /** Without an archive it starts the career. */
  async toArchiveEditView(old?: StaffArchive): Promise<void> {
    const { kind, sportType } = this.props
    // The editor gets the loader's up-to-date archive; the one passed in only tells that this is
    // an edit.
    const archive = old && (await whileHere(this.loader.upToDate(kind)))
    // Going on without an archive would open the editor as for a new career.
    if (old && !archive) return
    const editor = kind === 'coach' ? MyArchivesCoachEditView : MyArchivesPraetorEditView
    await editor.show(sportType, archive)
    await this._reload()
  }

  private async _reload(): Promise<void> {
    const { kind, sportType } = this.props
    await G.reloadUser()
    // A new career has nothing to show until it is loaded.
    const isNew = !this.loader.value && hasStaffArchive(kind, sportType)
    await (isNew ? this.loader.reload() : this.loader.refresh())
  }
}
