// The crop frame, in pixels of the picture.

export interface Size {
  width: number
  height: number
}

export interface CropFrame extends Size {
  x: number
  y: number
}

/** -1 is the left or the top, 1 the right or the bottom. */
export type Corner = readonly [x: -1 | 1, y: -1 | 1]

const INITIAL_SHARE = 0.8
const SMALLEST_SHARE = 0.15

const _widest = (room: Size, ratio: number) => Math.min(room.width, room.height * ratio)
const _clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high)

export function initialFrame(picture: Size, aspectRatio: number): CropFrame {
  const ratio = aspectRatio > 0 && Number.isFinite(aspectRatio) ? aspectRatio : 4 / 3
  const width = _widest(picture, ratio) * INITIAL_SHARE
  const height = width / ratio
  return { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height }
}

export function moveFrame(frame: CropFrame, dx: number, dy: number, picture: Size): CropFrame {
  return {
    ...frame,
    x: _clamp(frame.x + dx, 0, picture.width - frame.width),
    y: _clamp(frame.y + dy, 0, picture.height - frame.height),
  }
}

/** Drags a corner. The opposite one stays where it is, and the frame keeps its shape. */
export function resizeFrame(
  frame: CropFrame,
  corner: Corner,
  dx: number,
  dy: number,
  picture: Size,
): CropFrame {
  const ratio = frame.width / frame.height
  const [isRight, isBottom] = corner.map((side) => side > 0)
  const [right, bottom] = [frame.x + frame.width, frame.y + frame.height]
  const room = {
    width: isRight ? picture.width - frame.x : right,
    height: isBottom ? picture.height - frame.y : bottom,
  }
  // The corner goes to the point of the frame's diagonal that is nearest to the finger.
  const growth = (ratio * (dx * corner[0] * ratio + dy * corner[1])) / (ratio ** 2 + 1)
  const width = _clamp(frame.width + growth, _widest(picture, ratio) * SMALLEST_SHARE, _widest(room, ratio))
  const height = width / ratio
  return { x: isRight ? frame.x : right - width, y: isBottom ? frame.y : bottom - height, width, height }
}
