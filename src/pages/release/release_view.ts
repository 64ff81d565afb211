import { screen } from '@/platform/screen'

/** The "发布" tab. */
export const ReleaseView = screen(() => import('./tab/release_body'))
