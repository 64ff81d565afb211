import { expect, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { G } from '@/utils/g'
import { PagedList, type PageStart } from './paged_list'

test('a list loads again, as far as it was read, when the user changes a thing that it names', async () => {
  const request = vi.fn(async ({ page }: PageStart<MatInfoDataModel>) =>
    page > 2 ? [] : [MatInfoDataModel.of({ matchID: page, homeTeamID: 5, awayTeamID: page + 6 })],
  )
  const list = new PagedList<MatInfoDataModel>({ request }).mount()
  const asks = (times: number) => vi.waitFor(() => expect(request).toHaveBeenCalledTimes(times))
  await asks(1)
  await vi.waitFor(() => expect(list.items).toHaveLength(1))
  await list.loadMore()
  request.mockClear()
  for (const news of [{ kind: 'team', id: '1' }, { kind: 'match', id: '5' }, { kind: 'match' }] as const)
    G.eventBus.fire(OwnThingEBModel.of(news))
  expect(request).not.toHaveBeenCalled()
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'team', id: '8' }))
  await asks(2)
  expect(list.items.map(({ matchID }) => matchID)).toEqual([1, 2])
  list.unmount()
})
