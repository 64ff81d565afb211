import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'

/** The server keeps the place in the series, and is only told when to start anew. */
export async function getVideoDataList(isFirst: boolean): Promise<DisDataModel[]> {
  const { list = [] } = await new RequestTool().find.getSmallVideo({ isFirst })
  return list.flatMap(({ displayDatas: [item] = [] }) => (item?.mediaList?.at(0)?.videoUrl ? item : []))
}

/** Height by width, where the cover's address tells its size. */
export function coverRatio({ iconUrl = '' }: DisDataModel): number | undefined {
  const query = new URLSearchParams(/\?([^#]*)/.exec(iconUrl)?.[1])
  const [w, h] = ['w', 'h'].map((name) => Number(query.get(name)))
  return [w, h].every((side) => side > 0 && Number.isFinite(side)) ? h / w : undefined
}
