/*
 * Supplies the parts from which the filter drawers are built: the sliding frame, section titles, a
 * grid of choices and a place row. None of them keeps a choice itself. The caller passes in what
 * is selected, gets each tap through a callback, and redraws the parts with its new draft.
 */
import type { ReactNode, UIEvent } from 'react'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import type { UserLocationModel } from '@/models/account/user_location_model'
import { LocationView } from '@/pages/city/location_view'
import { useClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import styles from './filter_drawer.module.css'
import { choosePlace } from './places'

interface Props {
  /**
   * Resets the caller's draft; the drawer stays open.
   */
  onReset: () => void
  /**
   * Must close the drawer itself, with the filter as the result.
   */
  onSubmit: () => void
  children: ReactNode
}

/** Slides in from the right, over a list, and can be swiped back there. Show it with `showPopup`. */
export function FilterDrawer({ onReset, onSubmit, children }: Props) {
  const close = useClose()
  // In a right-to-left rail, scrollLeft is 0 at the right edge and falls below zero towards the
  // left, hence Math.abs. With a scrollWidth of 600 and a clientWidth of 300 the end is at 300,
  // and anything beyond 299 closes; the spare pixel allows for fractional positions. Closing
  // without a value tells the caller to keep its old filter.
  const closeWhenAway = ({ currentTarget: rail }: UIEvent<HTMLElement>) => {
    if (Math.abs(rail.scrollLeft) > rail.scrollWidth - rail.clientWidth - 1) close()
  }
  // The right-to-left rail starts with its right end in view without any scripted scrolling. The
  // drawer inside turns back to left-to-right for its own content.
  return (
    <div className={styles.shade}>
      <div className={styles.rail} dir="rtl" onScroll={closeWhenAway}>
        <aside className={styles.drawer} dir="ltr" aria-label="筛选">
          <div className={styles.sections}>{children}</div>
          <footer className={styles.buttons}>
            <Button look="outlined" wide onClick={onReset}>
              重置
            </Button>
            <Button wide onClick={onSubmit}>
              确定
            </Button>
          </footer>
        </aside>
      </div>
    </div>
  )
}

export function DrawerTitle({ children }: { children: ReactNode }) {
  return (
    <h2 className={styles.title}>
      <span style={{ backgroundImage: `url(${Res.png('select')})` }}>{children}</span>
    </h2>
  )
}

interface ChoicesProps<T> {
  items: readonly T[]
  label: (item: T) => ReactNode
  isSelected: (item: T) => boolean
  onTap: (item: T) => void
}

/**
 * The index serves as the key because items can be of any type, and the buttons hold no state that
 * could end up on the wrong item.
 */
export function DrawerChoices<T>({ items, label, isSelected, onTap }: ChoicesProps<T>) {
  return (
    <div className={styles.grid}>
      {items.map((item, at) => (
        <button
          key={at}
          type="button"
          className={styles.choice}
          aria-pressed={isSelected(item)}
          onClick={() => onTap(item)}
        >
          <span className="ellipsis">{label(item)}</span>
        </button>
      ))}
    </div>
  )
}

interface PlaceProps {
  place: UserLocationModel | undefined
  /**
   * Read only together with onTap, since a plain label cannot be pressed.
   */
  isSelected?: boolean
  /** Without it the pill is only a label. */
  onTap?: () => void
  /**
   * The place arrives with its cityID already looked up by choosePlace.
   */
  onChosen: (place: UserLocationModel) => void
}

/** The place on show, and the way to another one. */
export function DrawerPlace({ place, isSelected, onTap, onChosen }: PlaceProps) {
  // Going back from the city page leaves the current place alone.
  const choose = async () => {
    const chosen = await choosePlace()
    if (chosen) onChosen(chosen)
  }
  const text = <span className="ellipsis">{LocationView.textOf(place)}</span>
  return (
    <div className={styles.place}>
      {onTap ? (
        <button type="button" className={styles.choice} aria-pressed={isSelected} onClick={onTap}>
          {text}
        </button>
      ) : (
        <span className={styles.choice}>{text}</span>
      )}
      <CusIconBtn
        className={styles.locate}
        icon={Res.png('icon_location_blue')}
        iconSize={30}
        interval={8}
        text="定位"
        onTap={() => void choose()}
      />
    </div>
  )
}
