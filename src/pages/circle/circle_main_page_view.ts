import { G } from '@/utils/g'

export const CircleMainPageView = {
  /** Takes a circle's id, or a topic's name between two "#" marks. */
  startMyself(target: string | undefined): void {
    if (target) G.pushNamed('/circle', target)
  },
}
