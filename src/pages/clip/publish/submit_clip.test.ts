/*
 * Runs `submitClip` with its media, upload and request calls replaced by spies that succeed. One
 * test leaves the page during a given step and counts which later steps still happen. The other
 * loses the answer of one target and checks what is told, asked and sent on the next attempts.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { CusMidea } from '@/models/content/media_models'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { files } from '@/platform/files'
import { toastOverlay } from '@/platform/overlay'
import { UnsureError } from '@/platform/readable_error'
import { Reply } from '@/request/reply'
import { RequestMatch } from '@/request/request_match'
import { RequestMinePublish } from '@/request/request_mine_publish'
import { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { TXVodToUpload } from '@/utils/media/tx_vod_to_upload'
import { VideoTool } from '@/utils/media/video_tool'
import { AudioSelectDataModel } from './audio_select_state'
import { type ClipForm, submitClip } from './submit_clip'

const args = VideoEditPageRouter.of({
  match: MatDetailModel.of({ matchID: 7, sportType: 0 }),
  startSecond: 10,
})
const form = (targets: Partial<ClipForm>): ClipForm => ({
  title: '中场吊射',
  toMatch: true,
  toFansCircle: true,
  eventTags: [{ name: '助攻', isCheck: true, isCustom: false }],
  playerTags: [],
  audioSelect: new AudioSelectDataModel(),
  ...targets,
})

const published = new Reply({ code: 200 })
const video = { videoID: '1', videoURL: 'https://vod/1.mp4' }

/** Everything succeeds; what comes between the steps can be put in their places. */
async function setUp() {
  // Cover and clip have to exist as files, because `submitClip` checks for both before it goes on.
  await files.write('/cover.jpg', 'cover')
  const cut = vi.spyOn(VideoTool, 'cutVideoShortOnline').mockImplementation(async (_, __, path) => {
    await files.write(path, 'clip')
    return true
  })
  vi.spyOn(VideoTool, 'generalPic').mockResolvedValue(['/cover.jpg'])
  vi.spyOn(VideoTool, 'getMediaInfp').mockResolvedValue(new CusMidea())
  // Refusing the permission skips the copy to the album.
  vi.spyOn(PermissionTool, 'request').mockResolvedValue(false)
  vi.spyOn(FileTool, 'uploadToOss').mockResolvedValue('https://oss/cover.jpg')
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('')
  // The cover here is only the text 'cover', which could not be decoded as a picture.
  vi.stubGlobal('createImageBitmap', async () => ({ width: 16, height: 9, close() {} }))
  onTestFinished(() => void vi.unstubAllGlobals())
  return {
    cut,
    upload: vi.spyOn(TXVodToUpload, 'uploadVideo').mockResolvedValue(video),
    toCircle: vi.spyOn(RequestMinePublish.prototype, 'publishArticle').mockResolvedValue(published),
    toMatch: vi.spyOn(RequestMinePublish.prototype, 'publishMatchVideo').mockResolvedValue(published),
  }
}

// The numbers are the calls of cut, upload, toCircle and toMatch, in the order in which `setUp`
// returns them.
test.each([
  ['cut', [1, 0, 0, 0]],
  ['upload', [1, 1, 0, 0]],
  ['toCircle', [1, 1, 1, 0]],
] as const)('whoever leaves during the step "%s" stops what comes after it', async (step, calls) => {
  const steps = await setUp()
  const page = { mounted: true }
  // The succeeding behaviour is taken out first, so that the step still completes after the page
  // has been left. What is tested is the leaving, not a failure.
  const work = steps[step].getMockImplementation() as (...args: unknown[]) => Promise<never>
  steps[step].mockImplementation((...args: unknown[]) => {
    page.mounted = false
    return work(...args)
  })
  await submitClip(page, args, form({}))
  expect(Object.values(steps).map(({ mock }) => mock.calls.length)).toEqual(calls)
})

test('of two targets only the one whose answer was lost asks, unless the match has the clip', async () => {
  const { toCircle, toMatch } = await setUp()
  const toast = vi.spyOn(toastOverlay, 'show')
  const ask = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(undefined)
  const videos = vi.spyOn(RequestMatch.prototype, 'getMatchVideo').mockResolvedValue([])
  const page = { mounted: true }
  // An unsure answer, unlike a plain failure, leaves open whether the match got the clip.
  toMatch.mockRejectedValue(new UnsureError('未能确认'))
  for (const _attempt of [1, 2]) expect(await submitClip(page, args, form({}))).toBe(true)
  const told = toast.mock.calls.map(([text]) => text).filter((text) => text.startsWith('发布'))
  // In the first attempt the second toast repeats the first outcome above the new one. In the
  // second attempt the circle succeeds again, while the match is asked about and, with no consent,
  // adds no outcome.
  expect(told).toEqual(['发布到球迷圈成功', '发布到球迷圈成功\n未能确认', '发布到球迷圈成功'])
  // Two attempts give one question, two posts to the circle and a single post to the match.
  expect([ask, toCircle, toMatch].map(({ mock }) => mock.calls.length)).toEqual([1, 2, 1])

  ask.mockResolvedValue(true)
  videos.mockResolvedValue([MatDetailVideoModel.of({ playUrl: video.videoURL })])
  // Posting to the match still rejects here, so the `true` comes from finding the uploaded address
  // among the match's videos.
  expect(await submitClip(page, args, form({ toFansCircle: false }))).toBe(true)
})
