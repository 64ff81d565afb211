/*
 * Checks that a like, a follow, a star or a booking given on one screen shows on the others, and
 * that it belongs to the user who gave it. Screens stay in the document while others cover them,
 * so the locators filter by visibility or take the first or last match. `turn` taps a like and
 * returns the state it led to, which the tests then expect elsewhere through `shows`. Where the
 * user changes, `tapWithoutSession` makes a tap without a session, and an account is chosen by its
 * number.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { type PhoneOptions, shot, useApp } from './support/app'
import { back, button, scrollTo } from './support/finders'
import { tapWithoutSession } from './support/sessions'
import { quickTaps } from './support/touch'

/**
 * Kept as a pair so that the pressed state and the count are compared together.
 */
type Likes = [isLiked: boolean, count: number]

const app = useApp()
/**
 * Picks the scroller on top. These lists draw just the rows near the view, so a far card has to be
 * reached with `scrollTo` before it can be used.
 */
const feed = (page: Page) => page.locator('[data-virtuoso-scroller]').filter({ visible: true }).last()
const cardLike = (card: Locator) => card.getByRole('button', { name: /^点赞/ })
const articleLike = (page: Page) => page.getByRole('article').getByRole('button', { name: /^点赞/ }).first()

async function likesOf(like: Locator): Promise<Likes> {
  await like.waitFor()
  const isLiked = (await like.getAttribute('aria-pressed')) === 'true'
  // Strips everything but digits, so a label without a number counts as 0.
  return [isLiked, Number((await like.innerText()).replace(/\D/g, ''))]
}
/**
 * Polls, because the state and the count can change one after the other, and a single reading
 * could fall between them.
 */
const shows = (like: Locator, likes: Likes) => expect.poll(() => likesOf(like)).toEqual(likes)

/** Taps it, and answers what all screens must show then. */
async function turn(like: Locator): Promise<Likes> {
  const [isLiked, count] = await likesOf(like)
  // From [false, 12] it expects [true, 13], and from [true, 13] it expects [false, 12].
  const after: Likes = [!isLiked, count + (isLiked ? -1 : 1)]
  await like.tap()
  await shows(like, after)
  return after
}

async function openNotice(options?: PhoneOptions) {
  const page = await app.screen('contentDetails:notice', options)
  await articleLike(page).waitFor()
  return page
}

test.each([
  ['team', 'sameCityHotTeamListView'],
  ['team of a table', 'competitionTeamRankView'],
  ['player', 'sameCityHotPlayerListView'],
  ['topic', 'huatiListPage'],
])(
  'a %s that is followed on its own page is followed in the list below, and the reverse',
  async (_, list) => {
    const page = await app.screen(list, { user: '1006' })
    // Measured once, before anything is followed: later this row's button no longer reads +关注, and
    // the first such button would be in another row.
    const box = await button(page, '+关注').first().boundingBox()
    if (!box) throw new Error('the list has nothing to follow')
    const openRow = async () => {
      // Taps 60 pixels to the left of the button at half its height, which hits the row and not
      // the button.
      await quickTaps(page, [box.x - 60, box.y + box.height / 2], 1)
      await page.getByRole('tab').first().waitFor()
    }
    // Matches the buttons by 关注 whether followed or not. On the opened page `last` is that page's
    // own button, and back in the list `first` is the row's.
    const follows = page.locator('button[aria-pressed]').filter({ hasText: '关注', visible: true })
    const isFollowed = (follow: Locator, is: boolean) =>
      expect.poll(() => follow.getAttribute('aria-pressed')).toBe(String(is))
    await openRow()
    await follows.last().tap()
    await isFollowed(follows.last(), true)
    await back(page)
    await isFollowed(follows.first(), true)
    // The reverse direction: unfollowed in the list, it must be unfollowed on its own page.
    await follows.first().tap()
    await isFollowed(follows.first(), false)
    await openRow()
    await isFollowed(follows.last(), false)
  },
)

test('a team that is followed at the end of a chain of pages is followed at its start, by that user only', async () => {
  const page = await app.screen('matchDetails:info', { user: '1006' })
  const inSight = { visible: true }
  const teams = page.getByRole('region', { name: '比赛', exact: true }).locator('button:has(b)')
  const follow = page.locator('button[aria-pressed]').filter({ hasText: /^(\+|已)关注$/, visible: true })
  // The label begins with the number, and `parseInt` stops at the first character that isn't a
  // digit.
  const fansOf = async () => parseInt(await button(page, /粉丝$/).filter(inSight).innerText(), 10)
  // Reads the button and the fans together, so that a follow without its fan, or the other way
  // round, doesn't pass.
  const shown = async () => [(await follow.innerText()) === '已关注', await fansOf()]
  const turnTo = async (is: boolean, fans: number) => {
    await follow.tap()
    await expect.poll(shown).toEqual([is, fans])
  }
  await teams.first().tap()
  await follow.waitFor()
  const name = await page.getByRole('heading').filter(inSight).first().innerText()
  const fans = await fansOf()
  // Goes from the team to one of its matches and from there to the same team again, which puts two
  // pages of one team in the chain.
  await page.locator('[data-match]').filter(inSight).first().getByRole('button').first().tap()
  await teams.filter({ hasText: name, ...inSight }).tap()
  await turnTo(true, fans + 1)
  // Two steps back, over the match, lead to the first page of the team, which was covered when the
  // follow happened.
  await back(page)
  await back(page)
  await expect.poll(shown).toEqual([true, fans + 1])

  await tapWithoutSession(app.control, page, follow)
  await button(page, /^13800000004/).tap()
  // The second user doesn't follow the team, yet the first one's follow still counts. From 100
  // fans it goes to 101, then to 102 with the second follow, and back to 101 without it.
  await expect.poll(shown).toEqual([false, fans + 1])
  await turnTo(true, fans + 2)
  await turnTo(false, fans + 1)
})

test('a like shows on the card and in the article, wherever it was given, and counts once', async () => {
  const page = await app.screen('find', { user: '1006' })
  const card = await scrollTo(feed(page), page.getByRole('link', { name: '补时绝杀' }))
  const likes = await turn(cardLike(card))
  await card.getByText('补时绝杀').tap()
  await shows(articleLike(page), likes)
  // The like is taken back in the article, so the card must return to what it showed at first.
  const again = await turn(articleLike(page))
  await back(page)
  await shows(cardLike(card), again)
})

test('who signs in to like a post that they liked before keeps the like', async () => {
  const liker = await openNotice({ user: '1005' })
  const [isLiked, count] = await turn(articleLike(liker))
  expect(isLiked).toBe(true)

  const guest = await openNotice()
  // The guest sees the count with the like in it, but not as their own.
  await shows(articleLike(guest), [false, count])
  await articleLike(guest).tap()
  await button(guest, /^13800000005/).tap()
  // The tap was made as a guest, and the account turns out to have liked the post already. It must
  // neither take the like away nor add one to the count.
  await shows(articleLike(guest), [true, count])
  await shot(guest, 'liked-before')
  await shows(articleLike(await openNotice({ user: '1006' })), [false, count])
})

test("the next user sees none of the last one's likes, and theirs are their own", async () => {
  const page = await app.screen('find', { user: '1006' })
  const like = page.getByRole('region', { name: '复盘打卡' }).getByRole('button', { name: /^点赞/ }).first()
  const [isLiked, count] = await turn(like)
  expect(isLiked).toBe(true)
  await tapWithoutSession(app.control, page, like)
  await button(page, /^13800000004/).tap()
  // The first user's like remains in the count. If that is 6, the second user sees 6 unpressed,
  // then 7 pressed, then 6 again.
  await shows(like, [false, count])
  expect(await turn(like)).toEqual([true, count + 1])
  expect(await turn(like)).toEqual([false, count])
})

test('a short video is liked on its card too, and its author, followed on their page, is followed there', async () => {
  const page = await app.screen('find', { user: '1006' })
  const card = await scrollTo(feed(page), page.getByRole('link', { name: '三脚传递' }))
  const before = await likesOf(cardLike(card))
  await card.getByText('三脚传递').tap()
  // Several clips can be in the document at once, and this attribute marks the one being shown.
  const clip = page.locator('article[aria-current=true]')
  await shows(button(clip, '点赞'), before)
  const likes = await turn(button(clip, '点赞'))
  await button(clip, '作者主页').tap()
  await button(page, '+关注').first().tap()
  await back(page)
  // The clip was covered while its author was followed on another page, so it has to pick up the
  // change by itself.
  await button(clip, '已关注').waitFor()
  await back(page)
  await shows(cardLike(card), likes)
})

test('a match is starred alike in a list, in a schedule and on its page, and only for its user', async () => {
  const page = await app.screen('match', { user: '1006' })
  // It is played tomorrow.
  const card = page.locator('[data-match]').filter({ hasText: '庐州少年' })
  const star = card.getByLabel('关注比赛')
  const header = page.getByRole('region', { name: '比赛', exact: true })
  // Covered screens included.
  const showsStars = (...stars: boolean[]) =>
    expect.poll(() => star.evaluateAll((all) => all.map((one) => one.ariaPressed === 'true'))).toEqual(stars)
  await scrollTo(feed(page), card)
  await star.tap()
  await showsStars(true)

  await button(card, /钱江杯/).tap()
  await page.getByRole('tab', { name: '赛程' }).tap()
  await page.getByRole('tab', { name: '排位赛' }).tap()
  await showsStars(true, true)
  await card.last().getByRole('button').first().tap()
  // Taken back on the match page, with both lists underneath. The header's button isn't among the
  // stars counted.
  await button(header, '已关注').tap()
  await button(header, '关注').waitFor()
  await showsStars(false, false)
  await back(page)
  await star.last().tap()
  await showsStars(true, true)

  // The star is pressed for the user who leaves. The next one must find it unpressed, even though
  // the account was chosen after a tap on it.
  await tapWithoutSession(app.control, page, star.last())
  await button(page, /^13800000004/).tap()
  await expect.poll(() => star.last().getAttribute('aria-pressed')).toBe('false')
  await shot(page, 'next-user')
  // The list has started over at the current match, which can be far from this one.
  await back(page)
  // Narrows the card to the scroller on top, as the bare locator could match on another screen
  // too.
  await scrollTo(feed(page), feed(page).locator(card))
  await showsStars(false)
})

test('who signs in on a match that they follow sees so, and the match stays followed', async () => {
  const stop = 'matchDetails:postponed'
  const follow = (page: Page, name: string) =>
    button(page.getByRole('region', { name: '比赛', exact: true }), name)
  const follower = await app.screen(stop, { user: '1005' })
  await follow(follower, '关注').tap()
  await follow(follower, '已关注').waitFor()
  const guest = await app.screen(stop)
  // Tapped while signed out, on a match that the account follows already. Signing in must not turn
  // the follow into its opposite.
  await follow(guest, '关注').tap()
  await button(guest, /^13800000005/).tap()
  await follow(guest, '已关注').waitFor()
})

test('a streamer is followed and their programme booked wherever the two are shown', async () => {
  const page = await app.screen('match', { user: '1006' })
  await page.getByRole('tab', { name: '活动' }).tap()
  const card = await scrollTo(feed(page), page.getByRole('article').filter({ hasText: '三分球大赛' }))
  await button(card, '三分球大赛').tap()
  await button(page, '主播').tap()
  const sheet = page.getByRole('region', { name: '主播主页' })
  const fans = async () => Number((await button(sheet, /^粉丝/).innerText()).replace(/\D/g, ''))
  const before = await fans()
  await button(sheet, '+关注').tap()
  await button(sheet, '已关注').waitFor()
  expect(await fans()).toBe(before + 1)

  await sheet.getByRole('tab', { name: '节目单' }).tap()
  const programme = sheet.getByRole('article').filter({ hasText: '三分球大赛' })
  // The programme is a list of its own within the sheet, so the scroller is looked up there and
  // not through `feed`.
  await scrollTo(sheet.locator('[data-virtuoso-scroller]').filter({ visible: true }), programme)
  await button(programme, '预约').tap()
  await button(programme, '已预约').waitFor()
  // The offer to turn notifications on.
  await button(page, '取消').tap()
  await page.goBack()
  await button(page, '已关注').waitFor()
  await button(page, '关闭').tap()
  // Booked in the sheet's programme, and the card in the list behind has to show it as well.
  await button(card, '已预约').waitFor()
})
