/*
 * Draws the page of a coach or a referee: the person's head with tags, follow button and counts,
 * above four tabs. CoachJudgeDetailState holds the ids, the role and the loaded person, and this
 * component turns them into props for ProfileFrame. Until the ids are found there is just a
 * loading page, because the competition and match tabs ask by staffID. After that the frame shows
 * even while the person is still loading, with isLoaded false.
 */
import { FavType } from '@/common/fav_type'
import { SportType } from '@/common/sport_type'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { LoadingPage } from '@/components/lists/empty_views'
import { MyFollowSubViewDynamic } from '@/pages/user/user_posts_view'
import { useViewState } from '@/platform/view_state'
import type { CoachJudgePageRouter } from '@/routes/entity/team_routers'
import { useRelation } from '@/service/use_relation'
import { ProfileFrame } from '../frame/profile_frame'
import { CoachJudgeCompView } from '../lists/staff_competitions'
import { CoachJudgeMatView } from '../lists/staff_matches'
import { CoachJudgeDetailState } from './coach_judge_detail_state'
import { CoachJudgeTagView } from './coach_judge_tag_view'
import { CoachView } from './coach_view'

/** As the server numbers the posts of referees, and those of coaches in football and elsewhere. */
const REFEREE_POSTS = [0, 1, 2]
/**
 * 7 and 8 stand in both lists of coach posts, so a number can be read only together with the
 * sport.
 */
const FOOTBALL_COACH_POSTS = [5, 6, 7, 8]
const COACH_POSTS = [7, 8, 9, 10]

export default function CoachJudgeDetailView(props: { args: CoachJudgePageRouter }) {
  const state = useViewState(CoachJudgeDetailState, props)
  const { sportType, userID } = props.args
  const thing = { type: state.isReferee ? FavType.judge : FavType.coach, id: state.staffID, sportType }
  // Has to stay above the early return: it is a hook, and React needs the same hooks in the same
  // order at each render. Until the count is known the page shows 0 fans.
  const { count: fans = 0 } = useRelation(thing)
  if (state.isFindingIDs) return <LoadingPage />

  const { loader, isReferee, staffID } = state
  const person = loader.value
  const coachPosts = sportType === SportType.football ? FOOTBALL_COACH_POSTS : COACH_POSTS
  // Shared by the competition and match tabs, so that both cover the same posts: 0 to 2 for a
  // referee, 5 to 8 for a football coach, 7 to 10 for another coach.
  const career = { sportType, staffID, staffTypes: isReferee ? REFEREE_POSTS : coachPosts }
  // Someone with both ids gets both tags, while the follow button and the tabs go by the one role
  // of this page.
  return (
    <ProfileFrame
      isLoaded={person !== undefined}
      sportType={sportType}
      name={person?.realName}
      photo={person?.photo}
      signature={person?.signature}
      appBar={state.appBar}
      follow={
        <FollowBtniew
          favoriteID={staffID}
          favType={isReferee ? FavType.judge : FavType.coach}
          sportType={sportType}
        />
      }
      beside={
        <>
          {state.coachID && <CoachJudgeTagView />}
          {state.refereeID && <CoachJudgeTagView isJudge />}
        </>
      }
      counts={
        <>
          <span>关注：{person?.followSum ?? 0}</span>
          <span>粉丝：{fans}</span>
        </>
      }
      tabs={[
        { name: '主页', view: <CoachView state={state} /> },
        { name: '动态', view: <MyFollowSubViewDynamic userID={userID} /> },
        { name: '赛事', view: <CoachJudgeCompView {...career} /> },
        { name: '比赛', view: <CoachJudgeMatView {...career} /> },
      ]}
      index={state.tabIndex}
      onTab={state.selectTab}
    />
  )
}
