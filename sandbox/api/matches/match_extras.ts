import type { Handlers } from '../../core/call.ts'

/** What a match page asks about outside links, ratings and purchases. This world has none of them yet. */
export const handlers: Handlers = {
  MatchLiveUrls: () => [],
  FuncFeeOrderAndExpireInfo: () => ({ expireInfo: [] }),
}
