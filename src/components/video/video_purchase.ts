import { CacheUserTool } from '@/cache/cache_user_tool'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { Provider } from '@/platform/notifier'
import { TicketAccess } from '@/service/ticket_access'

/** Whether the viewer has bought the paid video. Until the server has told, that is as the list had it. */
export function isVideoBought({ match, checkVideoPurchase }: DisDataModel): boolean {
  const access = CacheUserTool.user && match && Provider.of(TicketAccess).get(match, false)
  return access ? access === 'open' : checkVideoPurchase
}
