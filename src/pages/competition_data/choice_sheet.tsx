/*
 * Opens a sheet that loads a list, lets the user tick one entry and hands that entry back to the
 * caller. The caller supplies the loading and how an entry is written and pictured, so the sheet
 * works for any type. Only the ticked position is kept as state, and the entry is looked up from
 * the loaded list on every render.
 */
import { type ReactNode, useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { CusCheckboxView } from '@/components/forms/cus_checkbox_view'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import styles from './choice_sheet.module.css'

interface Props<T> {
  title: string
  /**
   * Run by the sheet's loader, so the sheet can open before the list is there.
   */
  request: () => Promise<T[] | undefined>
  label: (item: T) => string | undefined
  picture?: (item: T) => ReactNode
}

/** Asks which one of several things to share. Answers nothing when it is cancelled. */
export const chooseToShare = <T,>(props: Props<T>) => showSheet<T>(<ChoiceSheet {...props} />)

function ChoiceSheet<T>({ title, request, label, picture }: Props<T>) {
  // Closing with a value is what settles the promise the caller waits on.
  const close = useClose()
  const loader = useLoader({ request })
  // One position for the whole sheet makes the checkboxes exclusive: ticking entry 2 unticks entry
  // 0, and unticking the current one goes back to -1.
  const [index, setIndex] = useState(-1)
  // Undefined while the list is still loading and also at -1, since an array has nothing there.
  // The button then shows a toast and leaves the sheet open.
  const chosen = loader.value?.[index]
  return (
    <SheetFrame aria-label={title}>
      <SheetHeader>{title}</SheetHeader>
      <LoaderView loader={loader} scrolls>
        {(items) =>
          items.map((item, at) => (
            // biome-ignore lint/a11y/noLabelWithoutControl: the checkbox is its control
            <label key={at} className={styles.choice}>
              {picture?.(item)}
              <span className="ellipsis">{label(item)}</span>
              <CusCheckboxView checked={at === index} onChange={(on) => setIndex(on ? at : -1)} />
            </label>
          ))
        }
      </LoaderView>
      <footer className={styles.foot}>
        <Button
          size="large"
          wide
          onClick={() => (chosen === undefined ? G.toast('请选择要分享的内容') : close(chosen))}
        >
          确定
        </Button>
      </footer>
    </SheetFrame>
  )
}
