import { DbProvider, type Where } from '@/db/db_provider'
import { ShieldDataModel } from '@/models/account/report_models'
import { TimeTool } from '@/utils/time_tool'

const USER_TARGET = 3

/** A value that is left out or empty doesn't narrow the search. */
export type ShieldTarget = Pick<
  ShieldDataModel,
  'commentId' | 'contentId' | 'publishDate' | 'userId' | 'liveRoomId'
>

function _matching(
  operatorId: string | undefined,
  targetType: number | undefined,
  target: ShieldTarget,
): Where {
  const { commentId, contentId, publishDate, userId, liveRoomId } = target
  const given = Object.entries({ commentId, contentId, publishDate, userId, liveRoomId })
  return { operatorId, targetType, ...Object.fromEntries(given.filter(([, value]) => value)) }
}

export class ShieldDaoProvider extends DbProvider {
  readonly table = 'user_shield'

  async checkShield(operatorId: string, targetType: number, target: ShieldTarget): Promise<boolean> {
    return (await this.count(_matching(operatorId, targetType, target))) > 0
  }

  /** True once the shield exists, whether it is new or not. */
  async insert(shield: ShieldDataModel): Promise<boolean> {
    const row = { ...shield.toJson(), id: String(Date.now()), shieldTime: TimeTool.dateToString() }
    await this.put(row, { timeKey: true, unless: _matching(shield.operatorId, shield.targetType, shield) })
    return true
  }

  async deleteShieldUser(operatorId: string, userId: string | undefined): Promise<boolean> {
    return (await this.deleteWhere({ operatorId, userId })) > 0
  }

  async deleteShieldRoom(operatorId: string, liveRoomId: string | undefined): Promise<boolean> {
    return (await this.deleteWhere({ operatorId, liveRoomId })) > 0
  }

  /** The shielded users. */
  getShieldList(operatorId: string): Promise<ShieldDataModel[]> {
    return this.select((row) => ShieldDataModel.fromJson(row), { operatorId, targetType: USER_TARGET })
  }
}
