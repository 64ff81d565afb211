import { type KeyboardEvent, type MouseEvent, useLayoutEffect, useRef } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { Button } from '@/components/buttons/button'
import { AtListViewDialog } from '@/pages/dialog/at_list_view_dialog'
import { cx } from '@/platform/class_names'
import { useListen, useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './cus_input_btn.module.css'
import type { CusInputController } from './cus_input_controller'
import { EmojiPanel } from './emoji_panel'

interface Props {
  controller: CusInputController
  /** The host reads the text from its controller, and clears it once it is sent. */
  onSend: () => void
  hintText?: string
  buttonText?: string
  /** With it, "@" offers the people of that room. */
  chatRoomID?: string
  className?: string
}

/** For `onMouseDown`: the tap leaves the keyboard up, so nothing moves from under the finger. */
export function keepFocus(event: MouseEvent): void {
  event.preventDefault()
}

/** The one-line bar for comments and chat. */
export function CusInputBtn(props: Props) {
  const { controller, onSend, hintText = '我也来说几句~', buttonText = '发送', chatRoomID } = props
  const { text, selection, mode } = useListen(controller)
  const field = useRef<HTMLInputElement>(null)
  useProvider(UserModelNoti)
  const isSignedOut = !CacheUserTool.user

  useLayoutEffect(() => {
    const input = field.current
    if (!input || input.selectionStart === selection.start) return
    input.setSelectionRange(selection.start, selection.end)
  }, [selection])

  useLayoutEffect(() => {
    if (mode === 'collapsed') field.current?.blur()
    else field.current?.focus()
  }, [mode])

  const onChange = async ({ value, selectionStart }: HTMLInputElement) => {
    const cursor = selectionStart ?? value.length
    const isMention = chatRoomID && value.length > text.length && value[cursor - 1] === '@'
    controller.setText(value, cursor)
    if (!isMention) return
    controller.hideInput()
    const name = await AtListViewDialog.show(chatRoomID)
    if (name) controller.insert(`${name} `)
    controller.setMode('keyboard')
  }
  const onKeyDown = ({ key, nativeEvent }: KeyboardEvent) => {
    if (key === 'Enter' && !nativeEvent.isComposing && !TeenagerModeTool.isTeenagerMode()) {
      controller.hideInput()
    }
  }

  return (
    <div className={cx(styles.bar, props.className)}>
      <div className={styles.row} inert={isSignedOut}>
        <input
          ref={field}
          value={text}
          placeholder={hintText}
          // Under the panel the field keeps its cursor, but asks for no keyboard.
          inputMode={mode === 'panel' ? 'none' : 'text'}
          enterKeyHint="done"
          onChange={({ target }) => void onChange(target)}
          onSelect={({ currentTarget: { selectionStart, selectionEnd } }) => {
            controller.selection = { start: selectionStart ?? 0, end: selectionEnd ?? 0 }
          }}
          onKeyDown={onKeyDown}
          onClick={() => controller.setMode('keyboard')}
          onFocus={() => controller.isActive || controller.setMode('keyboard')}
          onBlur={() => controller.mode === 'keyboard' && controller.hideInput()}
        />
        <button
          type="button"
          className={styles.toggle}
          onMouseDown={keepFocus}
          onClick={() => controller.setMode(mode === 'panel' ? 'keyboard' : 'panel')}
        >
          <img
            src={mode === 'panel' ? Res.icKeyboard : Res.icEmoji}
            alt={mode === 'panel' ? '键盘' : '表情'}
          />
        </button>
        <Button
          className={styles.send}
          onMouseDown={keepFocus}
          onClick={() => TeenagerModeTool.isTeenagerMode() || onSend()}
        >
          {buttonText}
        </Button>
      </div>
      {isSignedOut && (
        <button
          type="button"
          className={styles.gate}
          aria-label="登录"
          onClick={() => void G.launchLogin()}
        />
      )}
      {mode === 'panel' && (
        <div role="none" onMouseDown={keepFocus}>
          <EmojiPanel controller={controller} />
        </div>
      )}
    </div>
  )
}
