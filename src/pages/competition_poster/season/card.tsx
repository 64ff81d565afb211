/*
 * Gives the cards of the season poster their common frame and the helpers that turn figures into
 * text.
 */
import type { ReactNode } from 'react'
import type { CompetitionFullStatisticModel } from '@/models/competition/competition_full_statistic_model'
import { G } from '@/utils/g'
import styles from './season.module.css'

export interface SeasonProps {
  season: CompetitionFullStatisticModel
}

/**
 * The default covers undefined, so a count that wasn't sent is printed as "0".
 */
export const countText = (count = 0) => String(count)

/** Cut to two decimals. */
export const averageText = (average = 0) => (average > 0 ? G.formatNumToStr(average, 2) : String(average))

/** The server counts whole hours. */
export const secondsText = (hours = 0) => String(hours > 0 ? hours * 3600 : hours)

/**
 * Supplies only the section and its heading; what goes inside, dividers included, is up to the
 * card that uses it.
 */
export const StatModuleCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.card}>
    <h2>{title}</h2>
    {children}
  </section>
)
