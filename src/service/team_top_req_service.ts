import { TeamTopDaoProvider } from '@/dao/team_top_dao_provider'
import { TeamTopModel } from '@/models/team/team_top_model'
import { TimeTool } from '@/utils/text/time_tool'

/** The teams that a user pinned to the top of a list. */
export class TeamTopReqService {
  private readonly _provider = new TeamTopDaoProvider()

  /** Pins the team, or renews its pin. */
  async save(teamID: number, topType: number, userId: string): Promise<TeamTopModel> {
    return this.saveCallback(await this._provider.getBy(userId, topType, teamID), userId, topType, teamID)
  }

  async saveCallback(
    stored: TeamTopModel | undefined,
    userId: string,
    topType: number,
    teamID: number,
  ): Promise<TeamTopModel> {
    const now = TimeTool.dateToString()
    const pin = stored ?? TeamTopModel.of({ topType, userId, teamID, addTime: now })
    pin.updateTime = now
    await this._provider.save(pin)
    return pin
  }

  deleteBy(teamID: number, topType: number, userId: string): Promise<number> {
    return this._provider.deleteBy(userId, topType, teamID)
  }

  /** Oldest renewal first. */
  list(topType: number, userId: string): Promise<TeamTopModel[]> {
    return this._provider.list(userId, topType)
  }
}
