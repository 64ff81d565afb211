import { DbProvider } from '@/db/db_provider'
import { TeamTopModel } from '@/models/team/team_top_model'

/** By name, since two numbers are easily swapped. */
export type PinKey = Pick<TeamTopModel, 'userID' | 'topType' | 'teamID'>

const _keyOf = ({ userID, topType, teamID }: PinKey) => ({ userId: userID, topType, teamID })

export class TeamTopDaoProvider extends DbProvider {
  readonly table = 'team_top'

  /** Written anew, so that a renewed pin also comes last among those of the same second. */
  async save(pin: TeamTopModel): Promise<void> {
    await this.run(this.deleting(_keyOf(pin)), this.inserting(pin.toJson()))
  }

  getBy(pin: PinKey): Promise<TeamTopModel | undefined> {
    return this.first((row) => TeamTopModel.fromJson(row), _keyOf(pin))
  }

  list(userID: string, topType: number): Promise<TeamTopModel[]> {
    return this.select(
      (row) => TeamTopModel.fromJson(row),
      { userId: userID, topType },
      { orderBy: 'updateTime, id' },
    )
  }

  deleteBy(pin: PinKey): Promise<number> {
    return this.deleteWhere(_keyOf(pin))
  }
}
