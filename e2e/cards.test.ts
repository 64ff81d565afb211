/*
 * Tries the actions on team, competition and match cards on gallery pages, where named regions
 * hold the samples. Results are read from the cards themselves, from messages, or from gallery
 * buttons that print an answer as JSON. Where a change has to outlast the page, a reload or a
 * second user's page confirms it.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { useApp } from './support/app'
import { button } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()

const sample = (page: Page, name: string) => page.getByRole('region', { name })
const card = (within: Page | Locator, hasText: string) => within.getByRole('article').filter({ hasText })

async function teamAction(row: Locator, name: string): Promise<void> {
  await button(row, '更多操作').tap()
  await button(row, name).tap()
}

async function answer(page: Page, name: string): Promise<void> {
  await button(page, name).tap()
  // Waits until the dialog's button has gone, so the next tap can't land on a dialog that is
  // closing.
  await button(page, name).waitFor({ state: 'detached' })
}

/** Runs a gallery action until it gives the answer. */
async function expectAnswer(page: Page, name: string, expected: unknown): Promise<void> {
  // The label may still hold the previous answer right after a tap, so each poll taps again. The
  // comparison is with JSON text, which makes the order in a list count.
  const ask = async () => {
    await button(page, name).tap()
    return page.getByLabel(name).textContent()
  }
  await expect.poll(ask).toBe(JSON.stringify(expected))
}

test('a manager pins a team, hands one over, gives one up and leaves one', async () => {
  const page = await app.gallery('cus_team_group_item', { user: true })
  const managed = sample(page, 'managed')
  // A function, so that each poll reads the present order.
  const names = () => managed.getByRole('article').getByRole('heading').allTextContents()

  await teamAction(card(managed, '滨江猛虎'), '置顶')
  await expect.poll(async () => (await names())[0]).toBe('滨江猛虎')

  await teamAction(card(managed, '青禾联'), '移交管理')
  // The team can't be handed over until the receiving user has been looked up.
  expect(await button(page, '移交').isDisabled()).toBe(true)
  await page.getByLabel('用户名或手机号').fill('13800000002')
  await button(page, '读取用户信息').tap()
  await page.getByText('小鹿看球').waitFor()
  await button(page, '移交').tap()
  await page.getByText('移交管理权').waitFor({ state: 'detached' })

  await teamAction(card(managed, '之江理工'), '删除')
  await answer(page, '确定')
  // Just the pinned team is left, which shows that the one handed over has gone from the list as
  // well as the deleted one.
  await expect.poll(names).toEqual(['滨江猛虎'])

  const joined = card(sample(page, 'joined'), '钱塘潮')
  await teamAction(joined, '退出')
  await answer(page, '取消')
  // Tapped without opening 更多操作 again: cancelling has to leave the row's actions open.
  await button(joined, '退出').tap()
  await answer(page, '确定')
  await toast(page, '退出球队成功')
  await joined.waitFor({ state: 'detached' })

  const heir = await app.gallery('cus_team_group_item', { user: '1002' })
  await card(sample(heir, 'managed'), '青禾联').waitFor()
})

test('following asks for a sign-in first, and is kept by the service', async () => {
  const page = await app.gallery('cus_team_group_item')
  const row = card(sample(page, 'follow'), '西溪白鹭')
  await button(row, '+关注').tap()
  await page.getByText('13800000005').tap()
  await button(page, 'followed teams').waitFor()
  // The first tap led to the sign-in and did not follow the team, so it has to be repeated.
  await button(row, '+关注').tap()
  await button(row, '取消关注').waitFor()
  await expectAnswer(page, 'followed teams', ['青禾联', '西溪白鹭'])
})

test('a competition is followed and unfollowed from its header', async () => {
  const page = await app.gallery('competition_cards', { user: true })
  await button(sample(page, 'follow'), '关注').tap()
  await toast(page, '关注成功')
  // The reload drops the page's own state, so 已关注 has to come from what was kept.
  await page.reload()
  await button(sample(page, 'follow'), '已关注').tap()
  await button(sample(page, 'follow'), '关注').waitFor()
})

test('an organisation cancels, confirms and applies with a password', async () => {
  const page = await app.gallery('competition_cards', { user: true })
  const list = sample(page, 'for an organisation')
  await button(card(list, '超级联赛'), '取消合作').tap()
  await button(card(list, '超级联赛'), '发起合作').waitFor()
  await button(card(list, '钱江杯'), '确认合作').tap()
  await button(card(list, '钱江杯'), '取消合作').waitFor()

  await button(card(list, '青训'), '发起合作').tap()
  await page.locator('input').fill('1234')
  await button(page, '进入入驻').tap()
  await toast(page, '发起成功')
  await expect.poll(() => list.getByRole('note').textContent()).toMatch(/^“钱江杯”.*: 1, 青训内部教学赛: 1$/)

  await card(list, '青训').tap()
  await toast(page, '已点击卡片')
})

test('a match card runs its clock, follows the score and renews the watch history', async () => {
  await app.control('pause', {})
  const page = await app.gallery('cus_match_card_view')
  const football = sample(page, 'live').getByRole('article').first()
  await football.getByText(/半场\d+\+?'/).waitFor()
  // The match goes into the history before the goal, so the last check shows that an existing
  // entry is brought up to date.
  await expectAnswer(page, 'put the first in the history', true)

  const home = football.locator('[data-score=home]')
  // The score at the start isn't fixed, so the expected one is counted from what the card shows.
  const goals = Number(await home.textContent()) + 1
  await app.control('score', { matchID: Number(await football.getAttribute('data-match')), side: 'home' })
  await expect.poll(() => home.textContent()).toBe(String(goals))
  await expectAnswer(page, 'home scores in the history', [goals])
})

test('a tap on a lit star puts it out, and on another lights up to it', async () => {
  const page = await app.gallery('small_cards')
  // A star is worth two points, and each row starts from the result before it. Star 4 gives 8;
  // tapped again while lit it goes out, leaving three stars and 6; star 1, lit as well, leaves 0;
  // star 5 lights all and gives 10.
  for (const [star, score] of [
    [4, 8],
    [4, 6],
    [1, 0],
    [5, 10],
  ]) {
    await button(page, `${star}星`).tap()
    await toast(page, `${score}分`)
    expect(await page.getByRole('button', { pressed: true }).count()).toBe(score / 2)
  }
})
