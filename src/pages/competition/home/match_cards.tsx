/*
 * Draws the home tab's cards for recent matches, videos and activities inside the shared card
 * frame. Each takes the items of one row and turns a tap into navigation: to a match, a video's
 * page or an activity. The match and video cards also get animateTo, with which their button for
 * more moves to another tab of the same competition.
 */
import { CardTap } from '@/components/buttons/card_tap'
import { CusActivView } from '@/components/cards/cus_activ_view'
import { HotMatchView } from '@/components/display/hot_match_view'
import { VideoEntryView } from '@/components/video/team_video_item_view'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { openActivity } from '@/pages/live_room/open_activity'
import { openMatch } from '@/pages/match/open_match'
import { Provider } from '@/platform/notifier'
import { CompCollePos } from '@/provider/comp_colle_pos'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { CompTab } from '../details/comp_tab'
import styles from './home.module.css'
import { type CardProps, HomeCard } from './home_card'
import type { HomeProps } from './home_state'

export function RecentMatches({ name, items, animateTo }: CardProps & Pick<HomeProps, 'animateTo'>) {
  // The fallback title serves only a missing name; an empty one is kept. Items without a match
  // ignore the tap.
  return (
    <HomeCard title={name ?? '近期比赛'} onMore={() => animateTo(CompTab.schedule)}>
      <HotMatchView
        className={styles.matches}
        items={items}
        onTap={({ match }) => match && openMatch(match)}
      />
    </HomeCard>
  )
}

export function Videos({
  name,
  items,
  detail,
  animateTo,
}: CardProps & Pick<HomeProps, 'detail' | 'animateTo'>) {
  // The kind of video is read from the group's name: one containing 回放 gives 1, any other or a
  // missing name gives 0.
  const videoType = name?.includes('回放') ? 1 : 0
  const owner = { videoType, sportType: detail.sportType, id: detail.competitionID }
  const showAll = () => {
    // The index is set before the move, so the videos tab finds the matching kind already chosen
    // when it comes into view.
    Provider.of(CompCollePos).index = videoType
    animateTo(CompTab.videos)
  }
  return (
    <HomeCard title={name ?? '最新集锦'} onMore={showAll} className={styles.videos}>
      <div className={styles.videoGrid}>
        {items.map((item, at) => (
          <VideoEntryView
            key={at}
            entry={item}
            onTap={() => G.pushNamed('/collectRelay', CollectReplayData.of({ ...owner, item }))}
          />
        ))}
      </div>
    </HomeCard>
  )
}

export function CompeActiveView({ name, items }: CardProps) {
  return (
    <HomeCard title={name}>
      {items.map(({ title, iconUrl: titleImg, contentID: roomID, pubTime: startTime, status }, at) => {
        // The display entry is recast as an activity: contentID serves as roomID and pubTime as
        // startTime. The same model draws the card and is opened by the tap.
        const model = MatActivModel.of({ title, titleImg, roomID, startTime, status })
        return (
          <div key={at} className={styles.activity}>
            <CusActivView model={model} />
            <CardTap label={title} onTap={() => void openActivity(model)} />
          </div>
        )
      })}
    </HomeCard>
  )
}
