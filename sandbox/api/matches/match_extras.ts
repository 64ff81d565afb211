import type { Handlers } from '../../core/call.ts'

/** What a match page asks about streams and purchases. This world has none of them yet. */
export const handlers: Handlers = {
  MatchLiveSources: () => [],
  MatchLiveUrls: () => [],
  MyLiveAuthorRates: () => [],
  VerifyMatchLiveNeedPay: () => ({ needBuy: false }),
  FuncFeeOrderAndExpireInfo: () => ({ expireInfo: [] }),
}
