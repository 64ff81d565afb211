import { whileHere } from '@/platform/navigator'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'

/**
 * Whether the user may buy something, and agrees to what it costs. While they think, a price may change or a voucher
 * go, so it is asked for again after their answer. `costNow` gives the words: none for what can't be bought, empty
 * ones for what needs no question.
 */
export async function agreeToCost(costNow: () => Promise<string | undefined>): Promise<boolean> {
  for (let agreed = ''; ; ) {
    if (TeenagerModeTool.isTeenagerMode()) return false
    const cost = await whileHere(costNow())
    if (cost === undefined) return false
    if (!cost || cost === agreed) return true
    if (!(await G.showConfirmDialog(cost, undefined, { title: '是否确定要购买？' }))) return false
    agreed = cost
  }
}
