import { fakeScreens } from '@test/fake_screens'
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { MinePubCircleModel } from '@/models/content/feed_models'
import { serverNow } from '@/platform/clock'
import { Route, rootNavigator } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
import { Reply } from '@/request/reply'
import { RequestMinePublish } from '@/request/request_mine_publish'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { finishPublishing, publishOnce } from './finish_publishing'

const HOUR_MS = 3_600_000
const FIRST = { title: '夏训', picture: '/a.jpg', page: '/publish' }

test.each([
  ['it is there', '夏训', 0, {}, [0, 0]],
  ['it is there, and the picture was changed', '夏训', 0, { picture: '/b.jpg' }, [1, 0]],
  ['it is there, and the title was changed', '夏训', 0, { title: '冬训' }, [1, 0]],
  ['it is there, and another post is written', '夏训', 0, { title: '冬训', page: '/another' }, [0, 1]],
  ['only another post is there', '冬训', 0, {}, [1, 0]],
  ['only an older one is there', '夏训', HOUR_MS, {}, [0, 1]],
])('the next try after a lost answer, when %s', async (id, title, age, changes, asksAndSends) => {
  CacheUserTool.user = UserDataModel.of({ id })
  fakeScreens(FIRST.page)
  const pubTime = TimeTool.dateToString(new Date(serverNow() - age))
  const posts = MinePubCircleModel.fromJson({ list: [{ displayDatas: [{ title, pubTime }] }] })
  const read = vi.spyOn(RequestMinePublish.prototype, 'getMinePublishCircle').mockResolvedValue(posts)
  const ask = vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(undefined)
  read.mockRejectedValueOnce(new Error('no network'))
  const lose = () => Promise.reject(new UnsureError())
  await expect(publishOnce(FIRST.title, FIRST.picture, lose)).rejects.toThrow()
  const next = { ...FIRST, ...changes }
  if (next.page !== FIRST.page) fakeScreens(next.page)
  const send = vi.fn(async () => new Reply({ code: 200 }))
  await publishOnce(next.title, next.picture, send)
  expect([ask, send].map(({ mock }) => mock.calls.length)).toEqual(asksAndSends)
})

test('a post in doubt stays so while another one is published over it', async () => {
  CacheUserTool.user = UserDataModel.of({ id: 'two posts' })
  const pubTime = TimeTool.dateToString(new Date(serverNow()))
  const posts = MinePubCircleModel.fromJson({ list: [{ displayDatas: [{ title: '夏训', pubTime }] }] })
  const read = vi.spyOn(RequestMinePublish.prototype, 'getMinePublishCircle')
  read.mockRejectedValueOnce(new Error('no network')).mockResolvedValue(posts)
  const send = vi.fn(async () => new Reply({ code: 200 }))
  fakeScreens('/publish')
  const [first] = rootNavigator.entries
  await expect(publishOnce('夏训', [], () => Promise.reject(new UnsureError()))).rejects.toThrow()
  rootNavigator.entries = [first, new Route(null)]
  await publishOnce('冬训', [], send)
  rootNavigator.entries = [first]
  expect((await publishOnce('夏训', [], send))?.ok).toBe(true)
  expect(send).toHaveBeenCalledTimes(1)
})

test.each([
  ['/', '/searchIndex /circle /publish'],
  ['/', '/shootShortVideo /splitShortVideo /publishShortVideo'],
  ['/ /publish', '/circle /publish'],
  ['/ /shootShortVideo /splitShortVideo', '/circle /publish'],
  ['/ page', '/circle /publish'],
])('what is published leaves %s open, and closes %s', (below, own) => {
  const { names } = fakeScreens()
  rootNavigator.entries = `${below} ${own}`
    .split(' ')
    .map((name) => new Route(null, name === 'page' ? { isForm: true } : { name }))
  finishPublishing(new Reply({ code: 200 }), rootNavigator.top)
  expect(names().join(' ')).toBe(below)
})
