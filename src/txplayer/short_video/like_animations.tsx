/*
 * Draws the like button with its count, and the heart that a double tap leaves behind. Whether the
 * clip is liked, and how often, comes in as props; the button itself holds just what its animation
 * needs. A tap is handed to the owner and starts a motion, which locks the button until the filled
 * heart's animation ends.
 */
import { useState } from 'react'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import type { Heart } from './item_state'
import styles from './like_animations.module.css'

const RAY_ANGLES = [0, 60, 120, 180, 240, 300]

interface Props {
  isLiked: boolean
  likeCount: number
  onTap(): void
}

/** The like button. It takes no tap while it moves. */
export function LikeAnimationView({ isLiked, likeCount, onTap }: Props) {
  const [motion, setMotion] = useState<'burst' | 'dismiss'>()
  const [hasBurst, setHasBurst] = useState(false)
  const tap = () => {
    if (motion) return
    onTap()
    if (!isLiked) setHasBurst(true)
    // `isLiked` is still the value from the render that was tapped, whatever `onTap` has changed
    // since. So a tap on a liked clip gives 'dismiss', on another one 'burst'.
    setMotion(isLiked ? 'dismiss' : 'burst')
  }
  return (
    <button type="button" className={styles.like} aria-label="点赞" aria-pressed={isLiked} onClick={tap}>
      <span className={styles.area}>
        {motion === 'burst' && (
          <>
            <span className={styles.rays}>
              {RAY_ANGLES.map((angle) => (
                <i key={angle} style={{ rotate: `${angle}deg` }} />
              ))}
            </span>
            <i className={styles.ring} />
          </>
        )}
        {!isLiked && <img src={Res.svideoLike} alt="" />}
        {(isLiked || motion) && (
          <img
            src={Res.svideoLiked}
            alt=""
            className={cx(motion && styles[motion], motion && !hasBurst && styles.unseen)}
            onAnimationEnd={() => setMotion(undefined)}
          />
        )}
      </span>
      {likeCount}
    </button>
  )
}

/** The heart under a double tap. */
export function LikeAnimatCoverView({ x, y, tilt }: Omit<Heart, 'key'>) {
  return (
    <img
      src={Res.svideoLiked}
      alt=""
      className={styles.cover}
      style={{ left: x, top: y, rotate: `${tilt / 2}turn` }}
    />
  )
}
