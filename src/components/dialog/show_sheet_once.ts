import { type ComponentType, createElement } from 'react'
import { showSheet } from '@/platform/navigator'

type Door<P> = ComponentType<P> & { preload: () => Promise<boolean> }

const _open = new Set<unknown>()

/** Loads the sheet's code and shows it until it is closed. Further taps meanwhile open no second one. */
export async function showSheetOnce<P extends object>(door: Door<P>, props: P): Promise<void> {
  if (_open.has(door)) return
  _open.add(door)
  try {
    await door.preload()
    await showSheet(createElement(door, props))
  } finally {
    _open.delete(door)
  }
}
