import { CacheUserTool } from '@/cache/cache_user_tool'
import { TargetType } from '@/common/target_type'
import { ShieldDaoProvider, type ShieldTarget } from '@/dao/shield_dao_provider'
import type { ShieldDataModel } from '@/models/account/report_models'

/** One's own lines would be gone from every chat, and a streamer shut out of their room. */
function _isOwn({ userID, liveRoomID }: ShieldTarget): boolean {
  return CacheUserTool.isViewer(userID) || CacheUserTool.isOwnRoom(liveRoomID)
}

/** What the signed-in user chose not to see. What is their own, or has no id, is never shielded. */
export class ShieldReqService {
  private readonly _provider = new ShieldDaoProvider()

  async saveShieldRecord(shield: ShieldDataModel): Promise<boolean> {
    const operatorID = CacheUserTool.user?.id
    if (!operatorID || _isOwn(shield)) return false
    shield.operatorID = operatorID
    return this._provider.insert(shield)
  }

  async deleteShieldUser(userID: string | undefined): Promise<boolean> {
    const operatorID = CacheUserTool.user?.id
    return operatorID ? this._provider.deleteShieldUser(operatorID, userID) : false
  }

  async deleteShieldRoom(roomID: string | undefined): Promise<boolean> {
    const operatorID = CacheUserTool.user?.id
    return operatorID ? this._provider.deleteShieldRoom(operatorID, roomID) : false
  }

  /** All that is shielded of a type, by default the users; nothing when nobody is signed in. */
  async getShieldList(targetType = TargetType.user): Promise<ShieldDataModel[] | undefined> {
    const operatorID = CacheUserTool.user?.id
    const shields = operatorID && (await this._provider.getShieldList(operatorID, targetType))
    return shields ? shields.filter((shield) => !_isOwn(shield)) : undefined
  }

  async checkShield(targetType: TargetType, target: Omit<ShieldTarget, 'commentID'>): Promise<boolean> {
    const operatorID = CacheUserTool.user?.id
    return operatorID && !_isOwn(target) ? this._provider.checkShield(operatorID, targetType, target) : false
  }

  /** Of a live room or its chat. What can't be looked up isn't shielded. */
  isRoomShielded(liveRoomID: string | undefined, kind = TargetType.liveRoom): Promise<boolean> {
    return this.checkShield(kind, { liveRoomID }).catch(() => false)
  }
}
