/*
 * Draws one button that shows the icon and name of the tied circle, or a placeholder picture and a
 * prompt while there is none. It keeps no state: a tap only calls `onTap`, and a new choice has to
 * come back in through `circle`.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import { Res } from '@/utils/look/res'
import styles from './pub_body.module.css'

/** The row with what the publication is tied to. */
export function PubSelectRelated({ circle, onTap }: { circle?: AllCircleListBeanModel; onTap: () => void }) {
  // Used twice: as the picture for no choice, and as the fallback image handed to the icon's view.
  const placeholder = Res.getPubAssetImg('pub_related_type_select')
  return (
    <button type="button" className={styles.related} onClick={onTap}>
      {circle ? (
        <CusImgCacheView url={circle.relatedIcon} w={56} h={56} borderRadius={8} defImagePath={placeholder} />
      ) : (
        <img className={styles.unrelated} src={placeholder} alt="" />
      )}
      <span className="ellipsis">{circle?.relatedName ?? '选择关联类型'}</span>
      <Icon name="forward" />
    </button>
  )
}
