import { screen } from '@/platform/screen'
import { MineArchivesPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

interface Options {
  /** Runs when the user has started a career as a player there. */
  createdCallback?: () => void
}

export const MyArchives = {
  startMyself(sportType: number | undefined, { createdCallback }: Options = {}): void {
    void G.pushNamedCallBack('/mineArchives', MineArchivesPageRouter.of({ sportType, createdCallback }))
  },
}

/** The user's archives of one sport: `<MyArchivesSubView sportType={0} />` fills a flex column. */
export const MyArchivesSubView = screen(() => import('./archives/my_archives_sub_body'))
