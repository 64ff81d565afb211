/*
 * Lays out a court as a picture beside its name and whatever lines the caller adds. The tap area
 * is a separate element that carries the court's name as its label, so the texts need no handlers.
 */
import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './court_card.module.css'

interface Props {
  /**
   * Supplies the name and the thumbnail; an empty name is replaced by "球场" in the tap label only,
   * and the heading stays empty.
   */
  court: StadiumDataModel
  /** Of the picture, in design units. */
  width: number
  className?: string
  onTap: () => void
  /** The lines under the name. */
  children: ReactNode
}

export function CourtCard({ court, width, className, onTap, children }: Props) {
  return (
    <div className={cx(styles.card, className)}>
      <CardTap label={court.name || '球场'} onTap={onTap} />
      <CusImgCacheView
        className={styles.cover}
        url={court.thumbnail}
        w={width}
        h={(width * 2) / 3}
        imageType={ImgCacheType.multiplePicture}
        defImagePath={Res.png('icon_stadium_default')}
      />
      <div className={styles.texts}>
        <h2 className="clamp">{court.name}</h2>
        {children}
      </div>
    </div>
  )
}
