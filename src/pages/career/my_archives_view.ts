import { screen } from '@/platform/screen'
import { MineArchivesPageRouter } from '@/routes/entity/team_routers'
import { hasPlayerArchive } from '@/service/player_archive'
import { G } from '@/utils/g'

interface Options {
  /** Runs when the user has started a career as a player there. */
  createdCallback?: () => void
}

export const MyArchives = {
  startMyself(sportType: number | undefined, { createdCallback }: Options = {}): void {
    void G.pushNamedCallBack('/mineArchives', MineArchivesPageRouter.of({ sportType, createdCallback }))
  },

  /** For what only players may do: a user without an archive in the sport is shown where to create it. */
  requirePlayer(sportType: number | undefined, options?: Options): boolean {
    if (hasPlayerArchive(sportType)) return true
    MyArchives.startMyself(sportType, options)
    G.toast('请先开启你的球员生涯')
    return false
  },
}

/** The user's archives of one sport: `<MyArchivesSubView sportType={0} />` fills a flex column. */
export const MyArchivesSubView = screen(() => import('./archives/my_archives_sub_body'))
