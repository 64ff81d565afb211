/*
 * Checks, without rendering, what the replay page's state reports when a video is shared and how
 * it leaves the full-screen player.
 */
import { expect, test, vi } from 'vitest'
import { DisDataModel } from '@/models/content/dis_data_model'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { CollectReplayViewState } from './collect_replay_state'

const video = (contentID: string) =>
  DisDataModel.fromJson({ contentId: contentID, mediaList: [{ contentId: contentID }] })

// Opened with 'a', then switched to 'b': a team's visit counts for 'b', an organisation's still
// for 'a'. The shared link names 'b' in both cases.
test.each([
  [{ isTeam: true }, { st: 0, tid: 5, vid: 'b', playid: 'b' }],
  [{ isOrganization: true }, { st: 0, compid: 5, vid: 'a', playid: 'a' }],
])('a visit of the page with %o, once another video was chosen', (owner, visitMap) => {
  const share = vi.spyOn(G, 'showShareMenu').mockResolvedValue(undefined)
  const args = CollectReplayData.of({ ...owner, id: 5, sportType: 0, item: video('a') })
  const state = new CollectReplayViewState({ args })
  // Set directly, so that nothing has to be played first.
  state.currentItem = video('b')
  state.shareMenu(true, '')
  expect(share.mock.lastCall?.[0]).toMatchObject({ visitMap, url: expect.stringMatching(/contentid=b$/) })
})

test('a page that opens over the full-screen player is seen in portrait', () => {
  const state = new CollectReplayViewState({ args: new CollectReplayData() })
  state.playerView.changeOrientation(true)
  expect(state.uiState.isLandscape).toBe(true)
  state.didPushNext()
  expect(state.uiState.isLandscape).toBe(false)
})
