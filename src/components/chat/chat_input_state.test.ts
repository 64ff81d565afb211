/*
 * Takes one typed text through each obstacle to sending and checks that it and its colours are
 * cleared only after a send that succeeds. The chat's methods are spies, so their recorded calls
 * show what would have gone out.
 */
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { ChatInputState } from './chat_input_state'

test('the text stays until it is sent: through a login, a shield, a lost room and a refusal', async () => {
  const chat = ChatTools.getInstance()
  const isIn = vi.spyOn(chat, 'isIn').mockReturnValue(false)
  const joinRoom = vi.spyOn(chat, 'joinRoom').mockResolvedValue()
  // The first message to get this far is refused with false, later ones go through.
  const sendMsg = vi.spyOn(chat, 'sendMsg').mockResolvedValueOnce(false).mockResolvedValue(true)
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(G, 'launchLogin').mockImplementation(async () => (CacheUserTool.user = new UserDataModel()))
  const input = new ChatInputState({ chatRoomID: () => '50' }).mount()
  const { controller } = input
  controller.setText('加油')
  controller.setBarrage(true, ['#f00'])

  // There is no user yet, so this only starts the login, after which `rejoin` joins the room by
  // force.
  await input.send()
  expect(joinRoom).toHaveBeenCalledWith('50', { forcedJoin: true })
  chat.isShield = true
  await input.send()
  expect(toastOverlay.value?.message).toBe('已屏蔽聊天室！')
  chat.isShield = false
  await input.send()
  expect([toastOverlay.value?.message, sendMsg.mock.calls]).toEqual(['与聊天室断开，正在重连...', []])

  // From here the room counts as joined, so the next send reaches `sendMsg` and meets the refusal.
  isIn.mockImplementation((room) => room === '50')
  await input.send()
  input.sendGif('[GIF666]')
  sendMsg.mockRejectedValueOnce(new Error('no reply'))
  void input.sendPhrase('好球')
  await vi.waitFor(() => expect(toastOverlay.value?.message).toBe('发送失败'))
  expect([controller.text, controller.barrageFontColors]).toEqual(['加油', ['#f00']])
  // Two sends of the same text at once reach `sendMsg` once, which makes four calls in all.
  await Promise.all([input.send(), input.send()])
  expect(sendMsg.mock.calls.map(([text]) => text)).toEqual(['加油', '[GIF666]', '好球', '加油'])
  expect([controller.text, controller.barrageFontColors]).toEqual(['', []])
})
