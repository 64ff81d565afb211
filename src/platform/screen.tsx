import { type ComponentProps, type ComponentType, useEffect, useState } from 'react'
import { FailureView } from './failure_view'
import { lostCode } from './lost_code'
import { Spinner } from './overlay_view'
import styles from './screen.module.css'
import { useViewState, ViewState } from './view_state'

const RETRY_MS = 500

class MissingState extends ViewState<{ onReturn(): unknown }> {
  didReturn() {
    this.props.onReturn()
  }
}

function MissingView({ onReturn, ...failure }: ComponentProps<typeof FailureView> & MissingState['props']) {
  useViewState(MissingState, { onReturn })
  return <FailureView {...failure} />
}

/** A door: a view whose code loads when it is first shown, with its openers as static members. */
export function screen<P extends object, Openers extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  openers?: Openers,
) {
  let Body: ComponentType<P> | undefined
  let lastError: unknown

  /** Answers whether the code is there. Call it when the screen is likely to be opened next. */
  async function preload(): Promise<boolean> {
    try {
      Body ??= (await load()).default
      return true
    } catch (error) {
      console.warn('A screen failed to load', error)
      lostCode.shown.add(error as Error)
      lastError = error
      return false
    }
  }

  // biome-ignore lint/correctness/noComponentHookFactories: Modules make their doors once, when they are imported.
  function Door(props: P) {
    const [phase, setPhase] = useState<'loading' | 'failed' | 'ready'>(Body ? 'ready' : 'loading')
    useEffect(() => {
      if (phase !== 'loading') return
      void preload()
        .then((loaded) => loaded || new Promise((resolve) => setTimeout(resolve, RETRY_MS)).then(preload))
        .then((loaded) => setPhase(loaded ? 'ready' : 'failed'))
    }, [phase])

    if (Body) return <Body {...props} />
    if (phase === 'failed') {
      const message = navigator.onLine ? undefined : '你家的网络不给力呀'
      const retry = async () => (await lostCode.restart(lastError)) || setPhase('loading')
      const retryQuietly = async () => (await preload()) && setPhase('ready')
      return <MissingView message={message} onRetry={retry} onReturn={retryQuietly} />
    }
    return (
      <div className={styles.waiting}>
        <Spinner />
      </div>
    )
  }

  return Object.assign(Door, { preload }, openers as Openers)
}

/** A screen on which the user writes, searches, or chooses something to send. It closes for the next user. */
export const form: typeof screen = (load, openers) => Object.assign(screen(load, openers), { isForm: true })
