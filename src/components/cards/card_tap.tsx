import styles from './card_tap.module.css'

/** Makes all of its positioned parent one tap area. Buttons on the card compose `button` of the style sheet. */
export function CardTap({ label, onTap }: { label?: string; onTap?: () => void }) {
  return <button type="button" className={styles.tap} aria-label={label} onClick={onTap} />
}
