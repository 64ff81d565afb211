/*
 * Tries out edit mode on three fixed rows that share one `Selection`. The buttons change that
 * object, and its notifications redraw the page through `useListen`.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { useListen } from '@/platform/notifier'
import { Selection } from './selection'
import { EditBar, SelectableRow } from './selection_view'

/**
 * Each text is at once the row's key, its id in the selection and its label, so no two may be
 * equal.
 */
const ROWS = ['第一行', '第二行', '第三行']

export default function SelectionGallery() {
  const [selection] = useState(() => new Selection())
  const { isEditing, size } = useListen(selection)
  // Leaving edit mode by this button keeps the chosen rows, which are still ticked when it is
  // entered again.
  return (
    <>
      <Button onClick={() => selection.toggleEditing()}>{isEditing ? '取消' : '编辑'}</Button>
      {ROWS.map((row) => (
        <SelectableRow key={row} selection={selection} id={row} label={row}>
          <p style={{ padding: 20 }}>{row}</p>
        </SelectableRow>
      ))}
      {isEditing && (
        <EditBar>
          <button type="button" onClick={() => selection.choose(ROWS)}>
            全选
          </button>
          <button type="button" onClick={() => selection.clear()}>
            清除({size})
          </button>
        </EditBar>
      )}
    </>
  )
}
