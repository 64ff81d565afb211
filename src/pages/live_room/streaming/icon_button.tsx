import { Res } from '@/utils/look/res'
import styles from './streaming.module.css'

export function IconButton({ label, image, onTap }: { label: string; image: string; onTap: () => void }) {
  return (
    <button type="button" className={styles.icon} onClick={onTap}>
      <img src={Res.png(image)} alt={label} />
    </button>
  )
}
