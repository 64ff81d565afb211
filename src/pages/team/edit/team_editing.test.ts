/*
 * Tests the states behind the forms for creating and editing a team, without drawing them. Each
 * state is mounted directly, driven through the methods the views call and judged by the last
 * toast, by its data and by the calls it made. The editing test runs against a local service with
 * a signed-in user, while the lost answer is played with prepared replies. Spies replace the
 * upload, so no file is sent or read from the paths used here.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { UserLocationModel } from '@/models/account/user_location_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { LocationView } from '@/pages/city/location_view'
import { toastOverlay } from '@/platform/overlay'
import { RequestTeam } from '@/request/request_team'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { CreateTeamState } from './create_team_state'
import { ModifyTeamInfoState } from './modify_team_info_state'

const toast = () => toastOverlay.value?.message

async function signIn() {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
  return world
}

afterEach(() => {
  // The user is shared by the whole module, so it is taken away before the next test.
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test("a new team starts with the competition's sport and the home city", async () => {
  const home = UserLocationModel.of({ province: '浙江省', city: '杭州市', cityID: '330100' })
  vi.spyOn(LocationView, 'getHomeSelectedLocationModel').mockResolvedValue(home)
  const create = async (sportType: number) => {
    const state = new CreateTeamState({ args: CompDetailsModel.of({ sportType }) }).mount()
    // The place arrives after mounting, since initState waits for the home location.
    await vi.waitFor(() => expect(state.team.areaName).toBe('浙江省杭州市'))
    return state.team.toJson()
  }
  expect(await create(2)).toMatchObject({ sportType: 2, AreaID: 330_100 })
  // 9 isn't a listed sport, so the team keeps football, which is 0.
  expect(await create(9)).toMatchObject({ sportType: 0, TeamId: null })
})

test('a team is from a city, though the home feeds may be set to the whole country', async () => {
  const home = Promise.resolve(UserLocationModel.of({ city: '全国' }))
  vi.spyOn(LocationView, 'getHomeSelectedLocationModel').mockReturnValue(home)
  const state = new CreateTeamState({}).mount()
  await home
  state.change({ teamName: '青禾联' })
  await state.submit()
  expect(toast()).toBe('请选择球队所在位置')
})

test('saving what was not touched changes nothing, and a failure keeps what was typed', async () => {
  const world = await signIn()
  const [team] = world.teams.seeded.league
  const args = TeamDetailsPageRouter.of({ teamID: team.id, sportType: team.sportType })
  // Mounts a fresh state each time, so that the record is what the service has stored and not the
  // object edited before.
  const open = async () => {
    const state = new ModifyTeamInfoState({ args }).mount()
    await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
    return { state, record: state.loader.value ?? expect.fail() }
  }
  const { state, record } = await open()
  // Taken before saving, because save() trims the record in place.
  const before = record.toJson()
  const district = team.districtId
  await state.save(record)
  expect([toast(), team.districtId]).toEqual(['球队信息修改成功', district])
  expect((await open()).record.toJson()).toEqual(before)

  // An upload without an address is a failed one: the form must stop running and keep the typed
  // stadium.
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockResolvedValue(undefined)
  state.logo = '/tmp/logo.PNG'
  state.change({ stadium: '黄龙' })
  await state.save(record)
  expect([toast(), state.isRunning(), record.stadium]).toEqual(['球队LOGO上传失败', false, '黄龙'])
  // The suffix keeps its capitals in the name of the uploaded file.
  expect(upload).toHaveBeenCalledWith('/tmp/logo.PNG', `TeamLogo/${team.id}.PNG`)

  const update = vi.spyOn(RequestTeam.prototype, 'teamUpdate')
  // Leaves the form in the middle of the upload. The address is good, so the missing update can
  // come just from the form being gone. left is declared further down, which works because this
  // runs when save() is called.
  upload.mockImplementationOnce(async () => {
    left.state.unmount()
    return 'http://localhost/logo.png'
  })
  const left = await open()
  left.state.logo = '/tmp/logo.PNG'
  await left.state.save(left.record)
  expect(update).not.toHaveBeenCalled()

  // The place is checked before anything is uploaded or sent.
  state.change({ areaName: '' })
  await state.save(record)
  expect(toast()).toBe('请选择球队所在城市')
})

test('a team whose answer is lost is created when it is among the own teams with its logo', async () => {
  const teamLogo = 'http://localhost/logo.png'
  vi.spyOn(FileTool, 'uploadToOss').mockResolvedValue(teamLogo)
  vi.spyOn(FileTool, 'getUploadVersion').mockReturnValue('1')
  const create = async (ownLogo: string) => {
    // The replies are used in order: the creation gets the error, then the search among the own
    // teams gets this list.
    answer(new Error('lost'), ok([{ teamId: 5, teamName: '雨后联队', teamLogo: ownLogo }]))
    const state = new CreateTeamState({}).mount()
    state.logo = '/tmp/logo.png'
    state.change({ teamName: '雨后联队', areaName: '浙江省杭州市' })
    await state.submit()
    return toast()
  }
  // Both teams have the right name, so the logo decides. With the version fixed at 1, logo.png?v=1
  // is the uploaded one and counts as created; older.png belongs to another team, and the result
  // stays unconfirmed.
  expect(await create(`${teamLogo}?v=1`)).toBe('球队创建成功')
  expect(await create('http://localhost/older.png')).toBe('未能确认是否成功，请先查看球队')
})
