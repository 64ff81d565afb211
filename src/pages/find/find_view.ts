import { screen } from '@/platform/screen'

/** The "发现" tab. */
export const FindView2 = screen(() => import('./find_body'))
