import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { FollowRow } from '@/components/cards/follow_row'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { MyFollowView } from '@/pages/mine/my_follow_view'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import styles from './organiz_fans.module.css'

export default function ManageOrganizFansView({ args }: { args: OrganiPageRouter }) {
  const action = useAction()
  const fans = usePagedList<UserDataModel>({
    request: ({ page }) => new RequestTool().organization.organizationFansList(args.organizationID, page),
    keyOf: (fan) => fan.id,
    keepsRows: true,
    isOwn: true,
  })
  const openFan = (fan: UserDataModel) =>
    action.run(async () => {
      const user = await new RequestTool().user.getUserPerson(fan.id)
      if (!user) return G.toast('主播不存在')
      const { id: userId, canLive: isLive, roomID: roomId } = user
      MyFollowView.startMyself(UserPageRouter.of({ userId, isLive, roomId }))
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
              favoriteId: fan.id,
              favType: FavType.user,
              unText: '+ 关注',
              refresh: () => void fans.reload(),
            }}
            onTap={() => void openFan(fan)}
          />
        )}
      />
    </>
  )
}
