import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { button, scrollTo } from './support/finders'
import { pickPhotos } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last()
const openTab = (page: Page, name: string) => page.getByRole('navigation').getByText(name).tap()
const back = (page: Page) => button(page, '返回').last().tap()

/** What was asked for needs a user. */
async function signIn(page: Page, phone: string) {
  await page.getByRole('button', { name: phone }).tap()
  await closed(page)
}

test('a post with photos is found, commented on and liked, and its author reads of both', async () => {
  const author = await app.open()
  await openTab(author, '发布')
  await button(author, '说说').tap()
  await signIn(author, '13800000001')
  await button(author, '说说').tap()
  await field(author, '请输入内容').tap()
  await author.keyboard.type('清晨六点的西湖')
  await button(author, '添加图片').tap()
  await pickPhotos(author, 2)
  await button(author, '选择关联类型').tap()
  await button(author, '杭州野球圈').tap()
  await title(author, '全部圈子').waitFor({ state: 'detached' })
  await button(author, '发布').last().tap()
  await toast(author, '发布成功')

  const reader = await app.open()
  await openTab(reader, '发现')
  await reader.getByText('清晨六点的西湖').tap()
  await button(reader, '写评论...').tap()
  await signIn(reader, '13800000002')
  await button(reader, '写评论...').tap()
  await reader.getByRole('textbox').pressSequentially('起得真早')
  await button(reader, '发布').last().tap()
  await closed(reader)
  const like = (pressed: boolean) => reader.getByRole('button', { name: /^赞/, pressed })
  for (const isLiked of [false, true, false]) {
    await like(isLiked).tap()
    await like(!isLiked).waitFor()
  }
  await shot(reader, 'post-liked')
  await reader.close()

  await openTab(author, '我的')
  await button(author, '消息').tap()
  for (const [kind, name, message] of [
    ['评论', '评论', /小鹿看球.*起得真早.*清晨六点的西湖/s],
    ['点赞', '赞', /小鹿看球.*清晨六点的西湖/s],
  ] as const) {
    await author.getByRole('button', { name: new RegExp(`^${kind}`) }).tap()
    await title(author, name).waitFor()
    const messages = author.getByRole('article').filter({ hasText: message })
    await messages.first().waitFor()
    expect(await messages.count()).toBe(1)
    await shot(author, `messages-${name}`)
    await back(author)
    await title(author, name).waitFor({ state: 'detached' })
  }
})

test('an organisation is registered, accepts a team and publishes news, and its page shows it all', async () => {
  const organiser = await app.open()
  await openTab(organiser, '我的')
  await button(organiser, '机构').tap()
  await signIn(organiser, '13800000001')
  await button(organiser, '机构').tap()
  await button(organiser, '机构入驻').tap()
  await field(organiser, '机构名称*').fill('城北足球联盟')
  await button(organiser, '机构类型*').tap()
  await organiser.getByRole('option', { name: '官方协会' }).tap()
  await button(organiser.getByRole('dialog'), '确定').tap()
  await closed(organiser)
  await field(organiser, '联系人*').fill('阿杰')
  await field(organiser, '联系电话*').fill('13800000001')
  await button(organiser, '提交').tap()
  await toast(organiser, '机构入驻成功')

  await button(organiser, '城北足球联盟').tap()
  await button(organiser, '机构信息').tap()
  const teams = organiser.getByRole('group').filter({ hasText: '是否允许球队提交认证' })
  await button(teams, '认证确认 需要人工确认').tap()
  await field(organiser, '请输入机构简介').fill('城北七支球队的周末联赛')
  await button(organiser, '提交').tap()
  await toast(organiser, '机构信息修改成功')

  const captain = await app.open({ user: '1002' })
  await button(captain, '协会').tap()
  await title(captain, '官方协会').waitFor()
  const list = captain.locator('[data-virtuoso-scroller]').last()
  await (await scrollTo(list, button(captain, '城北足球联盟'))).tap()
  await button(captain, '注册').tap()
  await button(captain.getByRole('dialog'), '球队').tap()
  const team = captain.getByRole('article').filter({ hasText: '周三夜球' })
  await button(team, '申请合作').tap()
  await team.getByText('待对方确认').waitFor()
  await captain.close()

  await button(organiser, '球队').tap()
  await button(organiser, '确认合作').tap()
  await button(organiser, '取消合作').waitFor()
  await back(organiser)
  await button(organiser, '资讯管理').tap()
  await button(organiser, '发布').tap()
  await button(organiser, '文章').tap()
  await field(organiser, '请输入标题').fill('周末赛程公布')
  await button(organiser, '添加段落').tap()
  await organiser.locator('[aria-multiline=true]:focus').waitFor()
  await organiser.keyboard.type('周六上午九点首战')
  await button(organiser, '完成').tap()
  await button(organiser, '完成').waitFor({ state: 'detached' })
  await button(organiser, '发布').last().tap()
  await toast(organiser, '发布成功')

  await openTab(organiser, '我的')
  await button(organiser, '机构').tap()
  await button(organiser.getByRole('article').filter({ hasText: '城北足球联盟' }), '更多').tap()
  await button(organiser, '主页').tap()
  await organiser.getByText('简介：城北七支球队的周末联赛').waitFor()
  await organiser.getByRole('tab', { name: '合作' }).tap()
  await button(organiser, '周三夜球').waitFor()
  await organiser.getByRole('tab', { name: '资讯' }).tap()
  await shot(organiser, 'organisation-public')
  await organiser.getByText('周末赛程公布').last().tap()
  await organiser.getByText('周六上午九点首战').waitFor()
})
