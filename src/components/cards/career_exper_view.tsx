/*
 * Shows career figures as a grid of buttons inside a career section. Each button hands its own
 * `staffTypes` to the match list, together with the sport and the person shared by the whole card.
 * The section's suffix starts a registration, which first needs a verified user.
 */
import type { RefereeStatistics } from '@/models/career/referee_statistics'
import { StaffCareerMatListView } from '@/pages/profile/staff_career_mat_list_view'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { hasStaffArchive, type StaffKind } from '@/service/player_archive'
import { checkRealAuth } from '@/utils/account/real_name_gate'
import styles from './career_exper_view.module.css'
import { CusCareerCardView } from './cus_career_card_view'

interface Props {
  title: string
  sportType: number | undefined
  staffID: string | undefined
  kind: StaffKind
  statistics: readonly RefereeStatistics[] | undefined
  /** Inside another page's card: without a frame of its own. */
  embedded?: boolean
  /** Opens the registration form. Without it, or with the role, there is no "开启生涯". */
  onStart?: () => void
}

/**
 * Short lists are filled up with empty cells: one figure gets three, while six get none because
 * the difference is held at 0.
 */
const LEAST_SLOTS = 4
const VERIFIED = 1

/** The figures of a coaching or refereeing career. Each opens the matches that it counts. */
export function CareerExperView({ title, sportType, staffID, kind, embedded, onStart, ...props }: Props) {
  const { user } = useProvider(UserModelNoti)
  const { statistics = [] } = props
  // Any status but VERIFIED, and a missing user too, leads to the real-name check. Its outcome is
  // discarded, so this tap does not go on to `onStart`.
  const start = () => (user?.authStatus === VERIFIED ? onStart?.() : void checkRealAuth())
  return (
    <CusCareerCardView
      title={title}
      suffixText="开启生涯"
      showSuffix={!embedded && onStart !== undefined && !hasStaffArchive(kind, sportType)}
      onSuffixTap={start}
      className={embedded ? styles.embedded : undefined}
    >
      <div className={styles.figures} data-kind={kind}>
        {statistics.map(({ name = '', value = 0, staffTypes }, at) => (
          <button
            key={at}
            type="button"
            onClick={() => StaffCareerMatListView.startMyself({ sportType, staffID, staffTypes })}
          >
            <b className="ellipsis">{value}</b>
            <span className="ellipsis">{name}</span>
          </button>
        ))}
        {Array.from({ length: Math.max(0, LEAST_SLOTS - statistics.length) }, (_, at) => (
          <i key={at} />
        ))}
      </div>
    </CusCareerCardView>
  )
}
