import { DbProvider } from '@/db/db_provider'
import { TeamTopModel } from '@/models/team/team_top_model'

function _keyOf({ userId, topType, teamID }: TeamTopModel) {
  return { userId, topType, teamID }
}

export class TeamTopDaoProvider extends DbProvider {
  readonly table = 'team_top'

  /** Written anew, so that a renewed pin also comes last among those of the same second. */
  async save(pin: TeamTopModel): Promise<void> {
    await this.run(this.deleting(_keyOf(pin)), this.inserting(pin.toJson()))
  }

  getBy(userId: string, topType: number, teamID: number): Promise<TeamTopModel | undefined> {
    return this.first((row) => TeamTopModel.fromJson(row), { userId, topType, teamID })
  }

  list(userId: string, topType: number): Promise<TeamTopModel[]> {
    return this.select(
      (row) => TeamTopModel.fromJson(row),
      { userId, topType },
      { orderBy: 'updateTime, id' },
    )
  }

  deleteBy(userId: string, topType: number, teamID: number): Promise<number> {
    return this.deleteWhere({ userId, topType, teamID })
  }
}
