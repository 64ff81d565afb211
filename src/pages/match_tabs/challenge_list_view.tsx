/*
 * Puts the challenge list behind a dynamic import and adds a `show` that opens it in a sheet.
 */
import { showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import type { ChallengeListProps } from './panels/challenge_list_body'

export const ChallengeListView = screen(() => import('./panels/challenge_list_body'), {
  show: (props: ChallengeListProps): void => void showSheet(<ChallengeListView {...props} />),
})
