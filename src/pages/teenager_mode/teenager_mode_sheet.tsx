/*
 * Introduces teenager mode in a sheet that closes by dragging it down, by the cross or by the
 * confirming button. The link to the mode's own page passes true, as the sheet offers to turn the
 * mode on.
 */
import { Button } from '@/components/buttons/button'
import { useDragDown } from '@/components/gestures/use_drag_down'
import { useClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import styles from './teenager_mode.module.css'
import { TeenagerModeView } from './teenager_mode_view'

export default function TeenagerModeSheetBody() {
  const close = useClose()
  // The drag's style is merged again with the background below, because a style prop after the
  // spread replaces the spread one.
  const drag = useDragDown(() => close())
  return (
    <section
      {...drag}
      className={styles.sheet}
      style={{ ...drag.style, backgroundImage: `url(${Res.png('teenager_mode_bg')})` }}
    >
      <button type="button" className={styles.close} onClick={() => close()}>
        <img src={Res.png('teenager_mode_close')} alt="关闭" />
      </button>
      <h2>Korvel青少年模式</h2>
      <p>
        为呵护未成年人健康成长，Korvel特别推出青少年模式，该模式下部分功能无法正常使用。请监护人主动选择并设置监护密码。
      </p>
      <button type="button" className={styles.enter} onClick={() => TeenagerModeView.push(true)}>
        {'进入青少年模式 >'}
      </button>
      <Button className={styles.gotIt} onClick={() => close()}>
        我知道了
      </Button>
    </section>
  )
}
