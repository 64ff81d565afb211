import { useEffect } from 'react'
import { ChangeNotifier } from '@/platform/notifier'
import { NetStateTool } from '@/utils/host/net_state_tool'

const _retries = new ChangeNotifier()

/** For whoever has just heard from the server again, as a refreshed list has. */
export function retryFailedPictures(): void {
  _retries.notifyListeners()
}

/** Calls `retry` for a failed picture when a list has been refreshed or the network is back. */
export function usePictureRetry(hasFailed: boolean, retry: () => void): void {
  useEffect(() => {
    if (!hasFailed) return
    const ends = [_retries, NetStateTool.state].map((source) =>
      source.addListener(() => NetStateTool.isOffline || retry()),
    )
    return () => {
      for (const end of ends) end()
    }
  }, [hasFailed, retry])
}
