/*
 * Shows section headers, the match strip and several blocks of a content list with made-up data.
 * The strip and the blocks share three items, which differ in status, scores and flags, so that
 * one page covers several states of a card.
 */
import { Sample } from '@/gallery/sample'
import { picture } from '@/gallery/support'
import { DisDataModel } from '@/models/content/dis_data_model'
import { DisView } from './dis_view'
import { DisComHotTopHeadView, DisplaySecHeadView } from './display_sec_head_view'
import { DisplayType } from './display_type'
import { HotMatchView } from './hot_match_view'

/**
 * Long enough to force names to be cut off; one header even doubles it.
 */
const LONG_NAME = '一支名字特别特别长的业余足球队'

export default function DisplayGallery() {
  // Each entry is spread last into the common match below, so its own fields win. The index gives
  // every item a different cover text.
  const items = [
    { status: 3, homeScoreAll: 1, awayScoreAll: 0 },
    { status: 19, homeScoreAll: 0, awayScoreAll: 3, homeTeamRemoved: true, isHaveCollectVideo: true },
    { status: 0, date: '2030-05-09 19:30:00' },
  ].map((match, at) =>
    DisDataModel.fromJson({
      title: `${LONG_NAME} VS 钱塘联`,
      iconUrl: picture('cover', `球场${at}`),
      hotCount: 12345,
      match: {
        sportType: 0,
        homeTeamName: LONG_NAME,
        awayTeamName: '钱塘联',
        competitionName: '城市联赛',
        ...match,
      },
    }),
  )
  // The strip's first item has no match and should leave no gap. `as const` keeps the block names
  // as literal types for the lookup in `DisplayType`.
  return (
    <>
      <Sample title="section headers">
        <DisplaySecHeadView title="赛事热榜" bottomView={<DisComHotTopHeadView />} />
        <DisplaySecHeadView title={LONG_NAME.repeat(2)} moreTitle="更多直播" />
      </Sample>
      <Sample title="the match strip, with an item that has no match">
        <HotMatchView items={[new DisDataModel(), ...items]} />
      </Sample>
      {(['banner', 'competitionMatches', 'hotCompetition', 'menu'] as const).map((type) => (
        <Sample key={type} title={`a content list's ${type} block`}>
          <DisView groupType={DisplayType[type]} groupTitle="城市联赛" data={items} />
        </Sample>
      ))}
    </>
  )
}
