/*
 * Renders the card, the linear layout in both orientations and the striped table with texts that
 * reach their edge cases: long, empty and absent.
 */
import { Sample } from '@/gallery/sample'
import { CusCardView, CusLinearLayoutView, CusTableColumnView, LayoutOrientation } from './containers'
import styles from './containers.gallery.module.css'

const LONG = '上海市杨浦区江湾体育场每周六早上六点准时开球的业余足球联合会'
/**
 * Two cells halve the first row, while a lone cell takes the whole width. The two default colours
 * alternate, so the third row has the first one's again.
 */
const ROWS = [
  [
    { label: '成立：', value: 2016 },
    { label: '主场：', value: LONG },
  ],
  [{ label: '教练：' }],
  [{ label: '地址：', value: LONG }],
]

export default function ContainersGallery() {
  // The empty title drops the card's whole header, `more` included.
  return (
    <>
      <Sample title="cards">
        {['球队资料', LONG, ''].map((title) => (
          <CusCardView
            key={title}
            className={styles.card}
            title={title}
            titleSize={30}
            titleWeight={700}
            more={<span>更多</span>}
          >
            卡片内容
          </CusCardView>
        ))}
      </Sample>
      {Object.values(LayoutOrientation).map((orientation) => (
        <Sample key={orientation} title={orientation}>
          <CusLinearLayoutView orientation={orientation} mainAxisAlignment="space-around">
            <span>主队</span>
            <span>客队</span>
          </CusLinearLayoutView>
        </Sample>
      ))}
      <Sample title="table">
        <CusTableColumnView data={ROWS} />
      </Sample>
    </>
  )
}
