import { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

/** The page of one post, article or notice. */
export const ContentDetailView = {
  /** With `comp` it is that competition's notice. Answers a `ContentDelModel` after a delete. */
  launch(
    publishDate: string | undefined,
    id: string | undefined,
    { comp, user }: Pick<ContentDetailPageRouter, 'comp' | 'user'> = {},
  ) {
    return G.pushNamedCallBack('/contentDetails', ContentDetailPageRouter.of({ id, publishDate, comp, user }))
  },
}
