import type { ReactNode } from 'react'
import { TargetType } from '@/common/target_type'
import { CardButton } from '@/components/buttons/card_tap'
import { ReModel, ShieldDataModel } from '@/models/account/report_models'
import { cx } from '@/platform/class_names'
import { showPopup } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import { type ShieldKind, ShieldRows } from '../report/report_rows'
import styles from './cus_inform_dialog_btn.module.css'

interface Target {
  contentID?: string
  publishDate?: string
  /** The user's wish not to see the item has been stored. */
  onShield?: () => void
}

/** In pixels of the app's column. */
interface Place {
  arrowX: number
  isAbove: boolean
  /** From the screen's edge behind the button, the bottom one for a menu above it, to the menu. */
  offset: number
}

function _placeBeside(button: HTMLElement): Place {
  const screen = (document.getElementById('app') ?? document.body).getBoundingClientRect()
  const box = button.getBoundingClientRect()
  const isAbove = box.top - screen.top >= screen.height / 2
  const offset = isAbove ? screen.bottom - box.top : box.bottom - screen.top
  return { arrowX: box.left + box.width / 2 - screen.left, isAbove, offset }
}

/** The close button of a feed item: it offers to hide the item or to report it. */
export function CusInformDialogBtn({
  icon,
  className,
  ...target
}: Target & { icon: ReactNode; className?: string }) {
  const open = (button: HTMLElement) => showPopup(<InformMenu {...target} {..._placeBeside(button)} />)
  return (
    <CardButton className={className} aria-label="屏蔽或举报" aria-haspopup="dialog" onTap={open}>
      {icon}
    </CardButton>
  )
}

function InformMenu({ contentID, publishDate, onShield, arrowX, isAbove, offset }: Target & Place) {
  const close = useClose()
  const action = useAction()
  const shield = async (type: ShieldKind) => {
    if (!G.requireSignIn()) return
    const record = ShieldDataModel.of({ type, targetType: TargetType.content, contentID, publishDate })
    const save = async () => {
      if (!(await new ShieldReqService().saveShieldRecord(record))) return G.toast('屏蔽失败')
      close()
      onShield?.()
    }
    await action.run(save, { overlay: false, failure: '屏蔽失败' })
  }
  return (
    <div className={cx(styles.layer, isAbove && styles.above)}>
      <i
        className={styles.arrow}
        style={{ marginLeft: arrowX, [isAbove ? 'marginBottom' : 'marginTop']: offset }}
      />
      <div className={styles.menu}>
        <ShieldRows
          report={ReModel.of({ reportType: TargetType.content, contentID, publishDate })}
          onShield={shield}
        />
      </div>
    </div>
  )
}
