/*
 * Shows a topic's picture as a circle of the given size, with a default image for the view to use.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Res } from '@/utils/look/res'

export function TopicPicture({ url, size }: { url: string | undefined; size: number }) {
  return (
    <CusImgCacheView
      url={url}
      w={size}
      h={size}
      borderShape="circle"
      defImagePath={Res.png('huati_default')}
    />
  )
}
