import type { TargetType } from '@/common/target_type'
import { DbProvider, type Where } from '@/db/db_provider'
import { ShieldDataModel } from '@/models/account/report_models'
import { TimeTool } from '@/utils/text/time_tool'

/** A value that is left out or empty doesn't narrow the search. */
export type ShieldTarget = Pick<
  ShieldDataModel,
  'commentID' | 'contentID' | 'publishDate' | 'userID' | 'liveRoomID'
>

/** Nothing for a target without any id, which would match every shield of its type. */
function _given({ commentID, contentID, publishDate, userID, liveRoomID }: ShieldTarget) {
  if (!(commentID || contentID || userID || liveRoomID)) return undefined
  const parts = { commentID, contentID, publishDate, userID, liveRoomID }
  return (Object.keys(parts) as (keyof ShieldTarget)[]).filter((name) => parts[name])
}

function _matching(
  operatorID: string | undefined,
  targetType: number | undefined,
  target: ShieldTarget,
): Where | undefined {
  const columns = _given(target)?.map((name) => [name.replace(/ID$/, 'Id'), target[name]])
  return columns && { operatorId: operatorID, targetType, ...Object.fromEntries(columns) }
}

/** What `checkShield` asks the table, for one of the user's shields of that type. */
export function isShieldOf(shield: ShieldDataModel, target: ShieldTarget): boolean {
  return _given(target)?.every((name) => shield[name] === target[name]) ?? false
}

export class ShieldDaoProvider extends DbProvider {
  readonly table = 'user_shield'

  async checkShield(operatorID: string, targetType: TargetType, target: ShieldTarget): Promise<boolean> {
    const matching = _matching(operatorID, targetType, target)
    return matching !== undefined && (await this.count(matching)) > 0
  }

  /** True once the shield exists, whether it is new or not. */
  async insert(shield: ShieldDataModel): Promise<boolean> {
    const matching = _matching(shield.operatorID, shield.targetType, shield)
    if (!matching) return false
    const row = { ...shield.toJson(), id: String(Date.now()), shieldTime: TimeTool.dateToString() }
    await this.put(row, { raiseKey: true, unless: matching })
    return true
  }

  async deleteShieldUser(operatorID: string, userID: string | undefined): Promise<boolean> {
    return (await this.deleteWhere({ operatorId: operatorID, userId: userID })) > 0
  }

  async deleteShieldRoom(operatorID: string, liveRoomID: string | undefined): Promise<boolean> {
    return (await this.deleteWhere({ operatorId: operatorID, liveRoomId: liveRoomID })) > 0
  }

  getShieldList(operatorID: string, targetType: TargetType): Promise<ShieldDataModel[]> {
    return this.select((row) => ShieldDataModel.fromJson(row), { operatorId: operatorID, targetType })
  }
}
