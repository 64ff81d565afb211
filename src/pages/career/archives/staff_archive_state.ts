import { CacheUserTool } from '@/cache/cache_user_tool'
import { Loader } from '@/components/lists/loader'
import { ViewState } from '@/platform/view_state'
import type { StaffKind } from '@/service/player_archive'
import { checkRealAuth } from '@/utils/account/real_name_gate'
import { G } from '@/utils/g'
import { STAFF_ROLES, type StaffArchive } from '../staff/staff_roles'
import { MyArchivesCoachEditView, MyArchivesPraetorEditView } from '../staff_edit_view'

const VERIFIED = 1

export interface StaffArchiveProps {
  kind: StaffKind
  sportType: number
}

export class StaffArchiveState extends ViewState<StaffArchiveProps> {
  readonly loader = this.part(
    new Loader<StaffArchive>({
      failure: '',
      request: async () => {
        const { load, read } = STAFF_ROLES[this.props.kind]
        const reply = await load(this.props.sportType)
        return reply.okOrToast() && reply.hasData ? read(reply) : undefined
      },
    }),
  )

  /** Only verified users can start the career. */
  checkRealAuth(): Promise<void> {
    return CacheUserTool.user?.authStatus === VERIFIED ? this.toArchiveEditView() : checkRealAuth()
  }

  /** Without an archive it starts the career. */
  async toArchiveEditView(archive?: StaffArchive): Promise<void> {
    const { kind, sportType } = this.props
    const editor = kind === 'coach' ? MyArchivesCoachEditView : MyArchivesPraetorEditView
    await editor.show(sportType, archive)
    await G.reloadUser()
    await this.loader.refresh()
  }
}
