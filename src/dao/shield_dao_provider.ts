import type { TargetType } from '@/common/target_type'
import { DbProvider, type Where } from '@/db/db_provider'
import { ShieldDataModel } from '@/models/account/report_models'
import { TimeTool } from '@/utils/text/time_tool'

/** A value that is left out or empty doesn't narrow the search. */
export type ShieldTarget = Pick<
  ShieldDataModel,
  'commentId' | 'contentId' | 'publishDate' | 'userId' | 'liveRoomId'
>

/** Nothing for a target without any id, which would match every shield of its type. */
function _matching(
  operatorId: string | undefined,
  targetType: number | undefined,
  target: ShieldTarget,
): Where | undefined {
  const { commentId, contentId, publishDate, userId, liveRoomId } = target
  if (!(commentId || contentId || userId || liveRoomId)) return undefined
  const given = Object.entries({ commentId, contentId, publishDate, userId, liveRoomId })
  return { operatorId, targetType, ...Object.fromEntries(given.filter(([, value]) => value)) }
}

/** What `checkShield` asks the table, for a shield that has been read already. */
export function isShieldOf(shield: ShieldDataModel, target: ShieldTarget): boolean {
  const matching = _matching(shield.operatorId, shield.targetType, target)
  return (
    matching !== undefined &&
    Object.entries(matching).every(([key, value]) => Reflect.get(shield, key) === value)
  )
}

export class ShieldDaoProvider extends DbProvider {
  readonly table = 'user_shield'

  async checkShield(operatorId: string, targetType: TargetType, target: ShieldTarget): Promise<boolean> {
    const matching = _matching(operatorId, targetType, target)
    return matching !== undefined && (await this.count(matching)) > 0
  }

  /** True once the shield exists, whether it is new or not. */
  async insert(shield: ShieldDataModel): Promise<boolean> {
    const matching = _matching(shield.operatorId, shield.targetType, shield)
    if (!matching) return false
    const row = { ...shield.toJson(), id: String(Date.now()), shieldTime: TimeTool.dateToString() }
    await this.put(row, { raiseKey: true, unless: matching })
    return true
  }

  async deleteShieldUser(operatorId: string, userId: string | undefined): Promise<boolean> {
    return (await this.deleteWhere({ operatorId, userId })) > 0
  }

  async deleteShieldRoom(operatorId: string, liveRoomId: string | undefined): Promise<boolean> {
    return (await this.deleteWhere({ operatorId, liveRoomId })) > 0
  }

  getShieldList(operatorId: string, targetType: TargetType): Promise<ShieldDataModel[]> {
    return this.select((row) => ShieldDataModel.fromJson(row), { operatorId, targetType })
  }
}
