import styles from './upload_progress.module.css'

export interface Progress {
  current: number
  total: number
}

/** Covers a form while its pictures are uploaded. A tap hides it until the next picture. */
export function UploadProgress({ progress, onTap }: { progress: Progress | undefined; onTap: () => void }) {
  return (
    progress && (
      <button type="button" className={styles.cover} onClick={onTap}>
        <span role="status">{`图片处理中(${progress.current}/${progress.total})...`}</span>
      </button>
    )
  )
}
