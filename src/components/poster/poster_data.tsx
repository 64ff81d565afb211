import { type ReactNode, useEffect } from 'react'
import { type Loader, useLoader } from '@/components/lists/loader'
import { PhaseView } from '@/components/lists/loader_view'
import { useListen } from '@/platform/notifier'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import styles from './poster.module.css'

export function usePosterData<T>(request: () => Promise<T | undefined>): Loader<T> {
  useEffect(() => {
    if (NetStateTool.isOffline) G.toast('没有网络')
  }, [])
  return useLoader({ request })
}

interface DataProps<T> {
  loader: Loader<T>
  children: (value: T) => ReactNode
}

/** What the poster has loaded. The capture waits for it. */
export function PosterData<T>({ loader, children }: DataProps<T>) {
  const { phase, value } = useListen(loader)
  if (phase === 'ready') return children(value as T)
  if (phase === 'empty') return null
  return (
    <div className={styles.waiting} aria-busy={phase === 'loading'}>
      <PhaseView of={loader} />
    </div>
  )
}
