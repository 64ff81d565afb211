/*
 * Lets two phones meet in one chat room and compares what each of them shows after talking,
 * liking, losing the connection or shielding someone. enter() brings a phone into the room, say()
 * sends a line, and lines() and sees() read the list, which has the newest line first. The page
 * clocks are under the tests' control, so that reconnecting and the batching of likes needn't be
 * waited for in real time.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { hold } from './support/endpoints'
import { toast } from './support/toasts'

const app = useApp()

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
/**
 * Zero-width spaces are removed because sees() looks for an entry that equals the whole line, and
 * an invisible character would make it differ.
 */
const lines = async (page: Page) =>
  (await page.getByRole('listitem').allTextContents()).map((line) => line.replaceAll('\u200b', ''))
const sees = (page: Page, line: string) => expect.poll(() => lines(page)).toContain(line)
const joined = (page: Page) => page.waitForResponse(/JoinChatRoom/)

/**
 * A phone can be passed in when something has to be set up on it before it enters, such as a held
 * endpoint. The clock is installed before the page loads, so that the page's timers run on it.
 */
async function enter(user: string, phone?: Page): Promise<Page> {
  const page = phone ?? (await app.phone({ user }))
  await page.clock.install()
  // Listening starts before goto(), or the socket could open unnoticed. The join is tapped only
  // after a first frame has come in.
  const socket = page.waitForEvent('websocket').then((opened) => opened.waitForEvent('framereceived'))
  await page.goto('/gallery.html#chat')
  await socket
  await Promise.all([joined(page), tap(page, 'join')])
  return page
}

async function say(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox').fill(text)
  await tap(page, '发送')
  // The emptied field is the sign that the line has been sent.
  await expect.poll(() => page.getByRole('textbox').textContent()).toBe('')
}

test('two people talk in one room, mention each other, and hear nothing after leaving', async () => {
  const jie = await enter('1001')
  await say(jie, '有人吗')
  const lu = await enter('1002')
  await sees(lu, '追风的阿杰：有人吗')
  await sees(jie, '小鹿看球：进入直播间')

  // Typed key by key, so that the @ arrives as a keystroke and brings up the names to choose from.
  await lu.getByRole('textbox').pressSequentially('在@')
  await tap(lu, '追风的阿杰')
  // The focus has to be back in the field, behind the inserted name and its space, because the
  // next text goes to whatever has the focus.
  await expect.poll(() => lu.locator('[role=textbox]:focus').textContent()).toBe('在@追风的阿杰 ')
  await lu.keyboard.type('hi')
  await tap(lu, '发送')
  await sees(jie, '小鹿看球：在@追风的阿杰 hi')
  await shot(jie, 'chat')

  await tap(jie, 'leave')
  // The room has to be down to one member before the next line is said, or that line could still
  // reach the phone that is leaving.
  await expect.poll(() => app.control('groupSize', { kind: 'ChatRoom', id: 'gallery' })).toBe(1)
  await say(lu, '走了？')
  await sees(lu, '小鹿看球：走了？')
  expect(await lines(jie)).toEqual([])
})

test('what is said before a phone has joined, or while it is cut off, is read after the join', async () => {
  const lu = await enter('1002')
  const jie = await app.phone({ user: '1001' })
  const release = await hold(jie, 'JoinChatRoom')
  // Not awaited yet: the join's answer is held back, so enter() can't finish before release(). The
  // line said in between falls into the gap between request and answer.
  const entering = enter('1001', jie)
  await jie.waitForRequest(/JoinChatRoom/)
  await say(lu, '刚才那球')
  release()
  await entering
  await sees(jie, '小鹿看球：刚才那球')

  await app.control('dropSockets')
  await jie.getByRole('textbox').fill('掉线了吗')
  // Each poll jumps 4 seconds ahead on the page's clock, which lets its reconnect timer fire,
  // until the room has the expected size. Bringing lu back first makes jie miss two lines.
  const rejoin = async (page: Page, members: number) => {
    const size = async () => {
      await page.clock.fastForward(4000)
      return app.control('groupSize', { kind: 'ChatRoom', id: 'gallery' })
    }
    await expect.poll(size, { interval: 300 }).toBe(members)
  }
  await rejoin(lu, 1)
  await say(lu, '越位了')
  await say(lu, '没有进')
  await rejoin(jie, 2)
  await tap(jie, '发送')
  await sees(jie, '追风的阿杰：掉线了吗')
  const talk = (await lines(jie)).filter((line) => !line.includes('进入直播间'))
  // Newest first, with the notices of people entering left out. If a missed line were added twice,
  // it would push 刚才那球 out of the first four.
  expect(talk.slice(0, 4)).toEqual([
    '追风的阿杰：掉线了吗',
    '小鹿看球：没有进',
    '小鹿看球：越位了',
    '小鹿看球：刚才那球',
  ])
})

test('a series of likes shows at once, and reaches the other phone in two requests', async () => {
  const [fan, other] = await Promise.all([enter('1001'), enter('1002')])
  const sent: number[] = []
  fan.on('request', (call) => call.url().includes('LikeChatRoom') && sent.push(call.postDataJSON().Count))
  // Both phones must be in the group for likes before the first click, or the other one could miss
  // the first count.
  await expect.poll(() => app.control('groupSize', { kind: 'ChatRoomLike', id: 'gallery' })).toBe(2)
  await fan.getByRole('button', { name: 'like' }).click({ clickCount: 4 })
  await other.getByText('1本场点赞').waitFor()
  await fan.getByText('4本场点赞').waitFor()
  // The first of the four likes went out at once with a count of 1. The jump in time sends the
  // remaining 3 together, which brings the other phone from 1 to 4.
  await fan.clock.fastForward(10_000)
  await other.getByText('4本场点赞').waitFor()
  expect(sent).toEqual([1, 3])
})

test('a sticker, a phrase and a held like arrive; the sender is followed, reported and shielded', async () => {
  // The tour opens the blacklist as user 1001.
  const [fan, other] = await Promise.all([enter('1004'), enter('1001')])
  await tap(fan, '门将神了')
  await sees(other, '三分雨：门将神了')
  // How many likes a press of 1.5 seconds gives isn't fixed, so the check below accepts any number
  // from 1 up.
  await fan.getByRole('button', { name: '点赞', exact: true }).click({ delay: 1500 })
  await other.getByText(/^[1-9]\d*本场点赞/).waitFor()
  await tap(fan, '表情')
  await fan.getByRole('tab', { name: '动画' }).click()
  await tap(fan, '球进了')

  await tap(other, '球进了')
  await tap(other, '+ 关注')
  await other.getByText('√ 已关注').waitFor()
  await shot(other, 'user-card')
  await tap(other, '举报')
  await tap(other, '广告推销')
  await shot(other, 'user-report')
  await tap(other, '提交')
  await toast(other, '举报成功')
  // Opens the sender's card again from a different line, to see that the follow and the report
  // have been kept.
  await other.getByRole('listitem').filter({ hasText: '门将神了' }).getByRole('button').first().click()
  for (const text of ['√ 已关注', '已举报']) await other.getByText(text).waitFor()
  await tap(other, '屏蔽')
  await toast(other, '【三分雨】屏蔽成功')
  // The shielded user speaks first. Once the later line has arrived, the absence of the earlier
  // one means something.
  await say(fan, '听得见吗')
  await say(other, '清静了')
  await sees(other, '追风的阿杰：清静了')
  expect(await lines(other)).not.toContain('三分雨：听得见吗')

  await other.goto('about:blank')
  await openStop(other, 'blacklistView')
  await tap(other, '移除黑名单')
  await tap(other, '确定')
  await toast(other, '【三分雨】移除成功')
  await other.getByText('暂无数据').waitFor()

  await tap(fan, 'mute')
  await tap(fan, '主播已关闭聊天功能！')
  await toast(fan, '主播已关闭聊天功能！')
})
