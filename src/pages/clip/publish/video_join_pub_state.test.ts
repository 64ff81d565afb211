import { fakeScreens } from '@test/fake_screens'
import { expect, test, vi } from 'vitest'
import { StretchPreview } from '@/components/video/stretch_preview'
import { rootNavigator } from '@/platform/navigator'
import { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { submitClip } from './submit_clip'
import { VideoJoinPubViewState } from './video_join_pub_state'

vi.mock('@/platform/audio_player')
vi.mock('./submit_clip', () => ({ submitClip: vi.fn() }))

test('the form stays until the clip is published somewhere', async () => {
  const screens = fakeScreens('/matchDetails', '/videoOnlineChoose', '/videoJoinPublish')
  // Keeps the preview from really playing.
  vi.spyOn(StretchPreview.prototype, 'play').mockResolvedValue()
  const page = new VideoJoinPubViewState({ args: new VideoEditPageRouter() }).mount(rootNavigator.top)
  vi.mocked(submitClip).mockResolvedValueOnce(false)
  await page.publish()
  // An answer of `false` leaves all three screens, and with them the form, for another try.
  expect(screens.names()).toHaveLength(3)
  vi.mocked(submitClip).mockResolvedValueOnce(true)
  await page.publish()
  // Success closes the publish page and the page for choosing the stretch beneath it, which leaves
  // the match details.
  expect(screens.names()).toEqual(['/matchDetails'])
})
