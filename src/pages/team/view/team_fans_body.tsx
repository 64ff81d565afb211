/*
 * Lists the users who follow a team, page by page, each with a button to follow them in turn. The
 * paged list asks for a page by number, and the team and sport come from the page's arguments. A
 * row hands its button a callback that reloads the whole list, not just that row.
 */
import { FavType } from '@/common/fav_type'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { Res } from '@/utils/look/res'
import styles from './team_fans_body.module.css'

export default function TeamFansView({ args }: { args: TeamDetailsPageRouter }) {
  // A fan is told apart by user ID, not by place in the list.
  const fans = usePagedList<UserDataModel>({
    request: ({ page }) =>
      new RequestTool().team.teamFans({ page, sportType: args.sportType, teamID: args.teamID }),
    refused: [],
    keyOf: (fan) => fan.id,
  })
  return (
    <>
      <AppNavBar title="粉丝列表" />
      <PagedListView
        className={styles.fans}
        list={fans}
        renderItem={(fan) => <Fan fan={fan} onLogin={() => fans.reload()} />}
      />
    </>
  )
}

/**
 * A fan without a signature gets a fixed line of text. `??` replaces only a missing one, so an
 * empty signature stays empty.
 */
function Fan({ fan, onLogin }: { fan: UserDataModel; onLogin: () => void }) {
  return (
    <article className={styles.fan}>
      <CusImgCacheView
        url={fan.photo}
        w={80}
        h={80}
        imageType={ImgCacheType.userLogo}
        defImagePath={Res.defaultAvatar}
      />
      <div className={styles.texts}>
        <h2 className="ellipsis">{fan.nickName}</h2>
        <p className="clamp">{fan.signature ?? '暂无个性签名'}</p>
      </div>
      <FollowBtniew favoriteID={fan.id} favType={FavType.user} refresh={onLogin} />
    </article>
  )
}
