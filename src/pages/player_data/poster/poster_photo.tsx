/*
 * Fits the photo into its band and lets the user move and zoom it, while the turning comes from
 * outside as a number of quarter turns. The gesture code asks for the layout through a callback
 * that measures the band and the image on the spot. A loaded image or a new turn therefore has to
 * prompt the gesture again.
 */
import { useEffect, useRef } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { PhotoLayout } from '@/components/pictures/photo_viewer/photo_gesture'
import { usePhotoGesture } from '@/components/pictures/photo_viewer/use_photo_gesture'
import { Res } from '@/utils/look/res'
import styles from './poster.module.css'

/** At rest the picture, as it is turned, just fits into the band. */
function _layout(band: HTMLElement | null): PhotoLayout {
  const { clientWidth: width = 0, clientHeight: height = 0 } = band ?? {}
  const picture = band?.querySelector('img')
  // Before the image loads its natural size is 0 by 0, which gives NaN, so the band's own
  // proportions stand in.
  const upright = (picture && picture.naturalWidth / picture.naturalHeight) || width / height
  // The attribute is left off for even turns, because the text "false" would count as true here.
  const aspect = band?.dataset.sideways ? 1 / upright : upright
  // In a band of 750 by 1000, a 3000 by 2000 picture has aspect 1.5 and becomes 750 by 500, with
  // its top at 250. Sideways it becomes about 667 by 1000, with its top at 0.
  const pictureHeight = Math.min(height, width / aspect)
  return {
    width,
    height,
    pictureHeight,
    pictureWidth: pictureHeight * aspect,
    pictureTop: (height - pictureHeight) / 2,
  }
}

/** The band of the poster in which the photo is moved, zoomed and turned. */
export function PosterPhoto({ photo = '', quarterTurns }: { photo?: string; quarterTurns: number }) {
  const band = useRef<HTMLDivElement>(null)
  const { gesture, handlers, transform } = usePhotoGesture(band, {
    layout: () => _layout(band.current),
    canTurn: () => false,
    turn: () => {},
    onTap: () => {},
  })
  // Runs when an image in the band loads, as its real proportions are known only then. Load events
  // don't bubble, hence the capture handler.
  const refit = () => gesture.zoomBy(1)
  useEffect(() => {
    // Effects run after the DOM is updated, so the layout already sees the new sideways mark. The
    // first render, with no turn, is skipped.
    if (quarterTurns > 0) gesture.zoomBy(1)
  }, [gesture, quarterTurns])
  const standIn = Res.png('player_data_custom_img_bg')
  return (
    <div
      ref={band}
      className={styles.band}
      data-sideways={quarterTurns % 2 === 1 || undefined}
      onLoadCapture={refit}
      {...handlers}
    >
      <div className={styles.zoom} style={{ transform }}>
        <div className={styles.turned} style={{ transform: `rotate(${quarterTurns * 90}deg)` }}>
          <CusImgCacheView
            url={photo.length >= 2 ? photo : standIn}
            defImagePath={standIn}
            isPlaceholder={false}
            alt="海报照片"
            fit="contain"
            w={Infinity}
            h={Infinity}
          />
        </div>
      </div>
    </div>
  )
}
