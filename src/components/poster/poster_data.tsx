import type { ReactNode } from 'react'
import { type Loader, useLoader } from '@/components/lists/loader'
import { PhaseView } from '@/components/lists/loader_view'
import { usePictureRetry } from '@/components/pictures/picture_retry'
import { useListen } from '@/platform/notifier'
import styles from './poster.module.css'

/** What has failed is tried again before the capture. */
export function usePosterData<T>(request: (isQuiet: boolean) => Promise<T | undefined>): Loader<T> {
  const loader = useLoader({ request, tellsOffline: true })
  usePictureRetry(loader.phase === 'failed', () => void loader.reload())
  return loader
}

interface DataProps<T> {
  loader: Loader<T>
  children: (value: T) => ReactNode
}

/** What the poster has loaded. The capture waits for it, and refuses a poster that is without it. */
export function PosterData<T>({ loader, children }: DataProps<T>) {
  const { phase, value } = useListen(loader)
  if (phase === 'ready') return children(value as T)
  if (phase === 'empty') return null
  return (
    <div className={styles.waiting} data-unloaded>
      <PhaseView of={loader} />
    </div>
  )
}
