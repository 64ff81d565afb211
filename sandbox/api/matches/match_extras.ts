import type { Handlers } from '../../core/call.ts'

/** Nobody in this world has bought a feature such as time shifting. */
export const handlers: Handlers = {
  FuncFeeOrderAndExpireInfo: () => ({ expireInfo: [] }),
}
