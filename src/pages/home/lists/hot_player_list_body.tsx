/*
 * Lists the hot players page by page. usePagedList loads the rows through ToolBarReqService, and
 * PagedListView calls row to draw a player as a ListRow with picture, worth, team and follow
 * button.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { openPlayer, playerFollow } from '../cards/card_actions'
import { CardFollowBtn } from '../cards/card_follow_btn'
import { ListGround } from './list_ground'
import { keyInSport } from './list_keys'
import { ListRow } from './list_row'
import styles from './lists.module.css'

export default function HotPlayerListView() {
  const list = usePagedList<PlayerInfoDataModel>({
    request: ({ page }) => new ToolBarReqService().getHotPlayersList(page),
    // The sport belongs to the key so that players of two sports who share an ID, say 10, remain
    // two rows.
    keyOf: ({ sportType, playerID }) => keyInSport(sportType, playerID),
  })
  // The follow button and the tap on the row are separate actions, both made from the same player:
  // one gets a target to follow, the other opens the player's page.
  const row = (player: PlayerInfoDataModel) => (
    <ListRow
      picture={
        <CusImgCacheView
          className={styles.picture}
          url={player.photo}
          defImagePath={Res.defaultAvatar}
          borderRadius={12}
        />
      }
      name={player.playerName}
      mark={<b className={styles.worth}>身价:{G.formatHotCount(player.worth)}</b>}
      note={player.teamName}
      button={<CardFollowBtn target={playerFollow(player)} />}
      onTap={() => openPlayer(player)}
    />
  )
  // The panel waits for the ready phase, while the list itself is drawn in all phases.
  return (
    <>
      <AppNavBar title="热门球星" />
      <ListGround isPanel={list.phase === 'ready'}>
        <PagedListView list={list} renderItem={row} />
      </ListGround>
    </>
  )
}
