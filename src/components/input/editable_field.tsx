import {
  type ClipboardEvent,
  type CSSProperties,
  type MouseEvent,
  useEffect,
  useLayoutEffect,
  useRef,
} from 'react'
import { cx } from '@/platform/class_names'
import { useListen, useProvider } from '@/platform/notifier'
import { useBackToClose } from '@/platform/route_context'
import { UserModelNoti } from '@/provider/user_model_noti'
import type { CusInputController } from './cus_input_controller'
import { CusLrTextSpanBuilder, type SpanBuilder } from './cus_lr_text_span_builder'
import styles from './editable_field.module.css'
import { readSelection, readText, writeSelection, writeSpans } from './field_dom'
import { isComposing } from './is_composing'

interface Props {
  /** The field has the focus while the controller is active. */
  controller: CusInputController
  hint: string
  multiline?: boolean
  maxLength?: number
  /** It only shows the text. */
  disabled?: boolean
  spanBuilder?: SpanBuilder
  enterKeyHint?: 'done' | 'send'
  /** The action key of a field of one line. */
  onEnter?: () => void
  /** After the user has typed; `previous` is the text before. */
  onTyped?: (previous: string) => void
  className?: string
  style?: CSSProperties
}

/** For `onMouseDown`: the tap leaves the keyboard up, so nothing moves from under the finger. */
export function keepFocus(event: MouseEvent): void {
  event.preventDefault()
}

/** A text field that shows emoji as pictures. Its value stays plain text; React never draws its content. */
export function EditableField({ controller, hint, multiline = false, disabled = false, ...props }: Props) {
  const { maxLength = Infinity, spanBuilder = CusLrTextSpanBuilder } = props
  const { text, mode } = useListen(controller)
  // The text belongs to who has written it.
  useProvider(UserModelNoti)
  const ref = useRef<HTMLDivElement>(null)
  /** While an input method composes: the text before it began, and the latest that it made. */
  const composition = useRef<{ before: string; text: string }>(undefined)

  useLayoutEffect(() => {
    if (disabled) return
    controller.maxLength = maxLength
    return () => {
      controller.maxLength = Infinity
    }
  }, [controller, maxLength, disabled])

  useLayoutEffect(() => {
    if (disabled || mode === 'collapsed') ref.current?.blur()
    else ref.current?.focus({ preventScroll: true })
  }, [mode, disabled])

  useBackToClose(!disabled && mode !== 'collapsed', () => controller.hideInput())

  useLayoutEffect(() => {
    const field = ref.current
    // Touching the nodes would end the composition; only a text set from outside may do that.
    if (!field || composition.current?.text === text) return
    composition.current = undefined
    writeSpans(field, spanBuilder(text))
    if (document.activeElement === field) writeSelection(field, controller.selection)
  })

  useEffect(() => {
    const field = ref.current
    if (!field) return
    const stop = new AbortController()
    const follow = () => {
      if (document.activeElement === field)
        controller.selection = readSelection(field) ?? controller.selection
    }
    const onBeforeInput = (event: InputEvent) => {
      const isBreak = /^insert(Paragraph|LineBreak)$/.test(event.inputType)
      if (isBreak || /^format|Drop$|Drag$/.test(event.inputType)) event.preventDefault()
      follow()
      if (isBreak && multiline) controller.insert('\n')
    }
    document.addEventListener('selectionchange', follow, stop)
    // That event comes late, and a redraw before it would put the cursor back.
    for (const type of ['keyup', 'pointerup', 'paste', 'copy', 'cut'])
      field.addEventListener(type, follow, stop)
    field.addEventListener('beforeinput', onBeforeInput, stop)
    return () => stop.abort()
  }, [controller, multiline])

  const take = (field: HTMLElement, previous = text) => {
    const typed = readText(field)
    const cursor = readSelection(field)?.end ?? typed.length
    if (composition.current) {
      composition.current.text = typed
      return controller.setText(typed, cursor)
    }
    controller.edit(typed, cursor)
    props.onTyped?.(previous)
  }
  const copy = (event: ClipboardEvent) => {
    event.preventDefault()
    event.clipboardData.setData(
      'text/plain',
      text.slice(controller.selection.start, controller.selection.end),
    )
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: an input can't show pictures
    <div
      ref={ref}
      role="textbox"
      tabIndex={disabled ? -1 : 0}
      contentEditable={!disabled}
      aria-label={hint}
      aria-multiline={multiline}
      aria-readonly={disabled}
      data-empty={!text || undefined}
      data-writing={(!disabled && mode !== 'collapsed') || undefined}
      spellCheck={false}
      // Under the panel the field keeps its cursor, but asks for no keyboard.
      inputMode={mode === 'panel' ? 'none' : 'text'}
      enterKeyHint={props.enterKeyHint}
      className={cx(styles.field, props.className)}
      style={props.style}
      onInput={({ currentTarget }) => take(currentTarget)}
      onCompositionStart={() => {
        composition.current = { before: text, text }
      }}
      onCompositionEnd={({ currentTarget }) => {
        const before = composition.current?.before
        composition.current = undefined
        // For the controller, a composition is one edit.
        if (before !== undefined) controller.text = before
        take(currentTarget, before)
      }}
      onKeyDown={(event) => {
        if (event.key !== 'Enter' || multiline || disabled) return
        if (isComposing(event)) return
        event.preventDefault()
        props.onEnter?.()
      }}
      onPaste={(event) => {
        event.preventDefault()
        const pasted = event.clipboardData.getData('text/plain')
        if (!disabled) controller.insert(pasted.replace(/\r\n?|\n/g, multiline ? '\n' : ' '))
      }}
      onCopy={copy}
      onCut={(event) => {
        copy(event)
        if (!disabled) controller.insert('')
      }}
      onClick={({ currentTarget }) => {
        if (disabled) return
        controller.selection = readSelection(currentTarget) ?? controller.selection
        controller.setMode('keyboard')
      }}
      onFocus={() => disabled || controller.isActive || controller.setMode('keyboard')}
      onBlur={({ currentTarget }) => {
        // As in an input, a long line then shows its beginning.
        currentTarget.scrollLeft = 0
        if (!disabled && controller.mode === 'keyboard') controller.hideInput()
      }}
    />
  )
}
