/*
 * Turns a player's loaded details into the parts that ProfileFrame arranges: follow button,
 * measures, counts and four tabs. The state's loader decides what is seen: a loading page first,
 * then the frame with either the tabs or the loader's phase in their place. The fan count comes
 * separately, through the relation hook.
 */
import { FavType } from '@/common/fav_type'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { LoadingPage } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import { TeamVideoView } from '@/pages/team/team_video_view'
import { FollowListType } from '@/pages/user/follow_list_view'
import { openFollowSheet } from '@/pages/user/open_follow_sheet'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { type PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { ProfileFrame } from '../frame/profile_frame'
import styles from '../frame/profile_frame.module.css'
import { ContentView } from './content_view'
import own from './home.module.css'
import { ArchiveView } from './player_archive_view'
import { PlayerDetailState } from './player_detail_state'
import { PlayerHomeView } from './player_home_view'

/**
 * One shared blank player, so that the code below can read fields without checking for a missing
 * value. It must never be written to.
 */
const NOBODY = new PlayerDetailsDataModel()

export default function PlayerDetailView(props: { args: PlayerDetailsPageRouter }) {
  const state = useViewState(PlayerDetailState, props)
  const { user } = useProvider(UserModelNoti)
  const { loader } = state
  const player = loader.value ?? NOBODY
  // Called before the early return below, because React needs the same hooks in the same order on
  // each render. Until the player is loaded it is asked with the blank player's fields.
  const { count: fans = 0 } = useRelation({
    type: FavType.player,
    id: player.playerID,
    sportType: player.sportType,
  })
  if (loader.phase === 'loading') return <LoadingPage />

  // These come from the route and not from the loaded player, so they are there even when loading
  // has failed.
  const { sportType, playerID, subTabIndex } = props.args
  // The check for undefined matters: without a signed-in user nobody's profile counts as one's
  // own, and the follow button stays.
  const isOwn = user !== undefined && user.id === player.userID
  // The video tab reuses the team page's view, so the player's ID travels in a team route with
  // playerMode set.
  const videos = TeamDetailsPageRouter.of({ sportType, playerMode: true, playerID })
  const showFans = () => openFollowSheet({ listType: FollowListType.fans, playerID, sportType })
  // After a failure the frame is still drawn, with the blank player's dashes and zeros, and lack
  // takes the place of the tabs.
  return (
    <ProfileFrame
      isLoaded={loader.value !== undefined}
      sportType={sportType}
      name={player.playerName}
      photo={player.photo}
      signature={player.signature}
      appBar={state.appBar}
      follow={
        !isOwn && (
          <FollowBtniew
            favoriteID={player.playerID?.toString()}
            favType={FavType.player}
            sportType={player.sportType}
          />
        )
      }
      beside={
        <span className={styles.measures}>{`${player.height || '-'}cm / ${player.weight || '-'}kg`}</span>
      }
      counts={
        <>
          <span>关注：{player.followSum ?? 0}</span>
          <button type="button" onClick={showFans}>
            粉丝：{fans}
          </button>
          <span>身价：{G.formatHotCount(player.worth)}</span>
        </>
      }
      tabs={[
        { name: '主页', view: <PlayerHomeView data={player} /> },
        { name: '动态', view: <ContentView userID={player.userID} /> },
        {
          name: '视频',
          view: (
            <div className={own.videos}>
              <TeamVideoView args={videos} initialIndex={subTabIndex} />
            </div>
          ),
        },
        { name: '档案', view: <ArchiveView data={player} /> },
      ]}
      index={state.tabIndex}
      onTab={state.selectTab}
      lack={!loader.value && <PhaseView of={loader} />}
    />
  )
}
