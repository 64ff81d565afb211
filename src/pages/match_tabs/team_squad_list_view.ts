/*
 * Wraps the squad body in a dynamic import, so its code can load separately.
 */
import { screen } from '@/platform/screen'

export const TeamSquadListView = screen(() => import('./squad/team_squad_list_body'))
