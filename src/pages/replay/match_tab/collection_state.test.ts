/*
 * Drives the state of the match's video tab with queued server replies and checks grouping,
 * choices, failed reloads and ratings. `open` mounts a tab and waits for its first load, and the
 * tests then call the state's methods as the page would. Messages to the page are collected in a
 * list, while flags are read from the match model itself.
 */
import { answer, ok } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { UserDataModel } from '@/models/account/user_data_model'
import { LiveAuthorRatesModel } from '@/models/live/li_source_model'
import type { MatDetailVideoListModel } from '@/models/match/mat_detail_collect_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestMatchDetails } from '@/request/request_match_details'
import { MatDetailCollectionViewState } from './collection_state'
import { playerLabel } from './video_groups'

afterEach(() => vi.restoreAllMocks())

const section = (videos: Json) => ok({ modeData: [{ videos }] })
/**
 * The shirt number holds a space on purpose: its label must still read '#10'.
 */
const clip = (id: string, subName: string, teamID?: number, reletedPlayerID?: number) => ({
  ...{ id, subName, teamID, reletedPlayerID },
  ...{ shirtNo: '1 0', reletedPlayerName: `Li${reletedPlayerID}` },
})
/**
 * 'd' has neither a team nor a tag name, and 'e' has no player.
 */
const CLIPS = [
  clip('a', '黄牌', 1, 7),
  clip('b', '进球', 1, 8),
  clip('c', '进球', 1, 8),
  clip('d', ''),
  clip('e', '进球', 2),
]

async function open(...replies: Json[]) {
  answer(...replies)
  const played: MatDetailVideoListModel[] = []
  const matchModel = MatDetailModel.of({ matchID: 5, sportType: 0, homeTeamID: 1, awayTeamID: 2 })
  const onPlayList = (list: MatDetailVideoListModel) => played.push(list)
  // The empty list of ratings counts as given, so the tab doesn't ask for its own.
  const tab = new MatDetailCollectionViewState({ matchModel, authorRates: [], onPlayList }).mount()
  await vi.waitUntil(() => tab.loader.phase !== 'loading')
  return { tab, matchModel, played }
}

test('replays are named, highlights grouped by size, and a named paid replay counts as paid', async () => {
  const playBacks = [{ id: '1' }, { id: '2', subName: '上半场', paid: true }, { id: '3', subName: '' }]
  const { tab, matchModel } = await open(section({ playBacks, collectVideos: CLIPS }))
  // Only nameless replays are numbered, and among themselves: the third replay becomes number 2.
  expect(tab.fullReplays.map((replay) => replay.subName)).toEqual(['全场\n回放-1', '上半场', '全场\n回放-2'])
  // Home has two goals, so that tag leads. 'd' belongs to no team, appears on both sides and is
  // filed under '精选'. Tags of equal size keep the order in which their clips came.
  expect(tab.sides.map(({ tags }) => tags.map(({ tag }) => tag))).toEqual([
    ['进球', '黄牌', '精选'],
    ['精选', '进球'],
  ])
  expect(tab.sides.map(({ players }) => players.map(playerLabel))).toEqual([['#10 Li8', '#10 Li7'], []])
  expect([tab.isBought, matchModel.videoPurchased, matchModel.clipAvailable]).toEqual([false, false, true])
})

test('each side keeps its tabs, and a choice tells the page where the video is listed', async () => {
  const { tab, played } = await open(section({ collectVideos: CLIPS }), ok([{ authorName: '无名' }]))
  tab.selectTab('tags', 2)
  tab.selectTeam(1)
  expect(tab.tabIndex('tags')).toBe(0)
  tab.selectTeam(0)
  expect(tab.tabIndex('tags')).toBe(2)

  // The second home player is Li7, whose only clip is the booking 'a'.
  const [booking] = tab.sides[0].players[1].videos
  tab.playHighlight(booking, 'players')
  tab.playing.updateActiveID('a')
  tab.playHighlight(booking, 'players')
  // One entry for two calls, as the second finds 'a' already active. Title tab 1 is home, and
  // featured tab 1 is '黄牌', the tag that holds 'a', although tab 2 was selected.
  expect(played).toMatchObject([{ video: { id: 'a' }, hScreenTitleTab: 1, currentFeaturedTab: 1 }])
  await vi.waitUntil(() => tab.anchor?.authorName === '无名')
  // The section carries no match, which a download needs.
  await tab.download(booking)
  expect(toastOverlay.value?.message).toBe('下载失败')

  // Clips 'a' and 'b' leave two tags, so the remembered tab 2 is out of range and reads as 0.
  answer(section({ collectVideos: CLIPS.slice(0, 2) }))
  await tab.loader.refresh()
  expect([tab.sides[0].tags.length, tab.tabIndex('tags')]).toEqual([2, 0])
})

test('no data is empty, a section without videos is a failure, and later neither costs what is shown', async () => {
  const bad = [ok(), ok({ modeData: [{}] })]
  expect([(await open(bad[0])).tab.loader.phase, (await open(bad[1])).tab.loader.phase]).toEqual([
    'empty',
    'failed',
  ])
  const { tab } = await open(section({ playBacks: [{ id: '1' }] }))
  for (const reply of bad) {
    answer(reply)
    await tab.loader.refresh()
    // One replay without a price: it is named without a number, and the videos count as bought.
    expect([tab.fullReplays[0].subName, tab.isBought]).toEqual(['全场\n回放', true])
  }
})

test('the ratings of the streamers are those of whoever is signed in', async () => {
  const request = vi.spyOn(RequestMatchDetails.prototype, 'getMyLiveAuthorRates')
  request.mockImplementation(async () => [LiveAuthorRatesModel.of({ sourceID: 's', grade: 6 })])
  answer()
  const tab = new MatDetailCollectionViewState({ matchModel: MatDetailModel.of({ matchID: 5 }) }).mount()
  for (const [user, grades] of [
    [UserDataModel.of({ id: '9' }), [6]],
    [undefined, []],
  ] as const) {
    Provider.of(UserModelNoti).user = user
    await vi.waitFor(() => expect(tab.authorRates.map(({ grade }) => grade)).toEqual(grades))
  }
  // Only the sign-in sends a request. Signing out empties the list without one.
  expect(request).toHaveBeenCalledTimes(1)
})
