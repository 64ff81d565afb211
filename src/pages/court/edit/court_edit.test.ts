/*
 * Checks the state behind the court form against a service started locally, whose `world` can be
 * read to see what a save really changed. Each test begins with `open()`, which signs a user in
 * and waits for a seeded court to load. Uploads and single requests are replaced where a test
 * needs them to fail, or to do something at a given moment.
 */
import { startLocalService } from '@test/local_service'
import { loseReplies } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { StadiumDataModel } from '@/models/court/stadium_data_model'
import { toastOverlay } from '@/platform/overlay'
import { Reply } from '@/request/reply'
import { RequestStadium } from '@/request/request_stadium'
import { FileTool } from '@/utils/files/file_tool'
import { CourtEditState, StadiumGalleryModel } from './court_edit_state'

async function open() {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
  const { court } = world.courts.seeded.park
  const state = new CourtEditState({ args: court.id }).mount()
  onTestFinished(() => state.unmount())
  // Leaving the page is only recorded, so a test can tell whether a save would have closed the
  // form.
  const close = vi.spyOn(state, 'close').mockImplementation(() => {})
  // The title becomes the court's name once loading is done. Without this wait a test would work
  // on a form that isn't filled yet.
  await expect.poll(() => state.title).toBe(court.name)
  return { state, court, close }
}

test('a photo that cannot be uploaded stops the save and stays; the next save sends it', async () => {
  const { state, court, close } = await open()
  const photos = court.photos.length
  // Only watched, not replaced: the second save has to reach the service for the count of photos
  // to grow.
  const send = vi.spyOn(RequestStadium.prototype, 'updateStadium')
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockResolvedValue(undefined)
  state.gallery.unshift(StadiumGalleryModel.of({ file: '/a.jpg', isLocal: true }))
  await state.onSubmit()
  expect([toastOverlay.value?.message, send.mock.calls.length]).toEqual(['球场图片上传失败', 0])
  // Nothing is added to the gallery again. The photo left there by the first save is uploaded now,
  // hence exactly one more.
  upload.mockResolvedValue('http://localhost/storage/a.jpg')
  await state.onSubmit()
  expect(court.photos).toHaveLength(photos + 1)
  expect(close).toHaveBeenCalledWith(expect.objectContaining({ success: true, stadium: state.court }))
})

test('whoever goes back during the uploads saves nothing', async () => {
  const { state, court } = await open()
  const photos = court.photos.length
  // The page goes away during the first of two uploads, and that upload still succeeds. So it is
  // the unmount, not a failure, that has to prevent the second upload and the save.
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async () => {
    state.unmount()
    return 'http://localhost/storage/a.jpg'
  })
  state.gallery.push(...['/a.jpg', '/b.jpg'].map((file) => StadiumGalleryModel.of({ file, isLocal: true })))
  await state.onSubmit()
  expect([upload.mock.calls.length, court.photos.length]).toEqual([1, photos])
})

test('a field of another size moves to the end of that group, which is made when there is none', async () => {
  const { state, court } = await open()
  const [, eleven, five] = state.groups
  const [field] = five.fields ?? []
  // Builds what the edit sheet would answer: a separate object with the field's data and another
  // size.
  const resized = (fieldScale: number) =>
    Object.assign(StadiumDataModel.fromJson(field.toJson()), { fieldScale })
  // The group holds just this field, so it is left with an empty list.
  state.changeField(five, field, resized(11))
  expect([eleven.fields?.at(-1)?.fieldID, five.fields]).toEqual([field.fieldID, []])
  // No group has size 8 yet, so one has to be made, and it comes last.
  state.changeField(eleven, eleven.fields?.at(-1) as StadiumDataModel, resized(8))
  expect(state.groups.map(({ fieldScale }) => fieldScale)).toEqual([5, 11, 12, 8])
  await state.onSubmit()
  expect(court.fields.find(({ id }) => id === field.fieldID)?.playersPerSide).toBe(8)
})

test('without the court there is no form, and a refused save keeps the page', async () => {
  const { state, close } = await open()
  vi.spyOn(RequestStadium.prototype, 'updateStadium').mockResolvedValue(new Reply({ code: 500 }))
  await state.onSubmit()
  expect([toastOverlay.value?.message, close.mock.calls.length]).toEqual(['添加球场失败', 0])
  // A reload without an answer has to end as failed even though the court was loaded before.
  vi.spyOn(RequestStadium.prototype, 'stadiumInfo').mockResolvedValue(undefined)
  await state.loader?.reload()
  expect(state.loader?.phase).toBe('failed')
})

test('a new court whose answer was lost closes the form once the user has it', async () => {
  const { state, close } = await open()
  // Taking the id away turns the loaded court into a new one, already filled in.
  Object.assign(state.court, { stadiumID: undefined, name: '新球场' })
  loseReplies('SportStadiumAdd')
  await state.onSubmit()
  expect([close.mock.calls.length, toastOverlay.value?.message]).toEqual([1, undefined])
})
