import { screen } from '@/platform/screen'

/** Closes with true for consent and false for a refusal. */
export const UserClauseDialog = screen(() => import('./user_clause_body'))
