import { EventBus } from '@/platform/event_bus'

export const eventBus = new EventBus()

export function sleep(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms))
}
