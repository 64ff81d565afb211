/*
 * The tests check that lists of followed things keep up when something is followed or let go on
 * another page. In turnAndLeave the server's answer is held back until the list is in front again,
 * so the list has to react to a late answer rather than to being opened. Where the number or kind
 * of reloads matters, a request listener is added only after the screen has settled, so that its
 * first loading isn't counted.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { useApp } from './support/app'
import { delayReply, endpointOf } from './support/endpoints'
import { back, button, heading, region, tab } from './support/finders'
import { watchRest } from './support/rest'
import { switchUser, tapWithoutSession } from './support/sessions'

const app = useApp()

/** Taps it, and is back on the page below when the answer comes. */
async function turnAndLeave(page: Page, endpoint: string, name: string) {
  // A page beneath may hold a button of the same name, so the last match is taken.
  const follow = button(page, name).last()
  await follow.waitFor()
  // The tap happens while the reply is held. Calling deliver before going back would test the easy
  // order, in which the answer arrives on the page that asked.
  const deliver = await delayReply(page, endpoint, () => follow.tap())
  await back(page)
  deliver()
}

test('a topic that is followed on its own page comes into 发现 › 关注, and leaves it when it is let go', async () => {
  const page = await app.screen('find', { user: '1006' })
  await tab(page, '关注').tap()
  await region(page, '推荐关注').waitFor()
  const topic = region(page, '热门话题榜').getByRole('button', { name: '城市联赛' })
  // A locator is looked up anew at each use, so this one serves both for the appearance and for
  // the absence at the end.
  const followed = region(page, '我的关注').getByText('城市联赛')
  await topic.tap()
  await turnAndLeave(page, 'UserFavoriteCreate', '+ 关注')
  await followed.waitFor()
  await topic.tap()
  await turnAndLeave(page, 'UserFavoriteDelete', '已关注')
  // The recommendations come back when nothing is followed any more. Waiting for them first gives
  // the count below a settled list.
  await region(page, '推荐关注').waitFor()
  expect(await followed.count()).toBe(0)
})

test('一键关注 follows all of the recommendations, and then 发现 › 关注 loads once', async () => {
  const page = await app.screen('find', { user: '1005' })
  await tab(page, '关注').tap()
  const follow = button(page, '一键关注')
  await follow.waitFor()
  const calls: unknown[] = []
  page.on('request', (request) => calls.push(endpointOf(request.url())))
  await follow.tap()
  await region(page, '我的关注').waitFor()
  const seen = calls.filter((name) => name === 'UserFavoriteCreate' || name === 'FollowContentList')
  // The order counts too: four follows, then a single load. A reload after each follow would put
  // list calls in between or add more of them.
  expect(seen).toEqual([...Array(4).fill('UserFavoriteCreate'), 'FollowContentList'])
})

test('a competition brings its matches to the home page when its page follows it, and takes them away; a card there changes only its button', async () => {
  // The whole feed is in sight.
  const page = await app.open({ user: '1006', height: 5000 })
  // The pattern fits the button before and after it is pressed, so the filter goes on finding the
  // same card when its label changes.
  const card = page
    .getByRole('article')
    .filter({ has: button(page, /^(已)?关注$/) })
    .first()
  const matches = heading(page, '关注赛事')
  const open = () => card.getByRole('button').first().tap()
  await open()
  await turnAndLeave(page, 'UserFavoriteCreate', '关注赛事')
  await matches.waitFor()
  await open()
  // The button here keeps its name in both states, unlike the one on a topic's page, so only the
  // endpoint differs from the call above.
  await turnAndLeave(page, 'UserFavoriteDelete', '关注赛事')
  await matches.waitFor({ state: 'detached' })

  const calls: unknown[] = []
  page.on('request', (request) => calls.push(endpointOf(request.url())))
  await button(card, '关注').tap()
  await button(card, '已关注').tap()
  await button(card, '关注').waitFor()
  expect(calls).toContain('UserFavoriteDelete')
  // A new load of the recommendations would mean that a tap on a card rebuilds the feed under the
  // user's finger.
  expect(calls).not.toContain('IndexRecommend')
})

test('who follows somebody comes among their fans, and goes when they let them go', async () => {
  const page = await app.screen('mineFollow:signedOut', { user: '1006' })
  await tab(page, '粉丝').tap()
  await heading(page, '小鹿看球').waitFor()
  // The name matches as a part, so it also fits 已关注 and the second tap finds the same button.
  const follow = page.locator('header').getByRole('button', { name: '关注' })
  const viewer = heading(page, /替补门将/)
  await follow.tap()
  await viewer.waitFor()
  await follow.tap()
  await viewer.waitFor({ state: 'detached' })
})

test('the next user gets suggestions of their own', async () => {
  const page = await app.screen('findRecommendFollowPage', { user: '1006' })
  const suggested = region(page, '推荐关注').getByRole('button', { name: '老周说球' })
  await region(page, '推荐关注').getByRole('button', { name: '城市联赛' }).waitFor()
  // The other suggestion was awaited first, so 0 means that this one is missing and not that the
  // list is still loading.
  expect(await suggested.count()).toBe(0)
  await tapWithoutSession(app.control, page, button(page, '换一批'))
  await button(page, /^13800000004/).tap()
  // Suggestions kept from the first user would lack this one, so its appearance shows that they
  // were read again for the new user.
  await suggested.waitFor()
})

test('on their own page the recommendations stay until all are followed, and after it', async () => {
  const page = await app.screen('findRecommendFollowPage')
  await switchUser(app.control, page, '1006')
  await tab(page, '关注').tap()
  const follow = page.getByRole('tabpanel').last().getByRole('button', { name: '一键关注' })
  await follow.waitFor()
  let sent = 0
  // Number turns the comparison into 1 or 0, so other requests leave the sum as it is.
  page.on('request', (request) => (sent += Number(endpointOf(request.url()) === 'UserFavoriteCreate')))
  await follow.tap()
  await expect.poll(() => sent).toBe(4)
  // Here the button must outlast the follows, whereas in 发现 the list of followed ones takes the
  // place of the recommendations.
  await follow.waitFor()
})

// The two labels differ by a space after the plus sign, so the name has to come with the case.
test.each([
  ['mineOrganizationView', '+ 关注', '/organizationDetails'],
  ['mineTeam', '+关注', '/teamDetailsV2'],
])(
  'whoever is let go in %s stays there, to be followed again after a look at their page',
  async (stop, name, route) => {
    const page = await app.screen(stop, { user: '1001' })
    await tab(page, '我关注的').tap()
    await button(page, '取消关注').first().tap()
    const follow = button(page, name).first()
    await follow.waitFor()
    // The row is found by its new follow button, which leads to the page of the very one that was
    // let go.
    await page.getByRole('article').filter({ has: follow }).getByRole('button').first().tap()
    await page.locator(`[data-route="${route}"]`).waitFor()
    // Watching starts before the step back, so that what the return sets off is included, and the
    // tap comes only after it.
    const rest = watchRest(page)
    await back(page)
    await rest()
    await follow.tap()
    await button(page, '取消关注').first().waitFor()
  },
)

test('a streamer who is let go in their room leaves the followed ones', async () => {
  const page = await app.screen('displayMyFocusAnchorList')
  await button(page, '老周说球').tap()
  await tab(page, '聊天室').waitFor()
  await turnAndLeave(page, 'UserFavoriteDelete', '已关注')
  await page.getByText('暂无数据').waitFor()
})
