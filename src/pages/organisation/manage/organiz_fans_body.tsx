/*
 * Shows the fans of one organisation as a paged list of rows with photo, name and follow control.
 * The list hook asks for one page at a time, and PagedListView passes each fan to a FollowRow. The
 * fan's ID links the parts: it identifies the row, names whom to follow and tells pushStreamer
 * whom to open.
 */
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { FollowRow } from '@/components/cards/follow_row'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { pushStreamer } from '@/service/open_user'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import styles from './organiz_fans.module.css'

export default function ManageOrganizFansView({ args }: { args: OrganiPageRouter }) {
  // One action is shared by the rows and handed to pushStreamer with the ID of the fan tapped.
  const action = useAction()
  const fans = usePagedList<UserDataModel>({
    // The list supplies the page number, while the organisation stays the one from the route.
    request: ({ page }) =>
      new RequestTool().organization.organizationFansList({ organizationID: args.organizationID, page }),
    keyOf: (fan) => fan.id,
    keepsRows: true,
    isOwn: true,
  })
  return (
    <>
      <AppNavBar
        title="粉丝列表"
        titleColor="#fff"
        bgColor={DefThemeColor.minePublishTopBG}
        brightness="dark"
      />
      <PagedListView
        className={styles.fans}
        list={fans}
        renderItem={(fan) => (
          <FollowRow
            name={fan.nickName ?? ''}
            leading={
              <CusImgCacheView
                className={styles.photo}
                url={fan.photo}
                w={88}
                h={88}
                imageType={ImgCacheType.userLogo}
                defImagePath={Res.defaultAvatar}
              />
            }
            follow={{
              favoriteID: fan.id,
              favType: FavType.user,
            }}
            onTap={() => void pushStreamer(action, fan.id)}
          />
        )}
      />
    </>
  )
}
