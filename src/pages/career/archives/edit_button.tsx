/*
 * Draws an image button that hands its tap to the caller, labelled for screen readers.
 */
import { Res } from '@/utils/look/res'
import styles from './archives.module.css'

export function EditButton({ onTap }: { onTap: () => void }) {
  return (
    <button type="button" className={styles.edit} aria-label="编辑档案" onClick={onTap}>
      <img src={Res.png('mine_archives_edit')} alt="" />
    </button>
  )
}
