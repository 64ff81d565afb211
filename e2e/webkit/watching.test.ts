/*
 * Runs watching and browsing in WebKit: the first start, live matches, chat, competitions, Back
 * and lost files. Tests that need a live match start their own through `startMatch` and find its
 * row by id, so other matches do not disturb them. The preview server has a plugin that drops
 * requests according to the shared `outage`, so a test that sets a pattern there has to put
 * `NOTHING` back.
 */
import { setTimeout } from 'node:timers/promises'
import type { Plugin } from 'vite'
import { expect, test } from 'vitest'
import { useWebKit } from '../support/webkit'

interface Match {
  matchID: number
  date: string
  homeTeamName: string
  homeScoreAll: number
}

/**
 * Matches only an empty string, and a requested address has at least a slash, so nothing is
 * dropped while this is set.
 */
const NOTHING = /^$/
/** What doesn't get through, and how often it was asked for. */
const outage = { files: NOTHING, count: 0 }
const loseFiles: Plugin = {
  name: 'lose-files',
  // Vite calls this hook before it adds its own middlewares, so a request can be dropped before
  // any file is served.
  configurePreviewServer({ middlewares }) {
    middlewares.use(({ url = '' }, response, next) => {
      if (!outage.files.test(url)) return next()
      outage.count++
      // Closes the connection without a status, which the browser sees as a network failure and
      // not as an error page.
      response.destroy()
    })
  },
}
const app = useWebKit([loseFiles])

/**
 * Returns the match as it stands five seconds after the start, not as it was when created.
 */
const startMatch = async (sportType = 0) => {
  const { matchID } = await app.control<Match>('startMatch', { sportType })
  return app.control<Match>('advance', { matchID, seconds: 5 })
}
const rowOf = ({ matchID }: Match) => `[data-match="${matchID}"]`

test('a first run ends on the home tab, which shows its rows', async () => {
  const phone = await app.open('/', { firstRun: true })
  await phone.tap('我已认真阅读各项条款')
  await phone.tap('同意')
  await phone.tap('第5页')
  await phone.tap('开启Korvel之旅>>')
  await phone.tap(/^篮球/)
  await phone.tap('保存')
  await phone.sees('热门比赛')
  await phone.sees('钱塘业余篮球联赛')
  await phone.shot('webkit-start')
})

test('the match tab opens on the matches that are being played today', async () => {
  const live = await startMatch()
  const phone = await app.open('/')
  await phone.tap('比赛', 'nav')
  await phone.sees(live.homeTeamName, rowOf(live))
  await phone.sees(new RegExp(`^${live.date.slice(0, 10)}`), 'h2')
  await phone.shot('webkit-matches')
})

test('a goal changes the row of a live match, whose stream plays', async () => {
  const live = await startMatch()
  const phone = await app.open('match')
  // Seeing 0 first makes sure that the 1 below comes from the goal and was not there when the page
  // opened.
  await phone.sees('0', `${rowOf(live)} [data-score=home]`)
  await app.control('score', { matchID: live.matchID })
  await phone.sees('1', `${rowOf(live)} [data-score=home]`)
  await phone.tap(live.homeTeamName, rowOf(live))
  const frames = () =>
    phone.run(() => document.querySelector('video')?.getVideoPlaybackQuality().totalVideoFrames ?? 0)
  // A count above 10 shows that pictures are being decoded. Before there is a video element the
  // count is 0, so polling can begin at once.
  await expect.poll(frames).toBeGreaterThan(10)
  await phone.shot('webkit-video')
})

test('a line of chat is sent, and appears among the others', async () => {
  const phone = await app.open('matchDetails')
  // On a busy machine it may already lie under the card, which comes once the stream plays.
  const texts = () => phone.run(() => document.body.textContent.replaceAll('\u200b', ''))
  await expect.poll(texts).toContain('欢迎追风的阿杰')
  const card = '给你支持的球队点赞吧~'
  await phone.sees(card)
  const tapBeside = async () => {
    await phone.drag([180, 60])
    return phone.find(card)
  }
  // Each poll touches beside the card again and then looks for it, so a touch that came too early
  // does no harm.
  await expect.poll(tapBeside).toBeFalsy()
  await phone.tap('我也来说几句~')
  await phone.type('这一节稳了\uE007')
  await phone.sees(/这一节稳了/, '[role=log]')
  await phone.shot('webkit-chat')
})

test('the tabs of a competition, and its table', async () => {
  const phone = await app.open('competitionDetails:banner')
  await phone.sees('冠军')
  await phone.tap('球队', '[role=tab]')
  await phone.sees('钱塘潮', 'h3')
  await phone.tap('榜单', '[role=tab]')
  await phone.sees('场次')
  await phone.sees(/青禾联.*4$/, 'tr, [role=row]')
  await phone.shot('webkit-competition')
})

test("the browser's Back and the app's lead out of a sheet and through pages", async () => {
  const live = await startMatch()
  const phone = await app.open('/')
  await phone.tap('比赛', 'nav')
  await phone.sees(live.homeTeamName, rowOf(live))
  // Remembered so that the end of the test can check that the list is back at the same scroll
  // position.
  const place = await phone.find(live.homeTeamName, rowOf(live))
  const openCompetition = () => phone.tap(/^杭州城市足球超级联赛/, rowOf(live))
  // Safari's Back button passes over whatever a page adds to the history later than this after a touch.
  for (const reading of [10_500, 0]) {
    await openCompetition()
    await phone.sees('分享赛事')
    // This is the promise version from Node, so it can be awaited. The first round stays 10.5
    // seconds on the page and the second goes back at once.
    await setTimeout(reading)
    await phone.back()
    await phone.sees(live.homeTeamName, rowOf(live))
  }
  await openCompetition()
  await phone.tap('分享赛事')
  await phone.sees('复制链接')
  // Closes only the sheet: the tabs of the competition are used right after it.
  await phone.back()
  await phone.tap('球队', '[role=tab]')
  await phone.tap(live.homeTeamName, 'h3')
  await phone.sees('球队球员')
  await phone.tap('返回')
  await phone.sees('搜索球队...')
  await phone.back()
  await expect.poll(() => phone.find(live.homeTeamName, rowOf(live))).toEqual(place)
})

test('a match and its tabs open once the network is back, though their code was asked for without one', async () => {
  // Its page has no video, and so no card that covers the tabs.
  const badminton = await startMatch(2)
  outage.files = /mat_details_body.*js/
  const phone = await app.open('/')
  // The start page asks for this file ahead of need. The test goes on only once such a request has
  // been lost, since otherwise the later opening would prove nothing.
  await expect.poll(() => outage.count).toBeGreaterThan(0)
  await phone.tap('比赛', 'nav')
  await phone.sees(badminton.homeTeamName, rowOf(badminton))
  outage.files = NOTHING
  await phone.tap(badminton.homeTeamName, rowOf(badminton))
  await phone.sees('阵容', '[role=tab]')

  // Now every request fails, but only after the match page itself has opened, so it is the tab's
  // code that is missing.
  outage.files = /./
  await phone.tap('阵容', '[role=tab]')
  await phone.sees('点击刷新')
  outage.files = NOTHING
  await phone.tap('点击刷新')
  await phone.sees('首发阵容')
  await phone.shot('webkit-lost-code')
})
