/*
 * Draws a tappable label and icon over a background picture; the icon's empty `alt` leaves the
 * label as the button's only name.
 */
import styles from './web_view.module.css'

interface Props {
  label: string
  background: string
  icon: string
  onTap: () => void
}

export function SideButton({ label, background, icon, onTap }: Props) {
  return (
    <button
      type="button"
      className={styles.sideButton}
      style={{ backgroundImage: `url("${background}")` }}
      onClick={onTap}
    >
      <span>{label}</span>
      <img src={icon} alt="" />
    </button>
  )
}
