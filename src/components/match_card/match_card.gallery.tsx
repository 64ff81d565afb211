/*
 * Shows the match card in the states that are hard to come by in real lists: extra time,
 * shoot-outs, walkovers, sets and overlong names. Each entry of the table holds only what differs
 * from a common football match, and _match fills in the rest. The follow state is not part of a
 * record here but is taught to the Relations provider after the first draw.
 */
import { useEffect } from 'react'
import { FavType } from '@/common/fav_type'
import { BkbStatus, FtbStatus } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import { Sample } from '@/gallery/sample'
import { tapped } from '@/gallery/support'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { TimeTool } from '@/utils/text/time_tool'
import { MatCardView } from './mat_card_view'

/**
 * Its id differs from the default 1, so the follow taught below does not reach the samples that
 * keep that id.
 */
const FOLLOWED = { matchID: 2, sportType: SportType.football }
const LONG_NAME = '之江理工大学机械工程学院校友足球俱乐部'
const basketball = { sportType: SportType.basketball, homeScoreAll: 102, awayScoreAll: 99 }

/**
 * The given values are spread last and so win over the defaults. Each call builds a new record, so
 * samples share none.
 */
function _match(values: Partial<MatInfoDataModel> = {}): MatInfoDataModel {
  return MatInfoDataModel.of({
    matchID: 1,
    sportType: SportType.football,
    date: '2026-03-05 19:30:00',
    homeTeamID: 1,
    homeTeamName: '滨江星火',
    homeTeamPhoto: `${location.origin}/storage/team/滨江星火.svg`,
    homeScoreAll: 1,
    awayTeamName: '西溪白鹭',
    awayTeamPhoto: `${location.origin}/storage/team/西溪白鹭.svg`,
    awayScoreAll: 1,
    competitionID: 1,
    competitionName: '杭州城市超级联赛',
    hotCount: 12_345,
    ...values,
  })
}

export default function MatchCardGallery() {
  // The empty dependency list makes this run on mount and not on each later draw.
  useEffect(() => {
    const { matchID: id, sportType } = FOLLOWED
    Provider.of(Relations).learn([{ type: FavType.match, id, sportType, is: true }])
  }, [])
  // Lies 23 minutes back. The streamed sample is in its second half and names no half length, so
  // 30 is added and its clock starts near 53.
  const realTime = TimeTool.dateToString(new Date(Date.now() - 23 * 60_000))
  // The keys serve as titles and as React keys. Scores such as 9 and 10, or 18 and 9, differ in
  // digits on purpose: both brackets must get the width of two.
  const states: Record<string, Partial<MatInfoDataModel>> = {
    followed: FOLLOWED,
    streamed: { status: FtbStatus.SecondHalf, realTime, isOnline: true },
    'extra time': { status: FtbStatus.OvertimeSecondHalf },
    'after penalties, long names': {
      status: FtbStatus.FinishTheField,
      homeScorePoint: 9,
      awayScorePoint: 10,
      homeTeamName: LONG_NAME,
      competitionName: LONG_NAME.repeat(2),
      isHaveRecord: true,
      isHaveCollectVideo: true,
    },
    'postponed, a team removed': { status: FtbStatus.PutOff, homeTeamName: LONG_NAME, homeTeamRemoved: true },
    overtime: { ...basketball, status: BkbStatus.Overtime, otQuarter: 2, proceedTime: 125 },
    'challenge, walkover': {
      sportType: SportType.basketball,
      status: BkbStatus.abstention,
      competitionRules: 3,
      winOutTeamID: 1,
      isChallengeMatch: true,
      challengeMatchNum: 3,
    },
    'in a set': {
      sportType: SportType.volleyball,
      status: 1,
      quarter: 3,
      quarterHomeScore: 18,
      quarterAwayScore: 9,
    },
  }
  return (
    <>
      {Object.entries(states).map(([title, values]) => (
        <Sample key={title} title={title}>
          <MatCardView match={_match(values)} />
        </Sample>
      ))}
      <Sample title="with date, court, shirts and more">
        <MatCardView
          match={_match({ stadiumName: '黄龙体育中心', homeClothesColor: 15, awayClothesColor: 1 })}
          showDate
          showPosition
          showShirtImg
          expansionOnTap={tapped('更多')}
        />
      </Sample>
      <Sample title="nothing known, no bottom bar">
        <MatCardView match={new MatInfoDataModel()} showCompetitionName={false} notUsePushCache />
      </Sample>
    </>
  )
}
