/*
 * Builds the app's common dialogs from `DialogFrame` and `DialogButton` and opens them through
 * `showDialog`. The two-button kinds share `_twoButtons`, where only the right button carries a
 * result. `showAlbumPubDialog` uses a picker instead, loaded when it is first needed.
 */
import type { ReactNode } from 'react'
import { DialogButton, DialogFrame } from '@/components/dialog/dialog_frame'
import { showDialog, whileHere } from '@/platform/navigator'

const DEFAULT_QUESTION = '确定该操作？'

/** A button with an action of its own doesn't close the dialog; the action does. */
interface TwoButtons {
  title?: string
  leftBtnText?: string
  leftOnTap?: () => void
  rightBtnText?: string
  /** The right button does what can't be taken back: repeated taps on what opened the dialog don't press it. */
  costs?: boolean
}

/**
 * The left button has no `result`, so a caller that awaits the answer should test for `true`, not
 * for `false`.
 */
function _twoButtons(content: ReactNode, options: TwoButtons, rightOnTap?: () => void): ReactNode {
  const { title = '提示', leftBtnText = '取消', rightBtnText = '确定', leftOnTap, costs } = options
  return (
    <DialogFrame title={title} content={content}>
      <DialogButton label={leftBtnText} onTap={leftOnTap} />
      <DialogButton label={rightBtnText} onTap={rightOnTap} result={true} costs={costs} primary />
    </DialogFrame>
  )
}

/** Answers true for the right button. Only the buttons close it. */
export function showConfirmDialog(
  content: string,
  rightOnTap?: () => void,
  options: TwoButtons = {},
): Promise<boolean | undefined> {
  return showDialog(_twoButtons(content, options, rightOnTap), {
    barrierDismissible: false,
    backDismissible: false,
  })
}

export function showCustomDialog(
  options: TwoButtons & { contentText?: string; contentWidget?: ReactNode; rightOnTap?: () => void } = {},
): void {
  // A widget wins over a text. `??` keeps an empty text; only a missing one brings up the default
  // question.
  const content = options.contentWidget ?? options.contentText ?? DEFAULT_QUESTION
  void showDialog(_twoButtons(content, options, options.rightOnTap))
}

export function showOneBtnDialog(onTap: (() => void) | undefined, content: ReactNode): void {
  void showDialog(
    <DialogFrame title="请选择直播源" content={content}>
      <DialogButton label="取消" onTap={onTap} primary />
    </DialogFrame>,
    { barrierDismissible: false },
  )
}

export function shoInfoDialog(message?: string, onTap?: () => void): Promise<unknown> {
  return showDialog(
    <DialogFrame title="注销账号" content={message ?? DEFAULT_QUESTION}>
      <DialogButton label="确定" onTap={onTap} primary />
    </DialogFrame>,
  )
}

export async function showAlbumPubDialog(
  value: number,
  onSelect: (value: number) => void,
  isPrivate: boolean,
): Promise<void> {
  // `isPrivate` changes only the wording of the second option; its value is 2 either way.
  const options = [
    { label: '公开', value: 1 },
    { label: isPrivate ? '私有' : '队内可见', value: 2 },
  ]
  // May give nothing, and then no picker opens and `onSelect` isn't called.
  const pickers = await whileHere(import('@/components/pickers/pickers'))
  const picked = await pickers?.pickOne({
    title: '请选择相册权限',
    items: options,
    label: (option) => option.label,
    // A `value` other than 1 or 2 leaves both options unmarked.
    selected: (option) => option.value === value,
  })
  // `picked` is the whole option, so it is missing only when nothing was chosen.
  if (picked) onSelect(picked.value)
}
