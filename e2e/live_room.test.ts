/*
 * Follows viewers through live rooms: normal ones, ones tied to a match, ones yet to start, paid
 * ones and replays. The tests enter from the 活动 tab, except the last, which opens a room directly,
 * and they judge playback by the video elements themselves. Sending chat depends on having joined
 * the room, so tests wait for a fresh join before they write. Failures are switched on for one
 * endpoint and lifted again by the function returned, which lets a test see both the refusal and
 * the recovery. Start times are moved through the app's control while a page is open.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { hide } from './support/background'
import { fail, refuse, rewrite } from './support/endpoints'
import { region } from './support/finders'
import { giveGift } from './support/gifts'
import { toast } from './support/toasts'

const app = useApp()

/**
 * Takes the last match in the document, since the same name can occur more than once and
 * Playwright refuses to act on several. `exact` has no effect on a regular expression.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last()
const log = (page: Page) => page.getByRole('log', { name: '聊天' }).last()

/** What is playing: a stream has no end. */
const plays = (page: Page, ...kinds: ('stream' | 'replay')[]) =>
  expect
    .poll(() =>
      page
        .locator('video')
        .evaluateAll((all: HTMLVideoElement[]) =>
          all
            .filter((video) => !video.paused && video.readyState > 2)
            .map((video) => (video.src.includes('/media/replay/') ? 'replay' : 'stream')),
        ),
    )
    .toEqual(kinds)

/** A join follows its history by seconds, so one without is still that of the page before. */
async function joined(page: Page): Promise<void> {
  // Set by the first history request, after which a join counts. With join, history, join, the
  // first is passed over and the second ends the wait. Start this together with the tap or step
  // back that enters the room, or the responses may have gone by.
  let hasHistory = false
  const isJoin = (url: string) => {
    hasHistory ||= url.includes('ChatMsgList')
    return hasHistory && url.includes('JoinChatRoom')
  }
  await page.waitForResponse((response) => isJoin(response.url()))
}

async function openActivities(user: string): Promise<Page> {
  const page = await app.screen('match', { user })
  await tab(page, '活动').tap()
  return page
}

/**
 * Sends without checking the outcome, so that a caller can look for either the message or a
 * refusal.
 */
async function say(page: Page, text: string): Promise<void> {
  await button(page, '聊一聊').tap()
  await page.getByRole('textbox').fill(text)
  await button(page, '发送').tap()
}

test('a live room: watch, like, follow, chat, give, turn, float and come back', async () => {
  const page = await openActivities('1002')
  await Promise.all([joined(page), button(page, '周末赛事前瞻').tap()])
  await plays(page, 'stream')

  await button(page, '点赞').tap()
  await page.getByText('1本场点赞').waitFor()
  await button(page, '关注').tap()
  await button(page, '已关注').waitFor()

  const mend = await refuse(page, 'SendChatMsg', '发言太快了')
  await say(page, '主播晚上好')
  await toast(page, '发言太快了')
  await shot(page, 'room-input')
  await mend()
  // The refused text is still in the input, so sending again is enough and nothing is typed twice.
  await button(page, '发送').tap()
  await log(page).getByText('主播晚上好').waitFor()

  await button(page, '礼物').tap()
  await giveGift(page)
  await page.getByRole('list', { name: '礼物横幅' }).getByText('老周说球').waitFor()
  await shot(page, 'room-live')

  // One tap on the player takes the chat away and the next brings it back, before the turn to
  // landscape.
  await region(page, '播放器').tap()
  await log(page).waitFor({ state: 'detached' })
  await region(page, '播放器').tap()
  await button(page, '切换横竖屏').tap()
  await button(page, '原画').waitFor()
  await shot(page, 'room-landscape')
  await page.goBack()

  await button(page, '小窗播放').tap()
  await button(page, '允许').tap()
  await region(page, '播放器').waitFor({ state: 'detached' })
  await region(page, '小窗').getByRole('button', { name: '全屏' }).click()
  await region(page, '小窗').waitFor({ state: 'detached' })
  // The room that comes back from the small window still knows that the viewer follows the
  // streamer.
  await button(page, '已关注').waitFor()
  await plays(page, 'stream')

  // The room is closed right after the tap, so this checks that a like is still sent when the
  // viewer leaves at once. The wait has to begin before the tap.
  const liked = page.waitForRequest(/LikeChatRoom/)
  await button(page, '点赞').tap()
  await button(page, '关闭').tap()
  await liked
})

test('a stream that does not start can be tried again, whatever the user was told and answered', async () => {
  const page = await openActivities('1002')
  // The stream's source fails outright at first. Later it answers with a refusal, which brings up
  // a dialog with a choice.
  const mend = await fail(page, 'LiveSource')
  await button(page, '周末赛事前瞻').tap()
  await button(page, '重试').waitFor()
  await shot(page, 'room-lost-stream')
  await mend()
  const accept = await refuse(page, 'LiveSource', '直播流忙')
  await button(page, '重试').tap()
  // Declining the dialog must leave 重试 usable, and the next tap starts the round of three
  // confirmed retries.
  await button(page, '取消').tap()
  await button(page, '重试').tap()
  for (let retry = 0; retry < 3; retry++) {
    // Leaves out dialogs that are inert, so that a round does not answer one that is already on
    // its way out.
    const dialog = page.locator('[data-animated]:not([inert])').filter({ hasText: '是否重试？' })
    await dialog.waitFor()
    await dialog.getByRole('button', { name: '确定' }).tap()
  }
  await toast(page, '重试3次失败，请观看其它直播')
  await accept()
  await button(page, '重试').tap()
  await plays(page, 'stream')
})

/** The stream of a match. */
async function openMatchRoom(page: Page): Promise<void> {
  // Picks a room whose label has a colon followed by two sides around VS, which marks it as one
  // with a match.
  const room = page.getByRole('button', { name: /：.+ VS / }).first()
  await Promise.all([joined(page), room.tap()])
  await plays(page, 'stream')
}

test('a room with a match: its data, and the other mode and back', async () => {
  const page = await openActivities('1001')
  // Otherwise the match page asks which side the viewer is on.
  await rewrite(page, 'MatchUserInfo', (reply) => Object.assign(reply, { data: { hasGiftGiving: true } }))
  await openMatchRoom(page)
  await say(page, '两边都看得见')
  await log(page).getByText('两边都看得见').waitFor()
  await shot(page, 'room-match')

  await button(page, '数据').tap()
  await region(page, '比赛数据').getByRole('tab', { name: '阵容' }).tap()
  await shot(page, 'room-data')
  await page.goBack()

  await button(page, '切换模式').tap()
  await shot(page, 'room-modes')
  await button(page, '比赛详情模式').tap()
  await tab(page, '赛况').waitFor()
  // The message written in the room has to show in the match page's chat as well, and again after
  // the way back.
  await log(page).getByText('两边都看得见').waitFor()
  await plays(page, 'stream')
  await button(page, '切换观看样式').tap()
  await button(page, '直播间模式').tap()
  await button(page, '聊一聊').waitFor()
  await log(page).getByText('两边都看得见').waitFor()
})

test("a room's streamer: matches, fans, programmes, posts, and a replay, from which the stream comes back", async () => {
  const page = await openActivities('1001')
  await openMatchRoom(page)
  await button(page, '主播').tap()
  const streamer = region(page, '主播主页')
  await streamer.locator('[data-match]').first().waitFor()
  await shot(page, 'streamer-matches')
  await button(page, /^粉丝/).tap()
  await region(page, '粉丝').getByText('追风的阿杰').waitFor()
  await shot(page, 'streamer-fans')
  await page.goBack()
  await tab(page, '节目单').tap()
  await streamer.getByRole('timer').first().waitFor()
  await shot(page, 'streamer-programmes')
  await tab(page, '公众号').tap()
  await streamer.getByAltText('公众号二维码').waitFor()
  await shot(page, 'streamer-account')
  await tab(page, '动态').tap()
  await streamer.getByRole('tabpanel').getByText('老周说球').first().waitFor()
  await shot(page, 'streamer-posts')
  await tab(page, '回放').tap()
  // The replay has a chat of its own to join, so its join is awaited along with the tap.
  await Promise.all([joined(page), streamer.getByRole('button', { name: / VS / }).first().tap()])
  await plays(page, 'replay')
  await page.getByText('播放中').waitFor()
  await shot(page, 'streamer-replay')

  // Going back joins the stream's room again. A message sent before that could run into the change
  // of rooms.
  await Promise.all([joined(page), page.goBack()])
  await plays(page, 'stream')
  await say(page, '我又回来了')
  await log(page).getByText('我又回来了').waitFor()
})

test('an activity about to start: programme and ranking, then the stream; shielding its chat and itself', async () => {
  // Two minutes leave time to look at the countdown pages before the start is moved to now.
  await app.control('activityStartsIn', { seconds: 120 })
  const page = await openActivities('1001')
  // Used three times: from the list of activities, from the streamer's programme, and at the end,
  // when the shielded room must turn the viewer away.
  const enter = () => button(page, /赛前一分钟/).tap()
  await enter()
  await page.getByText('距离直播还有').waitFor()
  await shot(page, 'room-countdown')
  await button(page, '主播').tap()
  await tab(page, '节目单').tap()
  await enter()
  await tab(page, '节目介绍').waitFor()
  await shot(page, 'activity-countdown')
  await tab(page, '节目介绍').tap()
  // An empty `sandbox` attribute applies every restriction, scripts included, so the programme
  // text is shown as plain markup.
  await page.frameLocator('iframe[sandbox=""]').getByText('现场抽奖').waitFor()
  await shot(page, 'activity-programme')
  await tab(page, '分享榜').tap()
  await page.getByText('孙九').waitFor()
  await shot(page, 'activity-ranking')

  const choose = async (entry: string) => {
    // The player's bar may have hidden itself.
    await page.locator('[aria-label=更多]').last().dispatchEvent('click')
    await button(page, entry).tap()
  }
  await choose('屏蔽聊天室')
  await toast(page, '聊天室屏蔽成功')
  // The entry's label changes with the state, so finding 已屏蔽聊天室 also shows that the shielding took
  // hold.
  await choose('已屏蔽聊天室')
  await toast(page, '聊天室解除屏蔽成功')

  await app.control('activityStartsIn', { seconds: 0 })
  await hide(page, false)
  await plays(page, 'stream')
  await tab(page, '聊天室').tap()
  await shot(page, 'activity-started')

  await choose('举报')
  await button(page, /^不感兴趣/).tap()
  await toast(page, '直播间屏蔽成功')
  await tab(page, '节目介绍').waitFor({ state: 'detached' })
  await enter()
  await toast(page, '您已经屏蔽此直播间')
})

test('on a phone whose clock is fast: a moved start is counted down to, and a late streamer awaited', async () => {
  await app.control('activityStartsIn', { seconds: 3600 })
  const page = await app.phone({ user: '1001' })
  // The phone's clock runs two hours ahead. By that clock a start one hour away is already an hour
  // past, so the countdown is right only if it does not rely on the phone's time alone.
  await page.clock.install({ time: Date.now() + 2 * 3_600_000 })
  await openStop(page, 'match')
  await tab(page, '活动').tap()
  await button(page, /赛前一分钟/).tap()
  const countdown = page.getByRole('timer')
  // Of 3600 seconds a little has passed by the time the page is read, which leaves 59 full
  // minutes.
  await countdown.getByText('0天0时59分').waitFor()

  // The start moves to 15 seconds from now, hence 00分, while the streamer is late. After the
  // countdown the page has to wait and not play.
  await app.control('activityStartsIn', { seconds: 15, late: 3600 })
  await hide(page, false)
  await countdown.getByText('0天0时00分').waitFor()
  const awaited = page.getByText('等待主播开播')
  await awaited.waitFor()
  await shot(page, 'activity-awaited')
  await app.control('activityStartsIn', { seconds: 0 })
  // No leap once it has begun: it would end the requests that start the stream.
  const hasBegun = async () => {
    const asked = page.waitForResponse(/LiveRoomDetail/)
    await page.clock.fastForward(60_000)
    const { data } = await (await asked).json()
    return data.isOnline
  }
  await expect.poll(hasBegun).toBe(true)
  await plays(page, 'stream')
  expect(await awaited.count()).toBe(0)
})

test('a paid room: the preview ends, and a ticket opens the stream', async () => {
  const page = await openActivities('1002')
  await button(page, /大师赛：/).tap()
  await button(page, '免费试看').waitFor()
  await shot(page, 'room-paywall')
  await button(page, '免费试看').tap()
  await plays(page, 'stream')
  await button(page, '已试看').waitFor()
  // The preview has run down to 00:00, and this button now leads to the purchase.
  await button(page, /试看00:00/).tap()
  await button(page, '立即购买').tap()
  await button(page, '确定').tap()
  await plays(page, 'stream')
  // Once the ticket is bought, no button may speak of payment while the stream plays.
  expect(await button(page, /付费/).count()).toBe(0)
})

test("the link and the report name the room, the chat's report its match's chat", async () => {
  const { rooms } = await app.control<{ rooms: Record<string, string> }>('showcase')
  const page = await app.screen('liveStreamingRoomDetail', { user: '1002' })
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await button(page, '分享').tap()
  await button(page, '复制链接').tap()
  await toast(page, '复制链接成功')
  const link = await page.evaluate(() => navigator.clipboard.readText())
  // The link carries its target in encoded form, so it is decoded before the room's number is
  // looked for.
  expect(decodeURIComponent(link)).toContain(`roomID=${rooms.football}`)

  await page.getByRole('button', { name: '举报', exact: true }).first().tap()
  await button(page, /^举报.+等$/).tap()
  // The first report is refused and the second goes through from the same menu. The list at the
  // end must hold two entries in all, so a stored copy of the refused one would fail the test.
  const mend = await refuse(page, 'Report', '')
  await button(page, '无端谩骂').tap()
  await toast(page, '举报失败')
  await mend()
  await button(page, '无端谩骂').tap()
  await toast(page, '举报成功')
  await page.getByText('更多功能').waitFor({ state: 'detached' })

  await button(page, '分享').tap()
  await button(page, '举报聊天室').tap()
  await page.getByText('广告推销').tap()
  await button(page, '提交').tap()
  // `toMatchObject` compares the length and order of the array but lets entries have further
  // fields. The chat's report carries the room's number with a 0 appended, so room 12 would give
  // 120, while the room's own report has the number unchanged.
  await expect
    .poll(() => app.control('reports'))
    .toMatchObject([
      { reportType: 5, reasonType: 3, liveRoomId: rooms.football },
      { reportType: 7, reasonType: 1, liveRoomId: `${Number.parseInt(rooms.football, 10)}0` },
    ])
})
