import { screen } from '@/platform/screen'

/** What a user has published: `<MyFollowSubViewDynamic userID={id} />`. It fills a flex column. */
export const MyFollowSubViewDynamic = screen(() => import('./posts/user_posts_body'))
