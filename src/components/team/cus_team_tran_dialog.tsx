/*
 * Hands a team over in two steps: submitting the sheet looks up the user typed in, and a second
 * button transfers the team to whoever was found. Input and recipient both live in
 * `TeamTranState`, which also does the requests.
 */
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { useViewState } from '@/platform/view_state'
import styles from './cus_team_tran_dialog.module.css'
import { type TeamTranProps, TeamTranState } from './team_tran_state'

/** The sheet in which a manager hands a team over to another user. */
export function CusTeamTranDialog(props: TeamTranProps) {
  const state = useViewState(TeamTranState, props)
  // Changed by a lookup, not by typing. The text in the field can therefore differ from the person
  // shown here, and it is this person who receives the team.
  const { recipient } = state
  // The transfer has a button of its own, disabled until there is a recipient, so submitting never
  // hands anything over.
  return (
    <SheetFrame className={styles.sheet} onSubmit={() => state.lookUp()}>
      <h2>移交管理权</h2>
      <div className={styles.form}>
        <label>
          用户名或手机号
          <input
            value={state.input}
            onChange={(event) => state.setInput(event.target.value)}
            enterKeyHint="search"
            autoComplete="off"
            autoCapitalize="none"
          />
        </label>
        {recipient && (
          <div className={styles.recipient}>
            <UserAvatar user={recipient} size={200} />
            <p>
              即将把球队
              <b className="ellipsis">{props.team.teamName}</b>
              的管理权移交给
              <b className="ellipsis">{recipient.nickName}</b>
            </p>
          </div>
        )}
      </div>
      <p className={styles.hint}>点 “移交” 按钮确认变更管理权</p>
      <footer>
        <Button type="submit">读取用户信息</Button>
        <Button disabled={!recipient} onClick={() => state.transfer()}>
          移交
        </Button>
      </footer>
    </SheetFrame>
  )
}
