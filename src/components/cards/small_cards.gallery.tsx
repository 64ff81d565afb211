/*
 * Puts the small cards and gauges on one page, with values chosen to reach their edge cases.
 * Models are built afresh at each draw and nothing is requested; taps and ratings only give
 * feedback.
 */
import { CustomCircleView } from '@/components/charts/custom_circle_view'
import { CustomRatingBar } from '@/components/live/custom_rating_bar'
import { Sample } from '@/gallery/sample'
import { Inset, picture, tapped } from '@/gallery/support'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { G } from '@/utils/g'
import { CusActivView } from './cus_activ_view'
import { CusCareerCardView } from './cus_career_card_view'
import { CusTBarGradientCard2, CusTBarGradientCardView } from './gradient_cards'

/**
 * The title also goes to `picture`, and the start time is the same for each, so the samples differ
 * in status and title alone.
 */
const activity = (status: number, title: string) =>
  MatActivModel.of({ status, title, titleImg: picture('cover', title), startTime: '2026-12-28 19:30:00' })

/**
 * The single column is fixed at the full width, so a long title has to be cut or wrapped and
 * cannot widen the grid.
 */
const WHITE = { display: 'grid', gridTemplateColumns: '100%', gap: 12, padding: 12, background: '#fff' }

export default function SmallCardsGallery() {
  // Covers the three known states, one with a title long enough to test the clamping, and an empty
  // model that must draw without a state. Having no id to rely on, the list below uses the index
  // as key.
  const activities = [
    activity(0, '城市联赛下半程抽签仪式'),
    activity(1, '基层裁判员公开课：越位与手球的最新判罚尺度，以及视频回放在业余比赛中的应用'),
    activity(2, '三分球大赛'),
    MatActivModel.of({}),
  ]
  // The gauges run through 0.72, a full ring, about 0.28 (8.5 of 30) and a maximum of 0, which
  // must give an empty ring. The gradient cards likewise go from a custom title with a wider bar
  // to no props at all, where the defaults appear.
  return (
    <>
      <Sample title="activities">
        <Inset>
          {activities.map((model, index) => (
            <CusActivView key={index} model={model} />
          ))}
        </Inset>
      </Sample>
      <Sample title="career sections and gauges">
        <div style={WHITE}>
          <CusCareerCardView title="我的数据" suffixText="更多数据" onSuffixTap={tapped('更多数据')}>
            <p style={{ display: 'flex', gap: 16, marginTop: 12 }}>
              <CustomCircleView value={72} maxValue={100} text="72" progressColor="#3067FF" />
              <CustomCircleView value={100} maxValue={100} text="100" progressColor="#FF6D3D" />
              <CustomCircleView value={8.5} maxValue={30} text="8.5" progressColor="#37A240" />
              <CustomCircleView value={0} maxValue={0} text="0" progressColor="#3067FF" />
            </p>
          </CusCareerCardView>
          <CusCareerCardView title="我参加过的所有赛事" suffixText="查看我在各个赛季参加过的全部赛事" />
          <CusCareerCardView title="最近比赛" showSuffix={false} />
        </div>
      </Sample>
      <Sample title="rating">
        <div style={WHITE}>
          <CustomRatingBar value={7} onRatingUpdate={(score) => G.toast(`${score}分`)} />
        </div>
      </Sample>
      <Sample title="gradient titles">
        <Inset>
          <CusTBarGradientCardView title="个人简介">
            <p style={{ marginTop: 12 }}>司职中场，2019 年加入青禾联。</p>
          </CusTBarGradientCardView>
          <CusTBarGradientCardView customTitle={<b>首发阵容 4-3-3</b>} gradientWidth={160} />
          <CusTBarGradientCardView />
          <CusTBarGradientCard2 title="“钱江杯”长三角高校校友会八人制足球邀请赛报名要求">
            <p style={{ padding: '12px 20px', background: '#f5f6f8' }}>每队 16 至 25 人</p>
          </CusTBarGradientCard2>
        </Inset>
      </Sample>
    </>
  )
}
