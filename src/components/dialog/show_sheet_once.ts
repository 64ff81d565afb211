import { type ComponentType, createElement } from 'react'
import { showSheet } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'

type Door<P> = ComponentType<P> & { preload: () => Promise<boolean> }

/** Loads the sheet's code and shows it until it is closed. Further taps meanwhile open no second one. */
export async function showSheetOnce<P extends object>(door: Door<P>, props: P): Promise<void> {
  await oneAtATime(door, async () => {
    await door.preload()
    await showSheet(createElement(door, props))
  })
}
