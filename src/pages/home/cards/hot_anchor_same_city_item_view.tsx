/*
 * Lays out anchors as a strip of cards, each with a tinted ground, avatar, heat and follow button.
 * The follow target comes from anchorFollow, and a tap goes through pushUserPerson, which gets a
 * toast to show for a missing anchor.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useAction } from '@/platform/view_state'
import { pushUserPerson } from '@/service/open_user'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { anchorFollow } from './card_actions'
import { Strip, StripCard, TintedGround } from './strip_card'

export function HotAnchorSameCityItemView({ items }: { items: DisDataModel[] }) {
  // Taken once for the whole strip, since a hook may not be called inside the map or a tap
  // handler; the cards share it.
  const action = useAction()
  return (
    <Strip>
      {items.map((item, at) => (
        <StripCard
          key={at}
          kind="anchor"
          ground={<TintedGround colors={item.iconColors} url={item.iconUrl} />}
          picture={
            <CusImgCacheView
              url={item.iconUrl}
              imageType={ImgCacheType.anchorLogo}
              defImagePath={Res.defaultAvatar}
            />
          }
          name={item.title}
          note={
            <>
              <img src={Res.png('hot_white')} alt="人气" />
              {G.formatHotCount(item.hotCount, 'W')}
            </>
          }
          follow={anchorFollow(item)}
          onTap={() => pushUserPerson(action, item, { onMissing: () => G.toast('主播不存在') })}
        />
      ))}
    </Strip>
  )
}
