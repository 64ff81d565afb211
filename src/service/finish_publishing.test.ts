import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { MinePubCircleModel } from '@/models/content/feed_models'
import { serverNow } from '@/platform/clock'
import { UnsureError } from '@/platform/readable_error'
import { Reply } from '@/request/reply'
import { RequestMinePublish } from '@/request/request_mine_publish'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { publishOnce } from './finish_publishing'

const HOUR_MS = 3_600_000
const FORM = ['/a.jpg']

test.each([
  ['the same is there', '夏训', 0, FORM, [0, 0]],
  ['it is there, and the form has changed', '夏训', 0, ['/b.jpg'], [1, 0]],
  ['only another post is there', '冬训', 0, FORM, [1, 0]],
  ['only an older one is there', '夏训', HOUR_MS, FORM, [0, 1]],
])('the next try after a lost answer, when %s', async (id, title, age, form, asksAndSends) => {
  CacheUserTool.user = UserDataModel.of({ id })
  const pubTime = TimeTool.dateToString(new Date(serverNow() - age))
  const posts = MinePubCircleModel.fromJson({ list: [{ displayDatas: [{ title, pubTime }] }] })
  const read = vi.spyOn(RequestMinePublish.prototype, 'getMinePublishCircle').mockResolvedValue(posts)
  const ask = vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(undefined)
  read.mockRejectedValueOnce(new Error('no network'))
  await expect(publishOnce('夏训', FORM, () => Promise.reject(new UnsureError()))).rejects.toThrow()
  const send = vi.fn(async () => new Reply({ code: 200 }))
  await publishOnce('夏训', form, send)
  expect([ask, send].map(({ mock }) => mock.calls.length)).toEqual(asksAndSends)
})
