import { G } from '@/utils/g'

export const MyCompView = {
  /** 0 the competitions that the user manages, 1 those joined, 2 those followed. */
  startMyself: (tabIndex: number) => G.pushNamed('/mineCompetition', tabIndex),
  /** Ends when the page is closed. */
  startMyselfCallback: () => G.pushNamedCallBack('/mineCompetition'),
}
