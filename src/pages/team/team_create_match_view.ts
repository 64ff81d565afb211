import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

/** The form of a team's friendly match. */
export const TeamCreateMatchView = {
  /** Answers true once the match is saved, which may be after the user has left the form. */
  async startMyselfCallback(args: MatCreatePageRouter): Promise<boolean | undefined> {
    return (await G.pushNamedCallBack('/teamCreateMatch', args)) ?? args.saving
  },
}
