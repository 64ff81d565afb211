import { getInt } from '@/platform/loose'
import { type Json, map } from '@/platform/model'

/** One item of a push: the id of its group, and the payload. */
export interface PushItem {
  dataID: unknown
  data?: Json
}

export function readPushItem(value: unknown): PushItem {
  const item = map.required().read(value, {})
  return { dataID: item.dataID, data: map.read(item.data, item) }
}

/** A handler for items that name a match. It is spared those without a match or a payload. */
export function forMatch(handle: (matchID: number, data: Json) => void): (item: PushItem) => void {
  return ({ dataID, data }) => {
    const matchID = getInt(dataID)
    if (data && matchID > 0) handle(matchID, data)
  }
}
