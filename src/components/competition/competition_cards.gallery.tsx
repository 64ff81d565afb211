/*
 * A gallery page that shows the competition cards with made-up data, covering ordinary and awkward
 * cases. The helper functions build the models, and the page hands them to three kinds of card.
 * The last sample adds a signed-in user and an organisation, which the cooperation button on the
 * rows needs.
 */
import { OrganiType } from '@/common/organization_enums'
import { BgCardView } from '@/components/display/bg_card_view'
import { Sample } from '@/gallery/sample'
import { Inset, Organization, picture, SignedIn, tapped } from '@/gallery/support'
import { Comp, CompData, SeasonDataModel } from '@/models/match/mat_comp'
import { Res } from '@/utils/look/res'
import { MatchInfoCard } from './cus_match_info_card_view'
import { CusSpecialMatchInfoCardView } from './cus_special_match_info_card_view'

/**
 * Used as title, as logo seed and as entry name, so the samples show the same competition.
 */
const LEAGUE = '杭州城市足球超级联赛'
/**
 * Long on purpose for the layout: one sample repeats it three times to overflow the title.
 */
const CUP = '“钱江杯”长三角高校校友会八人制足球邀请赛'

/**
 * Builds the nested model that a list row reads; dates and city are the same for each entry, so
 * rows differ by name, sport, state and player number.
 */
const entry = (
  competitionID: number,
  name: string,
  sportType: number,
  state: number,
  competitionRules: number,
) =>
  CompData.of({
    competition: Comp.of({ competitionID, name, sportType }),
    season: SeasonDataModel.of({
      state,
      competitionRules,
      competitionLogo: picture('competition', name),
      startDate: '2026-03-07 00:00:00',
      endDate: '2026-11-28 00:00:00',
    }),
    cityName: '杭州',
  })

/**
 * The states 3, 2, 1, 4 and 0 are all different, and the sport types 0, 1 and 2 all occur, so the
 * rows vary in both badge and rule label. Being a function, it makes new models on each call.
 */
const entries = () => [
  entry(11_001, LEAGUE, 0, 3, 11),
  entry(11_002, CUP, 0, 2, 8),
  entry(11_004, '青训内部教学赛', 0, 1, 3),
  entry(11_005, '钱塘业余篮球联赛', 1, 4, 5),
  entry(11_008, '滨江羽毛球双打公开赛', 2, 0, 2),
]

const content = (
  <p style={{ margin: '0 8px 8px', padding: 28, borderRadius: 8, background: '#fff' }}>正在直播的比赛</p>
)

/**
 * The second special card has no join handler and the third has no chips. The plain list pairs the
 * first entry with a model made from nothing, to show the row's fallbacks.
 */
export default function CompetitionCardsGallery() {
  return (
    <>
      <Sample title="follow">
        <BgCardView
          competitionID={11_001}
          sportType={0}
          title={LEAGUE}
          logo={picture('competition', LEAGUE)}
          bgImage={Res.hotMatchLiveFootball}
        >
          {content}
        </BgCardView>
      </Sample>
      <Sample title="long name, no logo">
        <BgCardView title={CUP.repeat(3)} bgImage={Res.hotMatchLiveBasketball}>
          {content}
        </BgCardView>
      </Sample>
      <Sample title="special topic">
        <Inset>
          <CusSpecialMatchInfoCardView
            title={LEAGUE}
            chipTexts={['11人制', '已报名8队', '每队16-25人']}
            onJoinTap={tapped('建队参赛')}
          />
          <CusSpecialMatchInfoCardView
            title={CUP}
            chipTexts={['小组循环赛加交叉淘汰赛', '已报名128支球队', '每队16-25人，含守门员2人']}
          />
          <CusSpecialMatchInfoCardView title="没有标签" chipTexts={[]} />
        </Inset>
      </Sample>
      <Sample title="list rows, and no data">
        <Inset>
          {[entries()[0], CompData.of({})].map((data, index) => (
            <MatchInfoCard key={index} compData={data} onTap={tapped('卡片')} />
          ))}
        </Inset>
      </Sample>
      <Sample title="for an organisation (password 1234)">
        <SignedIn>
          <Organization kind={OrganiType.Competition}>
            {(router) => (
              <Inset>
                {entries().map((data, index) => (
                  <MatchInfoCard
                    key={index}
                    compData={data}
                    organizationRouter={router}
                    onTap={tapped('卡片')}
                  />
                ))}
              </Inset>
            )}
          </Organization>
        </SignedIn>
      </Sample>
    </>
  )
}
