/*
 * A button showing a bundled PNG picked by name, whose label serves as the image's alternative
 * text.
 */
import { Res } from '@/utils/look/res'
import styles from './streaming.module.css'

interface Props {
  label: string
  image: string
  disabled?: boolean
  onTap: () => void
}

export function IconButton({ label, image, disabled, onTap }: Props) {
  return (
    <button type="button" className={styles.icon} disabled={disabled} onClick={onTap}>
      <img src={Res.png(image)} alt={label} />
    </button>
  )
}
