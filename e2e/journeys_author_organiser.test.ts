/*
 * Follows two users on two phones through one continuous story: a post with its comment and like,
 * then an organisation that is registered, takes in a team and publishes news. What one of them
 * does on `lu` has to turn up on `jie`, and the reverse. Both pages outlive the single test and
 * keep their place, so the tests depend on their order and on the screen where the one before has
 * ended.
 */
import type { Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { back, button, field, scrollTo } from './support/finders'
import { pickPhotos } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()

/** Two people and their phones: each test goes on where the one before has left them. */
let jie: Page
/**
 * Stays unset until the second test opens this phone.
 */
let lu: Page
beforeAll(async () => {
  jie = await app.open({ kept: true })
})

/**
 * Screens beneath the current one may still be in the DOM, so the last heading by that name is
 * taken as the one on top.
 */
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last()
const openTab = (page: Page, name: string) => page.getByRole('navigation').getByText(name).tap()

/** What was tapped needs a user, and has to be tapped again. */
async function signIn(page: Page, phone: string) {
  await page.getByRole('button', { name: phone }).tap()
  // The stored user is the sign that the login has gone through. The dialog is then waited out,
  // because it would catch the next tap.
  await page.waitForFunction(() => localStorage.getItem('user'))
  await closed(page)
}

test('a newcomer signs in to publish a post with photos', async () => {
  await openTab(jie, '发布')
  await button(jie, '说说').tap()
  await signIn(jie, '13800000001')
  await button(jie, '说说').tap()
  await field(jie, '请输入内容').tap()
  await jie.keyboard.type('清晨六点的西湖')
  await button(jie, '添加图片').tap()
  await pickPhotos(jie, 2)
  await button(jie, '选择关联类型').tap()
  await button(jie, '杭州野球圈').tap()
  // The post's screen can be used again only once the list of circles has closed.
  await title(jie, '全部圈子').waitFor({ state: 'detached' })
  // The navigation has a 发布 of its own, hence the last one.
  await button(jie, '发布').last().tap()
  await toast(jie, '发布成功')
})

test('somebody else comments on it and likes it, and the author reads of both', async () => {
  lu = await app.open({ kept: true })
  await openTab(lu, '发现')
  await lu.getByText('清晨六点的西湖').tap()
  await button(lu, '写评论...').tap()
  await signIn(lu, '13800000002')
  await button(lu, '写评论...').tap()
  await lu.getByRole('textbox').pressSequentially('起得真早')
  await button(lu, '发布').last().tap()
  await closed(lu)
  // The locator includes the pressed state, so tapping `like(false)` and then waiting for
  // `like(true)` confirms that the button has changed over.
  const like = (pressed: boolean) => lu.getByRole('button', { name: /^赞/, pressed })
  // Liked, taken back and liked again: the post ends up liked. The author must still find one
  // message about it, which the count below checks.
  for (const isLiked of [false, true, false]) {
    await like(isLiked).tap()
    await like(!isLiked).waitFor()
  }
  await shot(lu, 'post-liked')
  await back(lu)

  await openTab(jie, '我的')
  await button(jie, '消息').tap()
  // Each entry has the button that leads to the messages, the title of their screen and a pattern
  // of who wrote and about which post. The `s` flag lets the dots run over line breaks.
  for (const [kind, name, message] of [
    ['评论', '评论', /小鹿看球.*起得真早.*清晨六点的西湖/s],
    ['点赞', '赞', /小鹿看球.*清晨六点的西湖/s],
  ] as const) {
    await jie.getByRole('button', { name: new RegExp(`^${kind}`) }).tap()
    await title(jie, name).waitFor()
    const messages = jie.getByRole('article').filter({ hasText: message })
    // `count` does not wait for anything, so the first message has to be there before they are
    // counted.
    await messages.first().waitFor()
    expect(await messages.count()).toBe(1)
    await shot(jie, `messages-${name}`)
    await back(jie)
    await title(jie, name).waitFor({ state: 'detached' })
  }
  // Leaves the phone on 我的, where the next test looks for 机构.
  await back(jie)
})

test('an organisation is registered, and accepts a team that has found it', async () => {
  await button(jie, '机构').tap()
  await button(jie, '机构入驻').tap()
  await field(jie, '机构名称*').fill('城北足球联盟')
  await button(jie, '机构类型*').tap()
  await jie.getByRole('option', { name: '官方协会' }).tap()
  await button(jie.getByRole('dialog'), '确定').tap()
  await closed(jie)
  await field(jie, '联系人*').fill('阿杰')
  await field(jie, '联系电话*').fill('13800000001')
  await button(jie, '提交').tap()
  await toast(jie, '机构入驻成功')

  await button(jie, '城北足球联盟').tap()
  await button(jie, '机构信息').tap()
  const teams = jie.getByRole('group').filter({ hasText: '是否允许球队提交认证' })
  // Teams now need to be confirmed by hand. Because of this the other user sees 待对方确认 below, and
  // the author has a request to accept.
  await button(teams, '认证确认 需要人工确认').tap()
  await field(jie, '请输入机构简介').fill('城北七支球队的周末联赛')
  await button(jie, '提交').tap()
  await toast(jie, '机构信息修改成功')

  await openTab(lu, '首页')
  await button(lu, '协会').tap()
  await title(lu, '官方协会').waitFor()
  const list = lu.locator('[data-virtuoso-scroller]').last()
  // The new organisation may be far down the list, so it is scrolled to first, and the locator
  // this gives back is tapped.
  await (await scrollTo(list, button(lu, '城北足球联盟'))).tap()
  await button(lu, '注册').tap()
  await button(lu.getByRole('dialog'), '球队').tap()
  const team = lu.getByRole('article').filter({ hasText: '周三夜球' })
  await button(team, '申请合作').tap()
  await team.getByText('待对方确认').waitFor()

  await button(jie, '球队').tap()
  await button(jie, '确认合作').tap()
  // The offer to end the cooperation replaces the one to confirm it, which shows that the team has
  // been accepted.
  await button(jie, '取消合作').waitFor()
  await back(jie)
})

test('it publishes news, and its page shows them beside the team', async () => {
  await button(jie, '资讯管理').tap()
  await button(jie, '发布').tap()
  await button(jie, '文章').tap()
  await field(jie, '请输入标题').fill('周末赛程公布')
  await button(jie, '添加段落').tap()
  // The new paragraph must have the focus before typing, because the keyboard writes into whatever
  // holds it.
  await jie.locator('[aria-multiline=true]:focus').waitFor()
  await jie.keyboard.type('周六上午九点首战')
  await button(jie, '完成').tap()
  // Closing the paragraph editor brings back the article, whose 发布 is pressed next.
  await button(jie, '完成').waitFor({ state: 'detached' })
  await button(jie, '发布').last().tap()
  await title(jie, '文章').waitFor({ state: 'detached' })

  // Leaves the management screens and comes back through the list of organisations, because 主页
  // there opens the page as others see it. It must show the introduction and the team from the
  // previous test along with the news.
  await openTab(jie, '我的')
  await button(jie, '机构').tap()
  await button(jie.getByRole('article').filter({ hasText: '城北足球联盟' }), '更多').tap()
  await button(jie, '主页').tap()
  await jie.getByText('简介：城北七支球队的周末联赛').waitFor()
  await jie.getByRole('tab', { name: '合作' }).tap()
  await button(jie, '周三夜球').waitFor()
  await jie.getByRole('tab', { name: '资讯' }).tap()
  await shot(jie, 'organisation-public')
  // The same title may also stand in a list that is out of sight, so the visible one is taken.
  await jie.getByText('周末赛程公布').filter({ visible: true }).tap()
  await jie.getByText('周六上午九点首战').waitFor()
})
