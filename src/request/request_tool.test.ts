/*
 * Checks what callers of `RequestTool` see when a request class can't be loaded.
 */
import { expect, test, vi } from 'vitest'
import { toastOverlay } from '@/platform/overlay'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TransportError } from './http_client'
import { RequestTool } from './request_tool'

// Vitest moves these mocks above the imports, so each `import()` of the two modules rejects.
vi.mock('./request_stat', () => Promise.reject(new Error('chunk lost')))
vi.mock('./request_match', () => Promise.reject(new Error('chunk lost')))

test("when a class can't load, background calls stay silent and the others fail like a lost connection", async () => {
  NetStateTool.currentState = 'none'
  const api = new RequestTool()
  await api.stat.addDeviceRecord()
  expect(await api.match.getLivePlayerAdvertising(2)).toEqual([])
  expect((await api.match.adLivePlayerAdvertisingHitsCallBack('1')).ok).toBe(false)
  expect(toastOverlay.value).toBeUndefined()

  // Comes last because this call shows a toast, which would spoil the check above that background
  // calls show none.
  await expect(api.match.liveProgramList(1)).rejects.toBeInstanceOf(TransportError)
  expect(toastOverlay.value?.message).toBe('当前无法连接到网络!')
})
