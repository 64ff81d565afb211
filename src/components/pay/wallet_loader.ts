import type { LoaderOptions } from '@/components/lists/loader'
import { RequestTool } from '@/request/request_tool'

/** The user's tickets, for a loader that follows every purchase. Nobody is told when it fails. */
export const WALLET: LoaderOptions<number> = {
  request: () => new RequestTool().wallet.getUserWallet(),
  isOwn: true,
  shows: ['wallet', 'gift'],
  failure: '',
}
