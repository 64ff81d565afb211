import { whileHere } from '@/platform/navigator'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'

/**
 * Whether the user may buy something, and agrees to what it costs. While they think, a price may change or a voucher
 * go, so it is asked for again after their answer, wherever they go meanwhile. `costNow` gives the words: none for what
 * can't be bought, empty ones for what needs no question.
 */
export async function agreeToCost(costNow: () => Promise<string | undefined>): Promise<boolean> {
  for (let agreed = ''; ; ) {
    if (TeenagerModeTool.isTeenagerMode()) return false
    let cost: string | undefined
    const asking = costNow().then((now) => {
      cost = now
      return true
    })
    const isHere = await whileHere(asking)
    if (cost === undefined || !(isHere || agreed)) return false
    if (!cost || cost === agreed) return true
    if (!isHere) {
      G.toast('价格已变化，未购买')
      return false
    }
    if (!(await G.showConfirmDialog(cost, undefined, { costs: true, title: '是否确定要购买？' })))
      return false
    agreed = cost
  }
}
