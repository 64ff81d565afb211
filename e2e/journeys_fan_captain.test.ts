/*
 * Plays four people's use of the app as one continuing story on phones that stay open between the
 * tests. The order of the tests is binding: the first fills `match` and `fan`, the second uses
 * both up to the closing of the fan's context, and the third opens `captain` and `player` for the
 * rest. A test run alone would find these variables unassigned, and a failure halfway leaves the
 * later tests on the wrong page. Names typed in one test, such as the team 江边老友队, are what later
 * tests look for on the other phone.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { button, field, tab } from './support/finders'
import { giveGift } from './support/gifts'
import { look } from './support/look'
import { pickLogo, pickPhotos } from './support/picker'
import { pressControl } from './support/player'
import { toast } from './support/toasts'

/**
 * The two names are what the tests need: they find the team by search and build the label of its
 * match.
 */
type Match = { homeTeamName: string; awayTeamName: string }

const app = useApp()

/** Each test goes on where the one before has left these phones. */
let fan: Page
/**
 * Captain and player are open side by side from the third test on, so what one does can be checked
 * on the other's phone.
 */
let captain: Page
let player: Page
/**
 * Comes from the reply to `advance`, so the names match whatever fixture the app has started.
 */
let match: Match

/** Back from the page with this title. */
async function leave(page: Page, title: string) {
  // The banner is chosen by its heading, as more than one may be in the document while pages lie
  // over each other. Waiting until it is detached keeps the next tap from landing on the page that
  // is leaving.
  const bar = page
    .getByRole('banner')
    .filter({ has: page.getByRole('heading', { name: title, exact: true }) })
  await button(bar, '返回').tap()
  await bar.waitFor({ state: 'detached' })
}

/** From the tab shell to a team's page. */
async function findTeam(page: Page, name: string) {
  // Ends by waiting for 申请入队, so it suits a viewer who is not yet in the team. For a member, for
  // whom the last test expects no such button, it would time out.
  await button(page, '搜索精彩比赛...').tap()
  await page.getByRole('searchbox', { name: '搜索赛事' }).fill(name)
  await page.keyboard.press('Enter')
  await tab(page, '球队').tap()
  await button(page, name).tap()
  await button(page, '申请入队').waitFor()
}

/**
 * Starts on the login form and ends with a finished profile. It goes through the captcha, one
 * wrong code, the right code, and then the choice of avatar and nickname.
 */
async function registerBySms(page: Page, phone: string) {
  await field(page, '请输入手机号码').fill(phone)
  await button(page, '发送验证码').tap()
  const captcha = page.frameLocator('iframe')
  await captcha.getByRole('img').waitFor()
  // The answer is asked for only once the image is there, so that it belongs to the captcha on
  // show.
  await captcha.getByRole('textbox').fill(await app.control<string>('captchaAnswer'))
  await captcha.getByRole('button', { name: '确定' }).tap()
  const sms = await page.getByRole('button', { name: /验证码 \d{6}/ }).innerText()
  await page.getByRole('checkbox').check()
  // A wrong code comes first, to see that it is refused and that the same form then accepts the
  // right one.
  await field(page, '请输入验证码').fill('000000')
  await button(page, '登录').tap()
  await toast(page, '验证码错误')
  // Takes the last run of six digits in the message: a text ending in 验证码 482913 gives 482913,
  // even if another long number stands before it. Without a match the field is left empty and the
  // login cannot go on.
  await field(page, '请输入验证码').fill(sms.match(/\d{6}/g)?.at(-1) ?? '')
  await button(page, '登录').tap()
  await button(page, '头像3').tap()
  await button(page, '下一步').tap()
  await page.getByRole('textbox').fill('新球迷小林')
  await button(page, '完成').tap()
}

// Covers the terms, the introduction and the first settings, then the way from a guest's tap on 关注
// to a registered follower.
test('a first run leads to a team, and a new user follows it', async () => {
  const { matchID } = await app.control<{ matchID: number }>('startMatch', { sportType: 0 })
  // The match has to be under way before the fan's phone opens, because the next test watches its
  // stream from the team's page.
  match = await app.control<Match>('advance', { matchID, seconds: 5 })
  fan = await app.phone({ firstRun: true, kept: true })
  await fan.goto('/')
  await fan.getByLabel('我已认真阅读各项条款').check()
  await button(fan, '同意').tap()
  await button(fan, '第5页').tap()
  await button(fan, '开启Korvel之旅>>').tap()
  await button(fan, '保存').tap()

  await findTeam(fan, match.homeTeamName)
  await button(fan, '+关注').tap()
  await button(fan, '其他方式登录').tap()
  await registerBySms(fan, '13712345678')
  // The guest's tap led to the login instead of following, so the button is tapped again after
  // registering.
  await button(fan, '+关注').tap()
  await button(fan, '已关注').waitFor()
  await shot(fan, 'fan-team')
})

test("the fan watches the team's match, recharges for a gift, chats and shares the poster", async () => {
  await button(fan, `${match.homeTeamName} 对 ${match.awayTeamName}`).tap()
  const card = fan.getByRole('region', { name: '给你支持的球队点赞吧~' })
  // The side chosen here is the one the gift goes to: the chat is later searched for 送给 followed
  // by the home team's name.
  await card.getByRole('button', { name: /^支持主队/ }).tap()
  // The first gift has to fail for want of tickets, which opens the way to the recharge.
  await giveGift(fan)
  await toast(fan, '球票余额不足')
  await button(fan, '充值').tap()
  await button(fan, '球票 60 6元').tap()
  await button(fan, '我已同意').tap()
  await button(fan, '充值').tap()
  await button(fan, '确认支付').tap()
  await button(fan, '允许').tap()
  await button(fan, /^确认支付 ¥6/).tap()
  // The pack holds 60 tickets for 6元, and a balance of 60 means the refused gift took nothing. The
  // second gift waits for this, or it could be refused like the first.
  await fan.getByRole('dialog').getByText('球票余额：60').waitFor()
  await giveGift(fan)
  await closed(fan)

  await tab(fan, '聊天').tap()
  const chat = fan.getByRole('log', { name: '聊天' })
  await chat.getByText(`送给${match.homeTeamName}`).waitFor()
  await fan.getByRole('textbox', { name: '我也来说几句~' }).fill('主队加油！')
  await fan.keyboard.press('Enter')
  await chat.getByText('主队加油！').waitFor()
  await shot(fan, 'fan-chat')

  await pressControl(fan, '更多')
  await button(fan, '海报').tap()
  await fan.getByRole('article').getByText(match.awayTeamName).waitFor()
  await button(fan, '更多').tap()
  await button(fan, '朋友圈').tap()
  await button(fan, '允许').tap()
  await fan.getByText('图片已下载').waitFor()
  await shot(fan, 'fan-poster')
  // The stream would go on playing.
  await fan.context().close()
})

test('a captain creates a team, and a new player asks to join it', async () => {
  captain = await app.open({ user: '1006', kept: true })
  await button(captain, '我的').tap()
  await button(captain, '我的球队').tap()
  await button(captain, '创建球队').tap()
  await button(captain, '点击上传球队LOGO').tap()
  await pickLogo(captain)
  await field(captain, '请输入球队名称（15字以内）').fill('江边老友队')
  // The player has to enter this same code as 球队密码 to apply.
  await field(captain, '入队验证码').fill('2580')
  await button(captain, '创建球队').tap()
  await toast(captain, '球队创建成功')

  player = await app.open({ user: '1002', kept: true })
  await findTeam(player, '江边老友队')
  // Someone without a player's career is turned away first. The application is made again after
  // the career has been set up and its page left.
  await button(player, '申请入队').tap()
  await toast(player, '请先开启你的球员生涯')
  await button(player, '开启生涯').tap()
  await player.getByPlaceholder('请输入球员名字').fill('林晓川')
  await button(player, '确定').tap()
  await player.getByRole('heading', { name: '林晓川' }).waitFor()
  await button(player, '返回').tap()
  await button(player, '申请入队').tap()
  await field(player, '球队密码').fill('2580')
  await button(player, '确定').tap()
  const form = player.frameLocator('iframe')
  // The shirt number comes back in the line-up, where the captain picks 8 林晓川.
  await form.getByPlaceholder('球衣号码').fill('8')
  await form.getByRole('button', { name: '提交申请' }).tap()
  // The frame goes away once the application is handed in. The captain's next steps rely on that
  // application being there.
  await player.locator('iframe').waitFor({ state: 'detached' })
})

test('the captain admits the player and sets the line-up', async () => {
  await button(captain, '江边老友队').tap()
  // Matched by its ending, so that text before 成员 does not matter.
  await button(captain, /成员$/).tap()
  await button(captain, '确认').tap()
  await button(captain, '确定').tap()
  await toast(captain, '已确认加入球队')
  await leave(captain, '成员列表')
  await button(captain, '阵容').tap()
  // The empty place can be filled with the new player only because he has just been admitted.
  await button(captain, 'F1 空位').tap()
  await button(captain, '8 林晓川').tap()
  await button(captain, '保存').tap()
  await toast(captain, '保存成功')
  await leave(captain, '球队阵容')
})

test('the team gets a match and an album', async () => {
  await button(captain, '创建比赛').tap()
  await captain.getByLabel('比赛名称*').fill('周日友谊赛')
  await captain.getByLabel('比赛场地*').fill('江边公园')
  // The time the picker offers is accepted as it stands, so the test depends on no particular
  // date.
  await button(captain, '开始时间*').tap()
  await button(captain, '确定').tap()
  await closed(captain)
  await button(captain, '对手*').tap()
  await button(captain, '拱宸老友').tap()
  await button(captain, '保存').tap()
  await button(captain, '江边老友队 对 拱宸老友').waitFor()

  await button(captain, '相册').tap()
  await button(captain, '新建相册').tap()
  await button(captain, '上传封面').tap()
  await pickPhotos(captain)
  await field(captain, '填写相册名称').fill('周日训练')
  await button(captain, '完成').tap()
  await button(captain, '上传照片').tap()
  await button(captain, '添加图片').tap()
  await pickPhotos(captain, 2)
  await button(captain, '完成').tap()
  await look(captain)
  await button(captain, '上传').tap()
  // Two photos were picked, so a second one in the album shows that the upload did not stop after
  // the first.
  await button(captain, '第2张照片').waitFor()
  await shot(captain, 'captain-album')
})

test('it enters a competition, and the player sees what the captain did', async () => {
  // Runs from the innermost page outwards, since each 返回 uncovers the page whose title comes next.
  for (const page of ['周日训练', '相册', '江边老友队', '我的球队']) await leave(captain, page)
  await button(captain, '首页').tap()
  await button(captain, '赛事').tap()
  await button(captain, '运河新秀八人制联赛').tap()
  await button(captain, '球队报名').tap()
  await captain.getByRole('checkbox', { name: '江边老友队' }).check()
  await button(captain, '报名参赛').tap()
  const roster = captain.frameLocator('iframe')
  // A Playwright locator acts on exactly one element here, so this also fails if the roster lists
  // more than one player to tick.
  await roster.getByRole('checkbox').check()
  await roster.getByRole('button', { name: '保存名单' }).tap()
  await captain.getByText('参赛球队 : 4').waitFor()
  await shot(captain, 'captain-competition')

  await button(player, '返回').tap()
  await button(player, '江边老友队').tap()
  await button(player, '江边老友队 对 拱宸老友').waitFor()
  // `count` does not wait. The match button awaited above shows that the team's page has loaded,
  // otherwise zero could just mean that nothing is there yet.
  expect(await button(player, '申请入队').count()).toBe(0)
  await tab(player, '赛事').tap()
  await player.getByText('运河新秀八人制联赛').waitFor()
  await shot(player, 'captain-player')
})
