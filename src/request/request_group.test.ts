import { fakeScreens } from '@test/fake_screens'
import { answer } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { rootNavigator } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
import { G } from '@/utils/g'
import { RequestTool } from './request_tool'

test('what may have been changed loads again, but does not count as deleted', async () => {
  answer({ code: 200 }, { code: 500 }, new Error('lost'))
  const changes: OwnThingEBModel[] = []
  const stop = G.eventBus.on(OwnThingEBModel, (change) => changes.push(change))
  const { team } = new RequestTool()
  const remove = () => team.teamMatchDelete({ matchID: 7, sportType: 0 })
  await remove()
  await remove()
  await expect(remove()).rejects.toBeInstanceOf(UnsureError)
  stop()
  expect(changes).toMatchObject([
    { kind: 'match', id: '7', isDeleted: true },
    { kind: 'match', id: '7', isDeleted: false },
  ])
})

test('a password demand for a page that has closed asks nothing', async () => {
  const screens = fakeScreens('/index', '/about', '/matchDetails')
  answer({ code: 403 })
  const match = new RequestTool().matchDetails.matchInfo({ matchID: 1, sportType: 0 })
  G.pop()
  expect(await match).toBeUndefined()
  expect(screens.names()).toEqual(['/index', '/about'])
})

test('a page asks for its password once it is in view again', async () => {
  fakeScreens('/index', '/matchDetails')
  const page = rootNavigator.top
  const ask = vi.spyOn(G, 'showPwdDialog').mockResolvedValue(undefined)
  answer({ code: 403 })
  const match = new RequestTool().matchDetails.matchInfo({ matchID: 1, sportType: 0 })
  void G.openRoute('/about')
  await new Promise((resolve) => setTimeout(resolve))
  expect(ask).not.toHaveBeenCalled()
  G.pop()
  await match
  expect(ask).toHaveBeenCalledExactlyOnceWith(page)
})
