/*
 * Shows the picture with a crop frame over it and turns drags into new frames. The state object
 * loads the picture and owns the frame; `CropArea` only reports the frame a drag leads to, and the
 * state's redraw brings it back as a prop. Pointer distances are converted from screen pixels to
 * picture pixels before the frame functions see them. An unreadable source replaces the stage with
 * an error view.
 */
import { type CSSProperties, type PointerEvent, useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { claimDrags } from '@/components/gestures/claim_drags'
import { CusDefDisplayView } from '@/components/lists/empty_views'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { type Corner, type CropFrame, moveFrame, resizeFrame } from './crop_frame'
import styles from './cus_img_crop_body.module.css'
import { type CropProps, CusImgCropState } from './cus_img_crop_state'

const CORNERS: Corner[] = [
  [-1, -1],
  [1, -1],
  [-1, 1],
  [1, 1],
]

export default function CusImgCropBody(props: CropProps) {
  const state = useViewState(CusImgCropState, props)
  const { picture, frame } = state
  const action = (
    <Button look="text" className={styles.action} disabled={!frame} onClick={() => state.onCropImage()}>
      裁剪
    </Button>
  )
  return (
    <>
      <AppNavBar title="图片裁剪" actions={action} />
      {state.isUnreadable ? (
        <CusDefDisplayView image={Res.loadError} message="图片加载失败" />
      ) : (
        <div ref={claimDrags} className={styles.stage}>
          {picture && frame && (
            <CropArea picture={picture} frame={frame} onChange={(to) => state.setFrame(to)} />
          )}
        </div>
      )}
    </>
  )
}

interface AreaProps {
  picture: HTMLImageElement
  frame: CropFrame
  onChange: (frame: CropFrame) => void
}

function CropArea({ picture, frame, onChange }: AreaProps) {
  // A ref, since starting or ending a drag changes nothing on screen.
  const drag = useRef<{ x: number; y: number; frame: CropFrame; corner?: Corner }>(undefined)
  const grab = (corner?: Corner) => (event: PointerEvent) => {
    // A press on a corner would otherwise bubble to the area, whose own `grab()` would turn the
    // resize into a move.
    event.stopPropagation()
    if (!event.isPrimary) return
    // Keeps the moves coming when the pointer leaves the element. Losing the capture is also what
    // ends the drag.
    event.currentTarget.setPointerCapture(event.pointerId)
    drag.current = { x: event.clientX, y: event.clientY, frame, corner }
  }
  const follow = (event: PointerEvent) => {
    if (!drag.current || !event.isPrimary) return
    // This `frame` is the one from the press, and the distances are measured from there too.
    // Applying them to the latest frame would count earlier movement again.
    const { x, y, frame, corner } = drag.current
    // `currentTarget` is the area even when a corner holds the capture. A picture 1000 wide in an
    // area 250 wide gives 4, so 10 screen pixels move the frame by 40.
    const scale = picture.width / event.currentTarget.clientWidth
    const [dx, dy] = [(event.clientX - x) * scale, (event.clientY - y) * scale]
    onChange(corner ? resizeFrame(frame, corner, dx, dy, picture) : moveFrame(frame, dx, dy, picture))
  }
  // Percentages keep the frame in place over the picture when the area changes size, with nothing
  // to measure.
  const place = {
    left: `${(100 * frame.x) / picture.width}%`,
    top: `${(100 * frame.y) / picture.height}%`,
    width: `${(100 * frame.width) / picture.width}%`,
    height: `${(100 * frame.height) / picture.height}%`,
  }
  return (
    <div
      className={styles.area}
      style={{ '--ratio': picture.width / picture.height } as CSSProperties}
      onPointerDown={grab()}
      onPointerMove={follow}
      onLostPointerCapture={() => {
        drag.current = undefined
      }}
    >
      <img src={picture.src} alt="待裁剪的图片" />
      <div className={styles.frame} style={place} role="img" aria-label="裁剪框">
        {CORNERS.map((corner) => (
          <i
            key={corner.join()}
            style={{ left: corner[0] > 0 ? '100%' : 0, top: corner[1] > 0 ? '100%' : 0 }}
            onPointerDown={grab(corner)}
          />
        ))}
      </div>
    </div>
  )
}
