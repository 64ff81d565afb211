/*
 * Holds what the player card shows for one sport and carries out its actions. The loader fetches
 * the archive and passes its teams on to a field of their own; editing or starting a career ends
 * in loading again.
 */
import { ArchiveDataModel } from '@/models/career/archive_data_model'
import type { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { MyArchivesEditView } from '../my_archives_edit_view'
import { ArchiveLoader } from './archive_loader'

const OK = 200

export interface PlayerArchiveProps {
  sportType: number
  createdCallback?: () => void
}

export class MineArchivesSubPlayerState extends ViewState<PlayerArchiveProps> {
  /** 0 the record, 1 the figures. */
  statTab = 0
  teams: HistoryTeamsModel[] = []
  readonly loader = this.part(
    new ArchiveLoader<ArchiveDataModel>({
      load: () => new RequestTool().user.getMineArcHives2(this.props.sportType),
      read: (reply) => reply.one(ArchiveDataModel),
      shows: 'player',
      // A reply with a missing or empty list leaves the earlier teams: after two teams, an empty
      // list still shows those two.
      onLoaded: ({ historyTeams }) => {
        if (historyTeams?.length) this.teams = historyTeams
      },
    }),
  )

  switchTab(index: number): void {
    this.setState(() => {
      this.statTab = index
    })
  }

  async toArchiveEditView(): Promise<void> {
    const args = CompPageRouter.of({ sportType: this.props.sportType })
    await MyArchivesEditView.show(args)
    // The user is reloaded before the archive, since the card decides by the user's data whether
    // there is an archive to show.
    await G.reloadUser()
    await this.loader.refresh()
  }

  /** Who doesn't start a career has nothing to do here. */
  async startCareer(): Promise<void> {
    const code = await new RequestTool().user.createPlayerLife(this.props.sportType)
    // Any other code closes the page, also the 0 that stands for no name given.
    if (code !== OK) return this.close()
    void this.loader.reload()
    // It may close what is on top, which must still be this page.
    if (!this.isCovered) this.props.createdCallback?.()
  }
}
