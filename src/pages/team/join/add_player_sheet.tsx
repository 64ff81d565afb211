/*
 * Shows a sheet with two ways to get a player into a team and hands the pick back through `close`.
 * It carries out neither; the opener awaits the value and acts on it.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { useClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import styles from './team_join.module.css'

export type AddPlayerChoice = 'add' | 'invite'

/** Closed with the way that the manager chose. */
export function AddPlayerSheet() {
  // Cancelling calls this without a value, so the opener has to expect undefined too.
  const close = useClose()
  const button = (text: string, picture: string, choice: AddPlayerChoice) => (
    <CusIconBtn
      icon={Res.png(picture)}
      iconSize={96}
      interval={16}
      arrange="vertical"
      text={text}
      onTap={() => close(choice)}
    />
  )
  return (
    <SheetFrame className={styles.sheet}>
      <div>
        {button('新增队员', 'add_player_icon', 'add')}
        {button('邀请入队', 'invited_team_icon', 'invite')}
      </div>
      <button type="button" onClick={() => close()}>
        取消
      </button>
    </SheetFrame>
  )
}
