import { useEffect } from 'react'
import { comeback } from '@/platform/comeback'
import { ChangeNotifier } from '@/platform/notifier'

const _retries = new ChangeNotifier()

/** For whoever has just heard from the server again, as a refreshed list has. */
export function retryFailedPictures(): void {
  _retries.notifyListeners()
}

/** Calls `retry` for a failed picture when a list has been refreshed, or the network or a server is back. */
export function usePictureRetry(hasFailed: boolean, retry: () => void): void {
  useEffect(() => {
    if (!hasFailed) return
    const ends = [_retries, comeback].map((source) => source.addListener(retry))
    return () => {
      for (const end of ends) end()
    }
  }, [hasFailed, retry])
}
