/*
 * Checks the error text that reaches the user when cutting fails on a video whose media info is
 * empty.
 */
import { expect, test, vi } from 'vitest'
import { CusMidea } from '@/models/content/media_models'
import { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { VideoTool } from '@/utils/media/video_tool'
import { cutAndEncode } from './process_video'

test('the user is told which step has failed, also when a video could not even be read', async () => {
  vi.spyOn(VideoTool, 'getMediaInfp').mockResolvedValue(CusMidea.of({ rotate: '0' }))
  // A clip of 5 out of 9 takes the cutting branch instead of the plain copy.
  const args = ShortVideoPageRouter.of({ path: '/tmp/lost.mp4', clipLength: 5, duration: 9 })
  const cutting = cutAndEncode(args, { onCut: () => {}, onTransform: () => {} })
  // The pattern is anchored at both ends, so the longer message about a missing output file would
  // not pass.
  await expect(cutting).rejects.toThrow(/^视频裁剪失败$/)
})
