/*
 * Checks that a post whose answer was lost is neither sent twice nor taken for another, and which
 * pages close after publishing. In the publishOnce tests one try loses its answer; a later one
 * must then find the post in the mocked list, ask the user, or send. The finishPublishing test
 * builds a stack of routes from names and reads what is left of it.
 */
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
import { generateRoute } from '@/routes/routers_config'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { finishPublishing, publishOnce } from './finish_publishing'

const HOUR_MS = 3_600_000
/**
 * The form counts by identity: spreading FIRST keeps the same object, while a row with `form: {}`
 * puts a new one in its place.
 */
const FIRST = { title: '夏训', picture: '/a.jpg', form: {} }
const lost = () => Promise.reject(Object.assign(new UnsureError(), { arrivesWithin: 0 }))
const prepare = async () => true

/** The user's posts; the first look at them fails. */
function list(title: string, age = 0) {
  const pubTime = TimeTool.dateToString(new Date(serverNow() - age))
  const posts = MinePubCircleModel.fromJson({ list: [{ displayDatas: [{ title, pubTime }] }] })
  const read = vi.spyOn(RequestMinePublish.prototype, 'getMinePublishCircle').mockResolvedValue(posts)
  read.mockRejectedValueOnce(new Error('no network'))
}

// The last numbers are the dialogs shown and the sends made by the second try. With only 冬训 there
// for a lost 夏训, `find` throws because a recent post may be the one, so the user is asked: [1, 0].
// An hour-old 夏训 isn't recent, so `find` answers undefined and the post is sent unasked: [0, 1].
test.each([
  ['it is there', '夏训', 0, {}, [0, 0]],
  ['it is there, and the picture was changed', '夏训', 0, { picture: '/b.jpg' }, [1, 0]],
  ['it is there, and the title was changed', '夏训', 0, { title: '冬训' }, [1, 0]],
  ['it is there, and another post is written', '夏训', 0, { title: '冬训', form: {} }, [0, 1]],
  ['it is there, and the like is written again', '夏训', 0, { form: {} }, [1, 0]],
  ['only another post is there', '冬训', 0, {}, [1, 0]],
  ['only an older one is there', '夏训', HOUR_MS, {}, [0, 1]],
])('the next try after a lost answer, when %s', async (id, title, age, changes, asksAndSends) => {
  CacheUserTool.user = UserDataModel.of({ id })
  list(title, age)
  // The dialog ends without a yes, so nothing is sent after it. mockClear drops calls that an
  // earlier row left on the spy.
  const ask = vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(undefined)
  await expect(publishOnce(FIRST.form, FIRST.title, FIRST.picture, { prepare, send: lost })).rejects.toThrow()
  const next = { ...FIRST, ...changes }
  const send = vi.fn(async () => new Reply({ code: 200 }))
  await publishOnce(next.form, next.title, next.picture, { prepare, send })
  expect([ask, send].map(({ mock }) => mock.calls.length)).toEqual(asksAndSends)
})

test('a post in doubt stays so while another one is published over it', async () => {
  CacheUserTool.user = UserDataModel.of({ id: 'two posts' })
  list('夏训')
  const steps = { prepare, send: vi.fn(async () => new Reply({ code: 200 })) }
  const form = {}
  await expect(publishOnce(form, '夏训', [], { prepare, send: lost })).rejects.toThrow()
  await publishOnce({}, '冬训', [], steps)
  expect((await publishOnce(form, '夏训', [], steps))?.ok).toBe(true)
  // The one send is 冬训's; the second try of 夏训 got its ok from the list.
  expect(steps.send).toHaveBeenCalledTimes(1)
})

test('a post that was refused and written anew is found by its new words', async () => {
  CacheUserTool.user = UserDataModel.of({ id: 'refused' })
  list('冬训')
  const form = {}
  const refuse = async () => new Reply({ code: 500 })
  expect((await publishOnce(form, '夏训', [], { prepare, send: refuse }))?.ok).toBe(false)
  await expect(publishOnce(form, '冬训', [], { prepare, send: lost })).rejects.toThrow()
  // This send would answer 500, so an ok can only come from the post that was found.
  const send = vi.fn(refuse)
  expect([(await publishOnce(form, '冬训', [], { prepare, send }))?.ok, send.mock.calls]).toEqual([true, []])
})

test.each([
  ['/', '/searchIndex /circle /publish'],
  ['/', '/shootShortVideo /splitShortVideo /publishShortVideo'],
  ['/ /publish', '/circle /publish'],
  ['/ /shootShortVideo /splitShortVideo', '/circle /publish'],
  ['/ page', '/circle /publish'],
])('what is published leaves %s open, and closes %s', (below, own) => {
  const { names } = fakeScreens()
  // `page` is no route name, so it becomes a nameless route with the view of /createTeam. In that
  // row /circle ends the run of the form's own steps, and the nameless form beneath it stops the
  // pop.
  rootNavigator.entries = `${below} ${own}`
    .split(' ')
    .flatMap((name) => generateRoute(name) ?? new Route(generateRoute('/createTeam')?.view))
  finishPublishing(new Reply({ code: 200 }), rootNavigator.top)
  expect(names().join(' ')).toBe(below)
})
