/*
 * Lays out players as a strip of cards with photo, worth and follow button. The player data comes
 * from inside each content item, while the background and the publishing date come from the item
 * itself.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { openPlayer, playerFollow } from './card_actions'
import { starBackground } from './card_texts'
import { Strip, StripCard } from './strip_card'

export function HotStarItemView({ items }: { items: DisDataModel[] }) {
  // Items without a player are dropped by returning an empty array. Keys keep the original
  // positions, so if the second of three is dropped, the others have keys 0 and 2.
  return (
    <Strip>
      {items.flatMap(({ player, bgPhoto, pubTime }, at) =>
        player ? (
          <StripCard
            key={at}
            kind="star"
            ground={
              <CusImgCacheView url={starBackground(bgPhoto)} defImagePath={starBackground()} defFit="cover" />
            }
            picture={<CusImgCacheView url={player.photo} defImagePath={Res.defaultAvatar} />}
            name={player.playerName}
            note={`身价：${G.formatHotCount(player.worth)}`}
            follow={playerFollow(player, pubTime)}
            onTap={() => openPlayer(player)}
          />
        ) : (
          []
        ),
      )}
    </Strip>
  )
}
