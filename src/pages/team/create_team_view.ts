import { OwnThingEBModel } from '@/common/events'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { G } from '@/utils/g'

/** The form for a new team. */
export const CreateTeamView = {
  /** The user's teams load again however it closes: one whose answer was lost may be there by now. */
  async start({ sportType }: { sportType?: number } = {}): Promise<void> {
    await G.pushNamedCallBack('/createTeam', CompDetailsModel.of({ sportType }))
    G.eventBus.fire(OwnThingEBModel.of({ kind: 'team' }))
  },

  /** Starts with the competition's sport and area. */
  startFromCompetition: (competition?: CompDetailsModel) => G.pushNamed('/createTeam', competition),
}
