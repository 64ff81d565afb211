/*
 * Checks how the career tab's state copes with late replies, refusals and changes made elsewhere,
 * and how scores are worded. The middle tests replace HttpClient.post and so decide when and what
 * the server answers, while the last one runs against a local service. They mount a state without
 * any view, wait for its loader to settle and unmount it at the end.
 */
import { startLocalService } from '@test/local_service'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusSportTypeEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { files } from '@/platform/files'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { MyCareerDataModelNoti } from '@/provider/my_career_data_model_noti'
import { HttpClient } from '@/request/http_client'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { HomeContentCareerViewState } from './career_state'
import { scoreText } from './score_text'

// Status 0 without scores has no text, yet a single score is enough to give one, with the other
// side counted as 0: a home score of 1 reads "1 - 0".
test.each([
  [{ status: 4, homeScoreAll: 0, awayScoreAll: 0 }, '0 - 0'],
  [{ status: 1 }, '0 - 0'],
  [{ status: 0 }, undefined],
  [{ status: 0, homeScoreAll: 1 }, '1 - 0'],
  [{}, undefined],
])('the score of %j is %s', (match, text) => {
  expect(scoreText(MatInfoDataModel.of({ sportType: 0, ...match }))).toBe(text)
})

test('a reply that comes after a change of sport is dropped', async () => {
  const late: (() => void)[] = []
  vi.spyOn(HttpClient.prototype, 'post').mockImplementation(async (name, body) => {
    // The reply echoes the requested sport as the player's id, so the id on show tells whose reply
    // was taken.
    const playerID = Number((body as Json).SportType)
    // The first sport's player request hangs until the test releases it, well after the second
    // sport has been answered.
    if (name === 'MyPlayer' && playerID === 0) await new Promise<void>((resolve) => late.push(resolve))
    return new Reply({ code: 200, data: name === 'MyTeams' ? [] : { playerID } })
  })
  const state = new HomeContentCareerViewState({}).mount()
  state.switchSport(1)
  const shown = () => state.career.value?.archive?.playerID
  await vi.waitFor(() => expect(shown()).toBe(1))
  for (const release of late) release()
  // A timer turn lets the released promises run to their end first. Without it the next check
  // would pass before the late reply had any chance to land.
  await new Promise((resolve) => setTimeout(resolve))
  expect(shown()).toBe(1)
  expect(Provider.of(MyCareerDataModelNoti).sportType).toBe(1)

  // A choice of 2 is not basketball, so the state falls back to football, which is 0.
  G.eventBus.fire(CusSportTypeEBModel.of({ sportType: 2 }))
  await vi.waitFor(() => expect(state.sportType).toBe(0))
  state.unmount()
})

test('who has no archive is no failure; any other refusal is, and is told', async () => {
  const toast = vi.spyOn(G, 'toast')
  // The mock looks replies up at the time of the call, so changing this record between loads
  // changes what the next load gets. A name that is not in it gets an empty list.
  const replies: Record<string, Json> = {
    MyPlayer: { code: 401, msg: '不是球员' },
    MyCareerData: { code: 200 },
  }
  vi.spyOn(HttpClient.prototype, 'post').mockImplementation(
    async (name) => new Reply(replies[name] ?? { code: 200, data: [] }),
  )
  const state = new HomeContentCareerViewState({}).mount()
  await vi.waitFor(() => expect(state.career.value?.hasArchive).toBe(false))
  expect(toast).not.toHaveBeenCalled()

  // They can start a career whatever becomes of the summary.
  replies.MyCareerData = { code: 422, msg: '没有数据' }
  await state.career.reload()
  expect([state.career.phase, state.career.value?.hasArchive]).toEqual(['ready', false])
  expect(toast).toHaveBeenCalledWith('没有数据')
  // With the summary answering well again, the messages checked below can come from the player
  // request alone.
  replies.MyCareerData = { code: 200 }

  replies.MyPlayer = { code: 500, msg: '服务器繁忙' }
  await state.refresh()
  expect(toast).toHaveBeenCalledWith('服务器繁忙')
  // The code is a success but the id has the wrong type, so the record cannot be read. The user
  // then sees the general failure text, not the server's message of success.
  replies.MyPlayer = { code: 200, msg: '成功', data: { playerID: {} } }
  await state.refresh()
  expect(toast).toHaveBeenLastCalledWith('数据获取失败')
  // Failed loads leave the last good career in place.
  expect(state.career.value?.hasArchive).toBe(false)
  state.unmount()
})

test('a new referee is one on the tab too, whoever has saved it', async () => {
  const { control, world } = await startLocalService()
  world.players.add({ name: '林羽', sportType: 0, userId: '1005', details: { playerState: 0 } })
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1005' }))
  const state = new HomeContentCareerViewState({}).mount()
  // Registered before the first wait, so that a failed check still clears the signed-in user,
  // which is shared static state.
  onTestFinished(() => {
    state.unmount()
    CacheUserTool.user = undefined
  })
  await vi.waitFor(() => expect(state.career.value?.hasArchive).toBe(true))
  expect(state.career.value?.summary.refereeID).toBeUndefined()

  await files.write('/me.png', new Blob(['GIF89a']))
  const photo = await FileTool.uploadToOss('/me.png', 'PraetorAvatar/1.png')
  const form = { sportType: 0, photo, weight: 60, height: 170, certificates: [], cityID: 330_100 }
  // The save goes through a RequestTool of its own and the test never calls the state, which has
  // to learn of the new referee by itself.
  await new RequestTool().user.refereeCareerUpdate(true, undefined, form)
  await vi.waitFor(() => expect(state.career.value?.summary.refereeID).toBeDefined())
  await vi.waitFor(() => expect(CacheUserTool.user?.isFbReferee).toBe(true))
})
