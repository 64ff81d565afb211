import { screen } from '@/platform/screen'

/** An organisation as a tab of the home page. */
export const SpecialTopicView = screen(() => import('./home/special_topic_body'))
