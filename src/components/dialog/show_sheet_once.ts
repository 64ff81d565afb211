import { type ComponentType, createElement } from 'react'
import { showDialog, showSheet, whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'

type Door<P> = ComponentType<P> & { preload: () => Promise<boolean> }

/** Further taps open no second one while it loads. After that a page above it may need one of its own. */
function _opener(show: typeof showSheet) {
  return async <R, P extends object = object>(door: Door<P>, props: P): Promise<R | undefined> => {
    const isLoaded = await whileHere(oneAtATime(door, door.preload))
    return isLoaded === undefined ? undefined : show<R>(createElement(door, props))
  }
}

/** Loads the sheet's code and shows it. Answers what it is closed with. */
export const showSheetOnce = _opener(showSheet)
export const showDialogOnce = _opener(showDialog)
