import { CusTBarGradientCard2 } from '@/components/cards/gradient_cards'
import { CusTableColumnView } from '@/components/containers/containers'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './tab.module.css'

export type Facts = Record<string, string | number | undefined>

/** Nothing for a missing date, and an empty text for one that can't be read. */
export function dateValue(text: string | undefined): string | undefined {
  return text ? TimeTool.formatDate(text, 'yyyy-MM-dd HH:mm') : undefined
}

/** Labels and their values, a row each. A missing value reads 暂无. */
export function FactsCard({ title, facts }: { title: string; facts: Facts }) {
  const rows = Object.entries(facts).map(([label, value = '暂无']) => [{ label: `${label}：`, value }])
  return (
    <CusTBarGradientCard2 title={title}>
      <CusTableColumnView className={styles.facts} data={rows} />
    </CusTBarGradientCard2>
  )
}
