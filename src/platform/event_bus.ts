type EventClass<E> = abstract new (...args: never[]) => E

/** Events are told apart by class and delivered after `fire` has returned, in the order of firing. */
export class EventBus {
  private readonly _subscriptions = new Set<(event: object) => void>()

  /** Answers the function that cancels the subscription. */
  on<E extends object>(type: EventClass<E>, listener: (event: E) => void): () => void {
    const subscription = (event: object) => {
      if (event instanceof type) listener(event)
    }
    this._subscriptions.add(subscription)
    return () => this._subscriptions.delete(subscription)
  }

  fire(event: object): void {
    for (const subscription of this._subscriptions) {
      queueMicrotask(() => {
        if (this._subscriptions.has(subscription)) subscription(event)
      })
    }
  }
}
