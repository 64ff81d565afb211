import { createContext, useCallback, useContext, useSyncExternalStore } from 'react'

/** Versions are unique across notifiers: React drops a redraw that moves to another one of equal version. */
let _lastVersion = 0

/** State that says when it changed. */
export class ChangeNotifier {
  private readonly _listeners = new Set<() => void>()
  private _version = ++_lastVersion

  /** Answers the function that removes the listener again. */
  readonly addListener = (listener: () => void): (() => void) => {
    this._listeners.add(listener)
    return () => this._listeners.delete(listener)
  }

  readonly getVersion = (): number => this._version

  get hasListeners(): boolean {
    return this._listeners.size > 0
  }

  notifyListeners(): void {
    this._version = ++_lastVersion
    for (const listener of [...this._listeners]) {
      try {
        if (this._listeners.has(listener)) listener()
      } catch (error) {
        console.error(error)
      }
    }
  }
}

export class ValueNotifier<T> extends ChangeNotifier {
  constructor(private _value: T) {
    super()
  }

  get value(): T {
    return this._value
  }

  set value(value: T) {
    if (Object.is(value, this._value)) return
    this._value = value
    this.notifyListeners()
  }
}

const _instances = new Map<unknown, ChangeNotifier>()

/** The notifiers that live for the whole run. Each is made on first use, so it loads with its first user. */
export const Provider = {
  of<N extends ChangeNotifier>(type: new () => N): N {
    if (!_instances.has(type)) _instances.set(type, new type())
    return _instances.get(type) as N
  },

  /** Starts afresh, as a new run would. */
  reset(): void {
    _instances.clear()
  },
}

const _silent = new ChangeNotifier()

/** Draws the view again whenever the notifier changes. */
export function useListen<N extends ChangeNotifier | undefined>(notifier: N): N {
  const source = notifier ?? _silent
  useSyncExternalStore(source.addListener, source.getVersion)
  return notifier
}

/** Whether the tab shows in which a view stands, and those around it. */
export const ShownTab = createContext(new ValueNotifier(true))

/** The same for the shell's tabs alone. Others come into sight before they show: a finger pulls them in. */
export const ShownShellTab = createContext(new ValueNotifier(true))

/** `useListen` for what changes all the time, such as scores. In a hidden tab of the shell it waits for that to show. */
export function useListenInTab(notifier: ChangeNotifier): void {
  const isShown = useContext(ShownShellTab)
  const subscribe = useCallback(
    (redraw: () => void) => {
      const leaveNotifier = notifier.addListener(() => isShown.value && redraw())
      const leaveTab = isShown.addListener(redraw)
      return () => {
        leaveNotifier()
        leaveTab()
      }
    },
    [notifier, isShown],
  )
  useSyncExternalStore(subscribe, notifier.getVersion)
}

export function useProvider<N extends ChangeNotifier>(type: new () => N): N {
  return useListen(Provider.of(type))
}
