import { CacheUserTool } from '@/cache/cache_user_tool'
import { TargetType } from '@/common/target_type'
import { ShieldDaoProvider, type ShieldTarget } from '@/dao/shield_dao_provider'
import type { ShieldDataModel } from '@/models/account/report_models'

/** One's own lines would be gone from every chat, and a streamer shut out of their room. */
function _isOwn({ userId, liveRoomId }: ShieldTarget): boolean {
  return CacheUserTool.isViewer(userId) || CacheUserTool.isOwnRoom(liveRoomId)
}

/** What the signed-in user chose not to see. What is their own, or has no id, is never shielded. */
export class ShieldReqService {
  private readonly _provider = new ShieldDaoProvider()

  async saveShieldRecord(shield: ShieldDataModel): Promise<boolean> {
    const operatorId = CacheUserTool.user?.id
    if (!operatorId || _isOwn(shield)) return false
    shield.operatorId = operatorId
    return this._provider.insert(shield)
  }

  async deleteShieldUser(userId: string | undefined): Promise<boolean> {
    const operatorId = CacheUserTool.user?.id
    return operatorId ? this._provider.deleteShieldUser(operatorId, userId) : false
  }

  async deleteShieldRoom(roomId: string | undefined): Promise<boolean> {
    const operatorId = CacheUserTool.user?.id
    return operatorId ? this._provider.deleteShieldRoom(operatorId, roomId) : false
  }

  /** All that is shielded of a type, by default the users; nothing when nobody is signed in. */
  async getShieldList(targetType = TargetType.user): Promise<ShieldDataModel[] | undefined> {
    const operatorId = CacheUserTool.user?.id
    const shields = operatorId && (await this._provider.getShieldList(operatorId, targetType))
    return shields ? shields.filter((shield) => !_isOwn(shield)) : undefined
  }

  async checkShield(targetType: TargetType, target: Omit<ShieldTarget, 'commentId'>): Promise<boolean> {
    const operatorId = CacheUserTool.user?.id
    return operatorId && !_isOwn(target) ? this._provider.checkShield(operatorId, targetType, target) : false
  }

  /** Of a live room or its chat. What can't be looked up isn't shielded. */
  isRoomShielded(liveRoomId: string | undefined, kind = TargetType.liveRoom): Promise<boolean> {
    return this.checkShield(kind, { liveRoomId }).catch(() => false)
  }
}
