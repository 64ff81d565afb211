/*
 * Loads the schedule's page on demand through a dynamic import.
 */
import { screen } from '@/platform/screen'

export const ScheduleViewV2 = screen(() => import('./schedule/schedule_body'))
