import { onTestFinished, vi } from 'vitest'
import { WebSocket } from 'ws'
import { ANDROID_EVENTS_CHANNEL } from '@/platform/channel_names'
import { connectHost } from '@/platform/host'
import { startHostEvents } from '@/service/host_events'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'

/** An Android host that has a real push socket and nothing else. Answers once the app is registered on it. */
export async function startSocketHost(): Promise<void> {
  let socket: WebSocket | undefined
  const report = (event: object) =>
    tellApp(
      JSON.stringify({
        type: 'call',
        channel: ANDROID_EVENTS_CHANNEL,
        method: 'websocket',
        args: JSON.stringify(event),
      }),
    )
  const tellApp = connectHost({
    describe: () => '{"platform":"android"}',
    postMessage(message) {
      const { id, method, args } = JSON.parse(message)
      if (method === 'ws_init') {
        socket = new WebSocket(args)
          .on('message', (frame) => report({ type: 1, message: String(frame) }))
          .on('close', () => report({ type: 2 }))
          .on('error', console.warn)
      } else if (method === 'ws_send') socket?.send(args)
      else if (method === 'ws_release') socket?.removeAllListeners('close').close()
      tellApp(JSON.stringify({ type: 'result', id }))
    },
  })
  const stopHostEvents = startHostEvents()
  onTestFinished(() => {
    NativeSocketTool.releaseSocket()
    stopHostEvents()
  })
  await reconnect()
}

/** Spares the test the wait before the app would reconnect by itself. */
export async function reconnect(): Promise<void> {
  // The rejoin comes a moment after the registration, and would refetch what the test caches in between.
  const rejoin = vi.spyOn(ScorePushReqService.prototype, 'joinSocket').mockClear()
  await NativeSocketTool.initSocket()
  await vi.waitUntil(() => rejoin.mock.calls.length > 0, 5000)
}
