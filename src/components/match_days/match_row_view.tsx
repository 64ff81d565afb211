import { LiProgCardView } from '@/components/match_card/li_prog_card_view'
import { MatCardView } from '@/components/match_card/mat_card_view'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch, openProgramme } from '@/pages/match/open_match'
import { cx } from '@/platform/class_names'
import styles from './match_row_view.module.css'

interface Props {
  match: MatInfoDataModel
  isFirst?: boolean
  isLast?: boolean
  /** The only match of a day keeps square corners. */
  squareAlone?: boolean
  /** For a list without day headers. */
  showDate?: boolean
}

/** A match of a day's white card, whose corners its first and last rows have. */
export function MatchRowView({ match, isFirst, isLast, squareAlone, showDate }: Props) {
  return (
    <div
      className={cx(
        styles.row,
        isFirst && styles.first,
        isLast && styles.last,
        squareAlone && styles.squareAlone,
      )}
      data-match-row
    >
      {match.liveProgram ? (
        <LiProgCardView match={match} onTap={() => openProgramme(match)} />
      ) : (
        <MatCardView match={match} showDate={showDate} onTap={() => openMatch(match)} />
      )}
    </div>
  )
}
