/*
 * Shows a card for a group of fields, with a header and a tile per field. Taps go to the tile's
 * field, long presses to the card as a whole, and the two are kept apart by the data-field mark on
 * the tiles. With onTap the tiles are buttons, without it plain boxes.
 */
import type { ReactNode, SyntheticEvent } from 'react'
import { SportType } from '@/common/sport_type'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { useLongPress } from '@/components/gestures/use_long_press'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { Res } from '@/utils/look/res'
import { FixWordWrap } from '@/utils/text/string_tool'
import styles from './fields.module.css'

interface Props {
  sportType: number | undefined
  title: string
  fields?: StadiumDataModel[]
  trailing?: ReactNode
  onTap?: (field: StadiumDataModel) => void
  /** Of the card, though not of a field. */
  onLongPress?: () => void
}

/** A court's fields of one size. */
export function CourtPlaceView({ sportType, title, fields = [], trailing, onTap, onLongPress }: Props) {
  const press = useLongPress(onLongPress)
  // closest also finds the mark when the press lands on the text inside a tile. In that case
  // handle is not called, and no long press begins.
  const besideFields = <E extends SyntheticEvent<HTMLElement>>(handle?: (event: E) => void) =>
    handle && ((event: E) => (event.target as Element).closest('[data-field]') || handle(event))
  // The two guarded handlers have to follow the spread, or the unguarded ones would replace them.
  const handlers = {
    ...press,
    onPointerDown: besideFields(press.onPointerDown),
    onContextMenu: besideFields(press.onContextMenu),
  }
  // An undefined sport gets the basketball icon too.
  const icon = sportType === SportType.football ? Res.footballIcon : Res.basketballIcon
  return (
    <article className={styles.card} {...handlers}>
      <header>
        <CusIconBtn icon={icon} iconSize={36} interval={10} text={title} />
        {trailing}
      </header>
      {fields.length > 0 && (
        <div className={styles.tiles}>
          {fields.map((field, at) => {
            const name = FixWordWrap.fixAutoLineBreak(field.name)
            return onTap ? (
              <button
                key={at}
                data-field
                type="button"
                aria-label={field.name || '未命名场地'}
                onClick={() => onTap(field)}
              >
                <span className="clamp">{name}</span>
              </button>
            ) : (
              <div key={at} data-field>
                <span className="clamp">{name}</span>
              </div>
            )
          })}
        </div>
      )}
    </article>
  )
}
