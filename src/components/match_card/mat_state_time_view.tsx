/*
 * Joins the state text of a match with its running clock and the flickering mark. The text and the
 * clock are worked out apart, and without a clock the mark goes too.
 */
import { MatStateType } from '@/common/match_status'
import { Icon } from '@/components/pictures/icons'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import styles from './match_card.module.css'
import { clockText, isInHalf, stateText } from './match_card_texts'
import { TimeKeepFlickerView, useMinutesSince } from './match_clocks'

const TONES = {
  [MatStateType.noStart]: 'plain',
  [MatStateType.playing]: 'live',
  [MatStateType.end]: 'link',
  [MatStateType.postponed]: 'link',
}

/** A match's state in one line: its kick-off time, its period and clock, or what there is to watch. */
export function MatStateTimeView({ match }: { match: MatInfoDataModel }) {
  // The hook runs for every match, but gets a start time only in a football half. Other sports
  // take their clock from the record's own played time.
  const clock = clockText(match, useMinutesSince(isInHalf(match) ? match.realTime : undefined))
  return (
    <span className={styles.stateTime} data-tone={TONES[match.matchStatus]}>
      {match.matchStatus === MatStateType.end && <Icon name="camera" className={styles.solid} />}
      {stateText(match)}
      {clock && (
        <span>
          {clock}
          <TimeKeepFlickerView />
        </span>
      )}
    </span>
  )
}
