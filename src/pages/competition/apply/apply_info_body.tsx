/*
 * Shows when registration opens and closes, how many people of each role a team may bring, and the
 * organiser's notes if there are some. `headcounts` words the limits through `_range`, and the
 * view draws what it returns.
 */
import { CusCardView } from '@/components/containers/containers'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { dayText } from '../dates'
import styles from './apply.module.css'
import { ApplyInfoDetailView } from './apply_info_detail_view'

/**
 * Two equal limits give an exact number, except that two zeros give `undefined`, for no limit. A
 * most of 10 with a least of 3 gives `3~10 人`, and 5 with no least gives `最多 5 人`.
 */
function _range(most = '0', least = '0'): string | undefined {
  if (most === least) return most === '0' ? undefined : `${most} 人`
  return least === '0' ? `最多 ${most} 人` : `${least}~${most} 人`
}

export function headcounts(detail: CompDetailsModel) {
  // The main coach has a single number, passed as both limits, so that it reads as exact.
  const all = {
    球员: _range(detail.mostPlayerNum, detail.leastPlayerNum),
    领队: _range(detail.mostLeaderNum, detail.lessLeaderNum),
    主教练: _range(detail.mainCoachNum, detail.mainCoachNum),
    助理教练: _range(detail.mostCoachNum, detail.lessCoachNum),
    队医: _range(detail.mostDoctorNum, detail.lessDoctorNum),
  }
  // Roles without a limit drop out here.
  return Object.entries(all).filter(([, value]) => value)
}

export default function ApplyInfoView({ detail }: { detail: CompDetailsModel }) {
  const notes = detail.teamApplyIntroduce ?? []
  const card = { className: styles.card, titleClassName: styles.title }
  return (
    <div className={styles.tab}>
      <CusCardView {...card} title="报名时间">
        <p className={styles.date}>开始时间：{dayText(detail.registrationBegin)}</p>
        <p className={styles.date}>结束时间：{dayText(detail.registrationDeadline)}</p>
      </CusCardView>
      <CusCardView {...card} title="报名人数要求">
        <dl className={styles.counts}>
          {headcounts(detail).map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      </CusCardView>
      {notes.length > 0 && (
        <CusCardView {...card} title="报名详情">
          <ApplyInfoDetailView blocks={notes} />
        </CusCardView>
      )}
    </div>
  )
}
