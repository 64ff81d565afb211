/*
 * Shows a dialog for a member's nickname and shirt number, the number split over three fields of
 * one digit. Typing in a digit field fills it and, if there is more, those after it, and then
 * moves the focus. On confirming, the trimmed name and the joined digits go to the caller's save
 * function, and the dialog closes itself once that answers true.
 */
import { type FormEvent, useRef, useState } from 'react'
import { Button } from '@/components/buttons/button'
import { DialogButton, DialogFrame } from '@/components/dialog/dialog_frame'
import type { TeamAndPlayerModel } from '@/models/match/team_and_player_model'
import { showDialog } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { digitsOnly } from '@/utils/text/phone_number'
import { trimmed } from '@/utils/text/string_tool'
import styles from './members.module.css'

/**
 * The places of the digits. The number state, the fields and the focus all go by these indices.
 */
const PLACES = [0, 1, 2]

/** What was typed; an empty text keeps the old value. */
export interface MemberEdit {
  name: string
  /**
   * Kept as text, so that a leading zero as in "07" survives.
   */
  shirtNo: string
}

interface Props {
  record: TeamAndPlayerModel
  /** Answers whether it was taken. Until then the dialog stays, with what was typed. */
  save: (edit: MemberEdit) => Promise<boolean>
}

/**
 * A tap beside the dialog doesn't close it, so what was typed isn't lost by accident.
 */
export const editMember = (record: TeamAndPlayerModel, save: Props['save']) =>
  showDialog(<Dialog record={record} save={save} />, { barrierDismissible: false })

function Dialog({ record: { realName = '', playerName = '', shirtNo = '' }, save }: Props) {
  const [name, setName] = useState(playerName)
  // "07" fills the fields with "0", "7" and an empty text. A number of more than three characters
  // leaves all fields empty, and if nobody types, the joined text is empty too and the old number
  // stays.
  const [number, setNumber] = useState(() =>
    PLACES.map((at) => (shirtNo.length > 3 ? '' : (shirtNo[at] ?? ''))),
  )
  const form = useRef<HTMLDivElement>(null)
  // True from the moment a digit field gets the focus until it has taken its first input.
  const isUntouched = useRef(true)
  const close = useClose()
  const action = useAction()
  const submit = async () => {
    const edit = { name: trimmed(name), shirtNo: number.join('') }
    if (await action.run(() => save(edit), { failure: '保存失败' })) close()
  }

  // The name field has no inputmode and isn't counted. An index outside the three fields finds
  // nothing and does nothing.
  const focus = (at: number) =>
    form.current?.querySelectorAll<HTMLInputElement>('[inputmode=numeric]')[at]?.focus()
  const type =
    (at: number) =>
    ({ currentTarget, nativeEvent }: FormEvent<HTMLInputElement>) => {
      // The first digit replaces the old one, and a longer number runs on into the next fields.
      const text = (isUntouched.current && (nativeEvent as InputEvent).data) || currentTarget.value
      const typed = digitsOnly(text)
      // Text without any digit is ignored, but an empty text is a deletion and goes on.
      if (text && !typed) return
      isUntouched.current = false
      // With 1, 2, 3 in the fields, a 9 typed in the second gives 1, 9, 3. Deleting there gives 1,
      // an empty text and 3. Digits beyond the last place are dropped.
      const next = number.map((digit, place) =>
        place < at ? digit : (typed[place - at] ?? (place > at ? digit : '')),
      )
      setNumber(next)
      // Beyond the last field the value is undefined, not an empty text, so the focus stays. It
      // also stays when the next field is already filled.
      if (next[at] && next[at + 1] === '') focus(at + 1)
      if (!next[at] && next[at - 1] === '') focus(at - 1)
    }

  const content = (
    <div ref={form} className={styles.form} inert={action.isRunning()}>
      <span>球员姓名:</span>
      <p className="ellipsis">{realName}</p>
      <label htmlFor="nickname">队内昵称:</label>
      <input
        id="nickname"
        value={name}
        placeholder={playerName}
        onChange={(event) => setName(event.target.value)}
        autoComplete="off"
      />
      <span>号码:</span>
      <div className={styles.digits}>
        {PLACES.map((at) => (
          <input
            key={at}
            aria-label={`号码第${at + 1}位`}
            inputMode="numeric"
            autoComplete="off"
            value={number[at]}
            onFocus={(event) => {
              // Selecting the old digit and setting the flag belong together: both let the next
              // key replace it.
              isUntouched.current = true
              event.currentTarget.select()
            }}
            onChange={type(at)}
          />
        ))}
      </div>
      <Button look="outlined" className={styles.useName} onClick={() => setName(realName)}>
        使用球员姓名
      </Button>
    </div>
  )
  return (
    <DialogFrame title="更改信息" content={content}>
      <DialogButton label="取消" />
      <DialogButton label="确定" primary onTap={submit} />
    </DialogFrame>
  )
}
