import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { FuncFeeOrderAndExpireInfoModel } from '@/models/wallet/func_fee_models'
import { RequestTool } from '@/request/request_tool'

const TIME_SHIFT_PRODUCTS: (number | undefined)[] = [7, 10]

const _asked = new WeakSet<MatDetailModel>()

/** Nothing when the request fails. */
export async function loadFuncFeeData(
  matchID: string,
  sportType: number | undefined,
): Promise<FuncFeeOrderAndExpireInfoModel | undefined> {
  return new RequestTool().user.funcFeeOrderAndExpireInfo({ matchID, sportType }).catch(() => undefined)
}

/**
 * Whether the viewer has bought time shifting. While that is unknown it answers false and asks, once for each
 * record. Only an answer leads to `refresh`, so a failing server starts no cycle of loads.
 */
export function checkSingleVipTimeShift(detail: MatDetailModel, refresh?: () => void): boolean {
  if (!detail.funcFee && !_asked.has(detail)) {
    _asked.add(detail)
    void loadFuncFeeData(String(detail.matchID), detail.sportType).then((funcFee) => {
      if (!funcFee) return
      detail.funcFee = funcFee
      refresh?.()
    })
  }
  const products = detail.funcFee?.expireInfo ?? []
  return products.some((product) => TIME_SHIFT_PRODUCTS.includes(product.productType) && !product.isExpire)
}
