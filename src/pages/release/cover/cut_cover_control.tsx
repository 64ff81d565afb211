/*
 * Draws the strip of video frames under a fixed marker and turns its scroll position into the path
 * of a frame. While there are no frames it shows a loading picture instead, so the scroll handler
 * can count on a first child.
 */
import type { CSSProperties } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Res } from '@/utils/look/res'
import styles from './cut_cover_page.module.css'

interface Props {
  widthHeightRatio: number
  frames: string[]
  /** Told of the frame under the marker. */
  onChanged: (path: string) => void
}

export function CutCoverControlWidget({ widthHeightRatio, frames, onChanged }: Props) {
  if (frames.length === 0) {
    return (
      <div className={styles.strip}>
        <img className={styles.loading} src={Res.gif('video_files_loading')} alt="加载中" />
      </div>
    )
  }
  return (
    <div className={styles.strip}>
      <div
        className={styles.frames}
        style={{ '--ratio': widthHeightRatio } as CSSProperties}
        onScroll={({ currentTarget }) => {
          // Measured at each scroll, as the width may change with the layout.
          const { width } = currentTarget.children[0].getBoundingClientRect()
          // With frames 60 wide, a scroll of 130 gives floor(2.17) = 2, the third frame.
          const at = Math.floor(currentTarget.scrollLeft / width)
          // Elastic scrolling can go below zero or past the end; both are held to the nearest
          // frame.
          onChanged(frames[Math.min(Math.max(at, 0), frames.length - 1)])
        }}
      >
        {frames.map((path) => (
          <CusImgCacheView
            key={path}
            className={styles.frame}
            url={path}
            fit="contain"
            isPlaceholder={false}
            customErrorWidget={null}
          />
        ))}
      </div>
      <i className={styles.marker} />
    </div>
  )
}
