import { useState } from 'react'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './custom_rating_bar.module.css'

const POINTS_PER_STAR = 2
const STARS = [1, 2, 3, 4, 5]

interface Props {
  /** From 0 to 10. The bar shows what was tapped until it is given another value. */
  value?: number
  onRatingUpdate?: (score: number) => void
  starSize?: number
  spacing?: number
}

/** A tap lights the stars up to the tapped one, or puts that one out if it was lit. */
export function CustomRatingBar({ value = 0, onRatingUpdate, starSize = 40, spacing = 16 }: Props) {
  const [shown, setShown] = useState({ given: value, score: value })
  if (!Object.is(shown.given, value)) setShown({ given: value, score: value })
  const rate = (score: number) => {
    setShown({ given: value, score })
    onRatingUpdate?.(score)
  }
  return (
    <span className={styles.bar} style={{ gap: StyleUtil.css(spacing) }}>
      {STARS.map((star) => {
        const isLit = shown.score >= star * POINTS_PER_STAR
        return (
          <button
            key={star}
            type="button"
            aria-label={`${star}星`}
            aria-pressed={isLit}
            onClick={() => rate((isLit ? star - 1 : star) * POINTS_PER_STAR)}
          >
            <img
              src={Res.getPng(isLit ? 'icon_rating_star_light' : 'icon_rating_star_unlight')}
              alt=""
              style={{ width: StyleUtil.css(starSize), height: StyleUtil.css(starSize) }}
            />
          </button>
        )
      })}
    </span>
  )
}
