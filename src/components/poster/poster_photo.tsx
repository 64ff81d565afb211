/*
 * Lets a competition's manager upload a poster background, and draws the frame around a poster's
 * photo. A tap on the button picks a file, crops it and hands the result to the caller, stopping
 * quietly at any step that yields nothing. The frame is computed from corner points: the same
 * outline function gives the drawn line and, at a smaller size, the polygon that clips the photo,
 * so a change there moves both.
 */
import type { ReactNode } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCropView } from '@/components/pictures/image_crop/cus_img_crop_view'
import { whileHere } from '@/platform/navigator'
import { useAction } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './poster.module.css'

/** Of a poster's own background, width to height. */
const BACKGROUND_RATIO = 1125 / 621

interface ChooseProps {
  /** The viewer's role in the competition. Only its managers may choose a picture. */
  userRole?: number
  /**
   * Gets the path of the cropped picture, not of the picked one, and isn't called when either step
   * yields nothing.
   */
  onImageChosen: (path: string) => void
}

export function CompImgChooseView({ userRole, onImageChosen }: ChooseProps) {
  const action = useAction()
  // Roles 1 and 2 see the button; any other role, or none, renders nothing. The hook stays above
  // this return because React needs the same hooks on every render.
  if (userRole !== 1 && userRole !== 2) return null
  const chooseImage = async () => {
    const options = { maxSize: -1, showRatio: true }
    const picked = await whileHere(FileTool.chooseOneImageOrVideo(options))
    if (!picked) return
    // The time in milliseconds keeps a later crop from reusing the path of an earlier one.
    const name = `crop_${Date.now()}`
    const folder = FileTool.resouceImageCachePath
    const cropped = await CusImgCropView.startMyselfCallback(BACKGROUND_RATIO, picked, folder, name)
    if (cropped) onImageChosen(cropped)
  }
  return (
    <PosterPhotoButton onTap={() => void action.run(chooseImage, { failure: '裁剪失败', overlay: false })} />
  )
}

export const PosterPhotoButton = ({ onTap }: { onTap: () => void }) => (
  <CusIconBtn
    icon={Res.png('icon_camera_blue')}
    iconSize={44}
    interval={8}
    text="上传图片"
    className={styles.choose}
    onTap={onTap}
  />
)

type Point = [x: number, y: number]

/**
 * Z closes the line, so the first point isn't repeated: [0,0], [4,0], [4,3] become M0 0L4 0L4 3Z.
 */
const _path = (points: Point[]) => `M${points.map((point) => point.join(' ')).join('L')}Z`

/**
 * Corners in drawing order, down the left side, along the bottom and up the right; swapping two
 * would make the line cross itself. Offsets from the edges are fixed, so only the straight
 * stretches grow. The width must exceed 350, or the ends of the top notch at 175 and w - 175 pass
 * each other.
 */
function _outline(w: number, h: number): Point[] {
  const left: Point[] = [
    [150, 5],
    [20, 5],
    [5, 20],
    [5, h - 65],
    [30, h - 35],
    [80, h - 35],
    [100, h - 5],
  ]
  const right: Point[] = [
    [w - 100, h - 5],
    [w - 80, h - 35],
    [w - 30, h - 35],
    [w, h - 65],
    [w, 30],
    [w - 30, 5],
    [w - 150, 5],
  ]
  return [...left, ...right, [w - 175, 20], [175, 20]]
}

/**
 * The plate behind the photo, without notches. At a frame height of 600 it is computed for 400 and
 * moved down by 177, so it spans 182 to 577.
 */
function _back(w: number, h: number): Point[] {
  const left: Point[] = [
    [30, 5],
    [5, 30],
    [5, h - 30],
    [30, h],
  ]
  return [...left, [w - 30, h], [w, h - 30], [w, 30], [w - 30, 5]]
}

/** Both ways from the middle: the corners of a bar at the upper or lower edge. */
const _bar = (w: number, [x1, y1]: Point, [x2, y2]: Point) =>
  _path([
    [x1, y1],
    [x2, y2],
    [w - x2, y2],
    [w - x1, y1],
  ])

interface FrameProps {
  /** In design units. */
  width: number
  height: number
  /** The photo, which is cut to the frame's shape. */
  image: ReactNode
}

/** The white frame in which a match's poster shows a photo. */
export function PosterSelectImageView({ width, height, image }: FrameProps) {
  // A CSS polygon isn't scaled by the viewBox as the SVG paths are, so each coordinate is
  // converted on its own.
  const shape = _outline(width - 26, height - 4).map((point) => point.map(StyleUtil.css).join(' '))
  return (
    <div className={styles.frame} style={{ width: StyleUtil.css(width), height: StyleUtil.css(height) }}>
      <svg viewBox={`0 0 ${width} ${height}`} aria-hidden="true">
        <path d={_path(_back(width, height - 200))} transform="translate(0 177)" />
        <g transform="translate(11)">
          <path d={_path(_outline(width - 22, height))} />
          <path data-filled d={_bar(width - 22, [155, 0], [175, 13])} />
        </g>
      </svg>
      <div className={styles.framed} style={{ clipPath: `polygon(${shape.join()})` }}>
        {image}
      </div>
      <svg viewBox={`0 0 ${width} ${height}`} aria-hidden="true">
        <g transform="translate(13)">
          <path data-filled d={_bar(width - 26, [200, height - 9], [210, height + 3])} />
          <path d={`M81 ${height - 32}h150M${width - 107} ${height - 32}h-150`} />
        </g>
      </svg>
    </div>
  )
}
