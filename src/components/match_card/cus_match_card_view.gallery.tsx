/*
 * Shows the match card in the gallery, once with live matches and once with fixed samples. The
 * live matches come from the showcase data and join the score push, so their cards change while
 * shown. Two actions write to the watch history and read it back, which makes the cards' score
 * saving visible. The fixed samples stay out of the push and cover states that are hard to meet
 * live.
 */
import { useEffect } from 'react'
import { PageIndexType } from '@/common/page_index_type'
import { Action, Sample } from '@/gallery/sample'
import { control } from '@/gallery/showcase'
import { Inset, picture, tapped, useLoaded } from '@/gallery/support'
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { MatchCard } from './cus_match_card_view'

/**
 * `values` is spread last, so each sample overrides only what it is about; the rest is a 2 to 2
 * football match.
 */
const sample = (values: Partial<MatInfoDataModel>) =>
  MatInfoDataModel.of({
    sportType: 0,
    competitionName: '杭州城市足球超级联赛',
    date: '2026-05-16 19:30:00',
    homeTeamName: '青禾联',
    homeTeamPhoto: picture('team', '青禾联'),
    awayTeamName: '钱塘潮',
    awayTeamPhoto: picture('team', '钱塘潮'),
    homeScoreAll: 2,
    awayScoreAll: 2,
    ...values,
  })

/**
 * The shoot-out keeps the 2 to 2 score and adds 4 to 3 in points, along with both recording flags.
 * The long names go with a picture that can't load, and the empty model shows the card's fallbacks
 * for missing names and status.
 */
const samples = () => ({
  'not started': sample({ status: 0 }),
  'shoot-out': sample({
    status: 4,
    homeScorePoint: 4,
    awayScorePoint: 3,
    isHaveCollectVideo: true,
    isHaveRecord: true,
  }),
  postponed: sample({ status: 13 }),
  'long names, broken badge': sample({
    sportType: 1,
    status: 9,
    competitionName: '“钱江杯”长三角高校校友会暨未来科技城企业职工篮球邀请赛总决赛',
    homeTeamName: '未来科技城程序员篮球俱乐部',
    awayTeamPhoto: picture('missing', 'badge'),
    homeScoreAll: 108,
    awayScoreAll: 112,
  }),
  'no data': MatInfoDataModel.of({}),
})

async function liveMatches(): Promise<MatInfoDataModel[]> {
  const data = await control('showcase')
  // One match of each sport, in a fixed order: the history action below takes the first, which is
  // the football one.
  return [data.football, data.basketball, data.badminton].map((json) => MatInfoDataModel.fromJson(json))
}

export default function MatchCardGallery() {
  const [live] = useLoaded(liveMatches)
  // The arrow returns what `joinScorePush` returns, which React then runs as the cleanup. Until
  // the matches have loaded, it joins with an empty list. Their arrival cleans that up and joins
  // again with the real ones.
  useEffect(() => new ScorePushReqService().joinScorePush(live ?? [], PageIndexType.listPages), [live])
  const history = new WatchHistoryReqService()
  // The history row is built from the match's JSON with its `id` set to null, so it doesn't carry
  // over the ID of the match. Before the load, spreading undefined adds no fields.
  return (
    <>
      <Sample title="live">
        <Inset>
          {live?.map((match) => (
            <MatchCard
              key={match.matchID}
              matchData={match}
              onTap={() => MatDetailView.startMyself(match)}
              onBtnPressed={() => MatDetailView.startMyselfShowVideo(match, true)}
            />
          ))}
        </Inset>
        <Action
          title="put the first in the history"
          run={() => history.saveMatch(HistoryMatchInfo.fromJson({ ...live?.[0].toJson(), id: null }))}
        />
        <Action
          title="home scores in the history"
          run={async () => (await history.getMatchInfoList()).map((row) => row.homeScoreAll)}
        />
      </Sample>
      {Object.entries(samples()).map(([title, match]) => (
        <Sample key={title} title={title}>
          <Inset>
            <MatchCard matchData={match} onTap={tapped('卡片')} onBtnPressed={tapped('按钮')} />
          </Inset>
        </Sample>
      ))}
    </>
  )
}
