import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import type { FormDataModel } from '@/models/config/choice_models'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import styles from './formation_view.module.css'

interface Props<Value> {
  title: string
  items: readonly Pick<FormDataModel<Value>, 'label' | 'value'>[]
  /** May be none of the items. */
  selected?: Value
}

/** A list with radio marks, for a few choices that should all be seen. Closes with the marked value. */
function Choices<Value extends number | string>({ title, items, selected }: Props<Value>) {
  const [value, setValue] = useState(selected)
  const close = useClose()
  return (
    <SheetFrame className={styles.sheet}>
      <header>
        <h2 className="ellipsis">{title}</h2>
        <Button look="text" onClick={() => close(value)}>
          确定
        </Button>
      </header>
      <div role="radiogroup" aria-label={title} className={styles.items}>
        {items.map((item) => (
          <label key={item.value}>
            <input
              type="radio"
              name="choice"
              checked={item.value === value}
              onChange={() => setValue(item.value)}
            />
            {item.label}
          </label>
        ))}
      </div>
      <button type="button" className={styles.cancel} onClick={() => close()}>
        取消
      </button>
    </SheetFrame>
  )
}

export const FormationView = {
  /** Answers the chosen value; nothing when it is cancelled. */
  show: <Value extends number | string>(props: Props<Value>) => showSheet<Value>(<Choices {...props} />),
}
