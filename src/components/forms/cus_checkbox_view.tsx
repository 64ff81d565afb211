/*
 * Draws a checkbox that keeps no state: a real input carries the name, a span beside it shows the
 * picture, and a change reports the opposite of `checked`.
 */
import { Res } from '@/utils/look/res'
import styles from './forms.module.css'

interface Props {
  checked: boolean
  onChange: (checked: boolean) => void
  /** What it selects, unless it stands in a `<label>`. */
  label?: string
}

export function CusCheckboxView({ checked, onChange, label }: Props) {
  return (
    <span className={styles.checkbox}>
      <input type="checkbox" aria-label={label} checked={checked} onChange={() => onChange(!checked)} />
      <span>{checked && <img src={Res.selectCircle} alt="" />}</span>
    </span>
  )
}
