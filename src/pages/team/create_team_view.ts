import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { G } from '@/utils/g'

/** The form for a new team. Both end when it closes. */
export const CreateTeamView = {
  start: ({ sportType }: { sportType?: number } = {}) =>
    CreateTeamView.startFromCompetition(CompDetailsModel.of({ sportType })),

  /** Starts with the competition's sport and area. */
  startFromCompetition: (competition?: CompDetailsModel) => G.pushNamedCallBack('/createTeam', competition),
}
