/*
 * Checks the video path of openContent from the tapped comment to the short video screen, with
 * faked screens and replies.
 */
import { fakeScreens } from '@test/fake_screens'
import { answer, ok } from '@test/replies'
import { expect, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { CommentDetails } from '@/models/content/comment_models'
import { ViewState } from '@/platform/view_state'
import { openContent } from './content_message'

test('a video that was commented on is opened once its playback has been asked for', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const screens = fakeScreens('/index', '/comment')
  const video = { contentId: '7', mediaList: [{ videoUrl: 'http://a/1.mp4' }] }
  // The replies are listed in the order of the requests: the content lookup first, then the
  // video's playback.
  const sent = answer(ok({ list: [{ displayDatas: [video] }] }), ok())
  const page = new (class extends ViewState {})({}).mount()
  // Block type 4 marks a video; without it the details page would open instead.
  await openContent(page, CommentDetails.fromJson({ contentId: '7', contentDatas: [{ type: 4 }] }))
  // The player is started without being awaited, so its screen may come after openContent has
  // ended, and the names are polled.
  await expect.poll(screens.names).toEqual(['/index', '/comment', '/shortVideo'])
  expect(sent.slice(0, 2).map(({ path }) => path)).toEqual(['ContentListByIds', 'VideoUrl'])
  expect(screens.topArguments()).toMatchObject([{ contentID: '7', mediaList: video.mediaList }])
})
