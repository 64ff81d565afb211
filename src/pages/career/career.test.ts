import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ClaimSubmitUpdateModel, OwnThingEBModel } from '@/common/events'
import * as pickers from '@/components/pickers/pickers'
import { UserDataModel } from '@/models/account/user_data_model'
import { ArchiveDataModel } from '@/models/career/archive_data_model'
import { ClaimListItemDataModel } from '@/models/career/claim_list_data_model'
import { CoachCerCommandModel } from '@/models/career/staff_archives'
import { toastOverlay } from '@/platform/overlay'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { ClaimPageRouter } from '@/routes/entity/team_routers'
import { PubModel } from '@/service/pub_share_instance'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { Imgfilter } from '@/utils/media/img_filter'
import { ringsOf } from './archives/player_archive_card'
import { MineArchivesSubPlayerState } from './archives/player_archive_state'
import { ClaimSubmitState } from './claims/claim_submit_state'
import { MyArchivesEditState } from './player/my_archives_edit_state'
import { CertificateBlock } from './staff/certificate_block'
import { StaffEditState } from './staff/staff_edit_state'
import { STAFF_ROLES } from './staff/staff_roles'

const toast = () => toastOverlay.value?.message

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test('a reload without teams keeps those, and one that fails the archive, unless that has been changed', async () => {
  const teams = [{ teamName: '钱塘潮' }]
  const refusal = { code: 500, msg: '维护中' }
  answer(ok({ playerName: '阿杰', historyTeams: teams }), ok({ playerName: '杰' }), refusal, {}, {})
  const state = new MineArchivesSubPlayerState({ sportType: 0 }).mount()
  const { loader } = state
  await vi.waitFor(() => expect(loader.value?.playerName).toBe('阿杰'))
  await loader.refresh()
  expect([loader.value?.playerName, state.teams.length]).toEqual(['杰', 1])
  await loader.refresh()
  expect([loader.value?.playerName, toast()]).toEqual(['杰', '维护中'])
  await loader.refresh()
  expect(loader.value?.playerName).toBe('杰')
  CacheUserTool.user = new UserDataModel()
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'player' }))
  await vi.waitFor(() => expect(loader.phase).toBe('failed'))
})

test('the rings of a football player, and of one without any figures', () => {
  const [, [goals, assists]] = ringsOf(ArchiveDataModel.fromJson({ goalNum: 3, assisted: 1 }), 0)
  expect([goals.slice(0, 3), assists.slice(0, 3)]).toEqual([
    ['进球', 3, 4],
    ['助攻', 1, 4],
  ])
  const [record, figures] = ringsOf(new ArchiveDataModel(), 1)
  expect([record.map(([label]) => label), figures.map(([, , of]) => of)]).toEqual([
    ['胜', '负'],
    [0, 0, 0],
  ])
})

test('the wheels start at what is stored, or at the nearest row that there is', async () => {
  answer(ok({ age: 99, ballAge: 7, useFoot: 3, height: '180' }))
  const state = new MyArchivesEditState({ args: CompPageRouter.of({ sportType: 0 }) }).mount()
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  const wheel = vi.spyOn(pickers, 'pickOne').mockResolvedValue(undefined)
  const startOf = async (key: Parameters<typeof state.showPicker>[0]) => {
    await state.showPicker(key)
    const { items = [], selected, label } = wheel.mock.lastCall?.[0] ?? {}
    const start = items.find((item, at) => selected?.(item, at))
    return start === undefined ? 'top' : label?.(start)
  }
  expect([await startOf('age'), await startOf('ballAge'), await startOf('useFoot')]).toEqual([
    '70',
    '7',
    '右脚',
  ])
  expect(await startOf('height')).toBe('top')
})

test.each<[typed: string, number: string]>([
  ['*******5678A', 'A'],
  ['*******567', ''],
  ['K*******5678', 'K'],
  ['ZX99', 'ZX99'],
])('a masked certificate number gives way to what is typed: %s', (typed, number) => {
  const block = new CertificateBlock(CoachCerCommandModel.of({ certificateNumber: 'KV12345678' }))
  expect(block.number).toBe('*******5678')
  block.number = typed
  expect([block.number, block.record.certificateNumber]).toEqual([number, number])
})

test('a referee saves the untouched form, and nothing is lost', async () => {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1003' }))
  const { load, read } = STAFF_ROLES.referee
  const open = async () => read(await load(0))
  const archive = await open()
  const state = new StaffEditState({ kind: 'referee', sportType: 0, archive }).mount()
  await vi.waitFor(() => expect(state.cityName).toBe('浙江省-杭州市'))
  await state.btnCommit()
  expect(toast()).toBe('保存成功')
  expect(await open()).toEqual(archive)
  const [{ number }] = world.staff.referees.ofUser('1003', 0)?.certificates ?? []
  expect(number).toBe(archive.certificates[0].certificateNumber)

  state.change({ height: '一米八' })
  await state.btnCommit()
  expect(toast()).toBe('身高只能是整数')

  state.change({ height: '199' })
  state.photo = '/own.jpg'
  vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async () => {
    state.unmount()
    return 'https://oss/own.jpg'
  })
  const save = vi.spyOn(STAFF_ROLES.referee, 'save')
  await state.btnCommit()
  expect(save, 'who leaves during the upload saves nothing').not.toHaveBeenCalled()
})

test('a claim is sent with its pictures, and not before all are uploaded', async () => {
  const sent = answer(ok(), ok())
  vi.spyOn(Imgfilter, 'addWaterMast').mockImplementation(async (path) => path)
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('?w=1')
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async (path) => `https://oss${path}`)
  const claimed = vi.fn()
  const stop = G.eventBus.on(ClaimSubmitUpdateModel, claimed)
  const item = ClaimListItemDataModel.of({ sportType: 1, playerID: 5, competitionID: 7, playerName: '杰' })
  const state = new ClaimSubmitState({ args: ClaimPageRouter.of({ kind: 1, item }) }).mount()
  await state.submit()
  expect(toast()).toBe('请提交至少一张凭据')

  state.pictures.imgList = [new PubModel('/a'), new PubModel('/b')]
  upload.mockResolvedValueOnce(undefined)
  await state.submit()
  expect([toast(), sent.length, state.isRunning()]).toEqual(['图片上传失败，请重试', 0, false])
  await state.submit()
  expect(sent[0].body).toMatchObject({
    CompetitionID: 7,
    ReqType: 1,
    Reason: '申述',
    ReqProof: '["https://oss/a?w=1","https://oss/b?w=1"]',
  })
  expect(claimed).toHaveBeenCalledWith(expect.objectContaining({ sportType: 1 }))
  stop()
})
