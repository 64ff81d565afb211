/*
 * Drives a `ViewState` subclass without React, on fake timers, and judges it by the order of
 * entries in `seen`. `initState` registers timers and a bus listener, while `load` sends delayed
 * replies through `latest`. Each test starts with a newly mounted state.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { EventBus } from './event_bus'
import { ViewState } from './view_state'

class Ping {}

class ListState extends ViewState<{ bus: EventBus }> {
  seen: string[] = []

  initState() {
    this.every(1000, () => this.seen.push('tick'))
    this.after(1500, () => this.seen.push('later'))
    this.own(this.props.bus.on(Ping, () => this.seen.push('ping')))
  }

  async load(ms: number, name: string, { key = '', fails = false } = {}) {
    const reply = new Promise<string>((resolve, reject) => setTimeout(fails ? reject : resolve, ms, name))
    this.seen.push(await this.latest(reply, key).catch((error) => `failed ${error}`))
  }
}

let state: ListState
beforeEach(() => {
  vi.useFakeTimers()
  state = new ListState({ bus: new EventBus() }).mount()
})
afterEach(() => vi.useRealTimers())

test('a late reply or failure never overtakes a newer request of the same key', async () => {
  void state.load(300, 'old')
  void state.load(50, 'older', { fails: true })
  void state.load(400, 'other', { key: 'header', fails: true })
  void state.load(100, 'new')
  // 'new' is the last request under the empty key, so the failure at 50 ms and the reply at 300
  // add nothing; 'header' still fails at 400.
  await vi.advanceTimersByTimeAsync(500)
  expect(state.seen).toEqual(['new', 'failed other'])
})

test('nothing reaches a state after it is gone: replies, timers, events or changes', async () => {
  state.props.bus.fire(new Ping())
  await vi.advanceTimersByTimeAsync(1000)
  // `splice(0)` also empties the list, so the final check sees only later entries.
  expect(state.seen.splice(0)).toEqual(['ping', 'tick'])

  void state.load(100, 'late')
  state.props.bus.fire(new Ping())
  state.unmount()
  state.setState(() => state.seen.push('change'))
  await vi.advanceTimersByTimeAsync(5000)
  expect(state.seen).toEqual([])
})
