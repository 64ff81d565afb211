/*
 * Holds the pieces that the grid and the preview have in common: the coloured title bar, the round
 * mark on a picture, and the footer. They keep nothing themselves; what they show comes from the
 * selection state and its items, and taps go back to it.
 */
import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { ImgPickerModel, ImgPickPreviewModel } from '@/routes/entity/picker_routers'
import styles from './picker.module.css'
import type { SelectionState } from './selection_state'

/**
 * The position is the ratio's number in the events and in ratioIndex, so the order matters: the
 * grid's initial 2 stands for 16:9.
 */
const RATIOS = ['3:2', '4:3', '16:9']

export function PickerBar({ title, children }: { title: string; children: ReactNode }) {
  return (
    <AppNavBar title={title} bgColor="var(--theme)" titleColor="#fff" brightness="dark" actions={children} />
  )
}

export function SelectBadge({
  item,
  isFull,
  onTap,
}: {
  item: ImgPickerModel
  isFull: boolean
  onTap(): void
}) {
  // When the selection is full, pictures outside it lose their mark, as toggle would refuse them.
  // Chosen ones keep theirs and can still be dropped.
  return (
    <button
      type="button"
      className={styles.badge}
      aria-label={`选择 ${item.media?.name}`}
      aria-pressed={item.isSelected}
      onClick={onTap}
    >
      {(item.isSelected || !isFull) && <span>{item.selectNumber}</span>}
    </button>
  )
}

interface BottomProps {
  state: SelectionState<ImgPickerModel | ImgPickPreviewModel>
  /** Without it there is no "预览". */
  onPreview?: () => void
}

export function ImgPickBottomView({ state, onPreview }: BottomProps) {
  // Without a selection the buttons are disabled and no ratio appears pressed, though ratioIndex
  // has a value. A tap on a ratio doesn't set it directly: it goes out as an event, which the grid
  // and the preview both hear, so the two stay in step.
  const count = state.selectedItems.length
  return (
    <footer className={styles.bottom}>
      {onPreview && (
        <button type="button" disabled={count === 0} onClick={onPreview}>
          预览
        </button>
      )}
      {state.props.args.showRatio && (
        <div className={styles.ratios}>
          {RATIOS.map((label, index) => (
            <button
              key={label}
              type="button"
              aria-pressed={count > 0 && index === state.ratioIndex}
              onClick={() => state.announceRatio(index)}
            >
              {label}
            </button>
          ))}
        </div>
      )}
      <button type="button" className={styles.done} disabled={count === 0} onClick={() => state.finish()}>
        {count > 0 ? `完成(${count})` : '完成'}
      </button>
    </footer>
  )
}
