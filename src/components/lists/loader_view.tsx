import type { ReactNode } from 'react'
import { useListen } from '@/platform/notifier'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Res } from '@/utils/look/res'
import { CusDefDisplayView, CusLoadErrorView, CusLoadingView, CusNoNetView } from './empty_views'
import type { Loader, LoadPhase } from './loader'
import { RefreshScroll } from './pull_to_refresh'

/** A screen's own view for a phase, or only its own text under the usual picture. */
export type PhaseViews = Partial<Record<Exclude<LoadPhase, 'ready'>, ReactNode>>

const PICTURES = { empty: () => Res.noData, failed: () => Res.loadError, offline: () => Res.noNetwork }

/** What stands in the content's place while there is none. */
export function PhaseView({
  of,
  views,
}: {
  of: { phase: LoadPhase; reload(): unknown }
  views?: PhaseViews
}) {
  const phase = of.phase === 'failed' && NetStateTool.isOffline ? 'offline' : of.phase
  if (phase === 'ready') return null
  const own = views?.[phase]
  const retry = { showButton: true, onTap: () => void of.reload() }
  if (typeof own === 'string' && phase !== 'loading') {
    return <CusDefDisplayView image={PICTURES[phase]()} message={own} {...retry} />
  }
  if (own !== undefined) return own
  if (phase === 'loading') return <CusLoadingView />
  if (phase === 'offline') return <CusNoNetView {...retry} />
  if (phase === 'failed') return <CusLoadErrorView {...retry} />
  return <CusDefDisplayView image={Res.noData} message="暂无数据" {...retry} />
}

interface Props<T> extends PhaseViews {
  loader: Loader<T>
  /** Puts the content into a scroller. Without it the content has to scroll by itself. */
  scrolls?: boolean
  /** The same, in one that can be pulled down. */
  pullDown?: boolean
  children: (value: T) => ReactNode
}

export function LoaderView<T>({ loader, scrolls, pullDown, children, ...views }: Props<T>) {
  const { phase, value, controller } = useListen(loader)
  const content = phase === 'ready' ? children(value as T) : <PhaseView of={loader} views={views} />
  if (!scrolls && !pullDown) return content
  return (
    <RefreshScroll controller={controller} onRefresh={pullDown ? () => void loader.refresh() : undefined}>
      {content}
    </RefreshScroll>
  )
}
