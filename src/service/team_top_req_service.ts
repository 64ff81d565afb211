import { type PinKey, TeamTopDaoProvider } from '@/dao/team_top_dao_provider'
import { TeamTopModel } from '@/models/team/team_top_model'
import { TimeTool } from '@/utils/text/time_tool'

/** The teams that a user pinned to the top of a list. */
export class TeamTopReqService {
  private readonly _provider = new TeamTopDaoProvider()

  /** Pins the team, or renews its pin. */
  async save(pin: PinKey): Promise<TeamTopModel> {
    return this.saveCallback(await this._provider.getBy(pin), pin)
  }

  async saveCallback(stored: TeamTopModel | undefined, pin: PinKey): Promise<TeamTopModel> {
    const now = TimeTool.dateToString()
    const saved = stored ?? TeamTopModel.of({ ...pin, addTime: now })
    saved.updateTime = now
    await this._provider.save(saved)
    return saved
  }

  deleteBy(pin: PinKey): Promise<number> {
    return this._provider.deleteBy(pin)
  }

  /** Oldest renewal first. */
  list(topType: number, userID: string): Promise<TeamTopModel[]> {
    return this._provider.list(userID, topType)
  }
}
