/*
 * Loads the advert's body by dynamic import, so that launching can preload it.
 */
import { screen } from '@/platform/screen'

export const LaunchAdvertView = screen(() => import('./launch_advert_body'))
