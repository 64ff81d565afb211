import { preferences } from '@/platform/preferences'
import { G } from '@/utils/g'

export class TeenagerModeTool {
  static isTeenagerMode({ showTip = true } = {}): boolean {
    const isOn = preferences.getBool('TeenagerModeIsOpen') ?? false
    if (isOn && showTip) G.toast('青少年模式下无法进行充值、打赏、评论、聊天、发布和编辑信息等操作')
    return isOn
  }
}
