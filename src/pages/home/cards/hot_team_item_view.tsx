/*
 * Turns content items into a strip of team cards, where an item's team supplies the logo, name,
 * record, follow target and tap action, and the item's colours tint the ground behind that logo.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { openTeam, teamFollow } from './card_actions'
import { recordText } from './card_texts'
import { Strip, StripCard, TintedGround } from './strip_card'

export function HotTeamItemView({ items }: { items: DisDataModel[] }) {
  // An item without a team becomes an empty array, which flatMap drops, so Strip counts real cards
  // and draws nothing when no item has a team.
  return (
    <Strip>
      {items.flatMap(({ team, iconColors, pubTime }, at) =>
        team ? (
          <StripCard
            key={at}
            kind="team"
            ground={<TintedGround colors={iconColors} url={team.teamLogo} />}
            picture={
              <CusImgCacheView
                url={team.teamLogo}
                imageType={ImgCacheType.sportTeamCircle}
                sportType={team.sportType}
              />
            }
            name={team.teamName}
            note={recordText(team)}
            follow={teamFollow(team, pubTime)}
            onTap={() => openTeam(team)}
          />
        ) : (
          []
        ),
      )}
    </Strip>
  )
}
