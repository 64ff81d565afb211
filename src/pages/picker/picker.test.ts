/*
 * Checks two guards against overlapping actions: a page that is opened by a double tap must appear
 * once, and the selection must stand still while it is being finished. The first runs on a faked
 * Android host with routes that have no content, the second on a mounted state without a page.
 */
import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { openScanner } from '@/pages/scanner/open_scanner'
import { openAlbum } from '@/pages/short_video/open_album'
import { Route, rootNavigator } from '@/platform/navigator'
import { ImgPickerModel } from '@/routes/entity/picker_routers'
import { G } from '@/utils/g'
import { AlbumManager } from '@/utils/media/album_manager'
import { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { ImgPickState } from './img_pick_state'
import { ImgPick } from './img_pick_view'

test.each([
  ['/kvlImagePicker', () => ImgPick.pickImage(true)],
  ['/kvlImagePickerTakePhoto', () => new ImgPickState({ args: new ImgPickerModel() }).takePhoto()],
  ['/selectShortVideo', () => openAlbum()],
  ['/qrCodeScanView', openScanner],
])('a double tap opens %s once, but another page above it may open one of its own', async (name, open) => {
  const permissionStatus = ({ name }: { name: string }) => (name === 'library' ? 'limited' : 'granted')
  fakeHost('android', { permissionStatus })
  rootNavigator.onGenerateRoute = (name) => new Route(null, { name })
  void open()
  void open()
  await vi.waitUntil(() => rootNavigator.top?.name === name)
  // Gives a wrongly admitted second call the time to push its route before the count.
  await G.sleep(10)
  const opened = () => rootNavigator.routes.filter((route) => route.name === name).length
  expect(opened()).toBe(1)
  // The page opened first is now on top, so this call comes from a new place and must be let
  // through.
  void open()
  await vi.waitUntil(() => opened() === 2)
})

test('no photo is chosen while the others are fetched for the form, which would go without it', () => {
  // A promise that never settles keeps finish running for the rest of the test.
  vi.spyOn(AlbumManager, 'loadFile').mockReturnValue(new Promise(() => {}))
  const state = new ImgPickState({ args: ImgPickerModel.of({ maxCount: 9 }) }).mount()
  const [first, second] = ['a', 'b'].map((name) => ImgPickerModel.of({ media: CusMideaInfo.of({ name }) }))
  state.toggle(first)
  void state.finish()
  state.toggle(second)
  // With nine places and an equally selectable picture, only the running finish can have kept the
  // second one out.
  expect(state.selectedItems).toEqual([first])
})
