/*
 * Draws the payment sheet with the amount and the ways to pay. The choice lives in the sheet until
 * it ends, in one of two ways: the area above and the close button return it as the sheet's
 * answer, while confirming closes without an answer and passes it to the callback. A caller can
 * thus remember a choice without starting a payment.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { useClose } from '@/platform/route_context'
import { PayType } from '@/service/host_payment'
import { Res } from '@/utils/look/res'
import styles from './pay_choose.module.css'

const CHOICES = [
  { type: PayType.alipay, label: '支付宝', icon: Res.iconAlipay },
  { type: PayType.wechat, label: '微信', icon: Res.iconWechat },
]

interface Props {
  /** Yuan. */
  amount: number | undefined
  /**
   * Marks the choice at the opening; later changes of this prop have no effect, as it only seeds
   * the state. A value outside the choices marks none of them.
   */
  payType: number
  onConfirm?: (payType: number) => void
}

/** A sheet that asks how to pay. Put away without paying, it answers what was chosen. */
export function PayChooseViewDialog({ amount, onConfirm, ...props }: Props) {
  const [payType, setPayType] = useState(props.payType)
  const close = useClose()
  const putAway = () => close(payType)
  return (
    <div className={styles.sheet}>
      <div className={styles.above} onClick={putAway} aria-hidden />
      <SheetFrame aria-label="支付方式">
        <header className={styles.title}>
          <h2>支付方式</h2>
          <button type="button" aria-label="关闭" onClick={putAway}>
            <Icon name="close" />
          </button>
        </header>
        <div>
          {CHOICES.map(({ type, label, icon }) => (
            <button
              key={type}
              type="button"
              aria-pressed={type === payType}
              className={styles.choice}
              onClick={() => setPayType(type)}
            >
              <img src={icon} alt="" />
              <span>{label}</span>
              <img src={type === payType ? Res.selectCircle : Res.selectCircleN} alt="" />
            </button>
          ))}
        </div>
        <footer className={styles.bottom} data-costs>
          <p>
            实付：<b>￥{amount}</b>
          </p>
          <Button
            size="large"
            onClick={() => {
              // Closes before the callback runs, and without a value, so that a confirmed choice
              // is reported once, through the callback.
              close()
              onConfirm?.(payType)
            }}
          >
            确认支付
          </Button>
        </footer>
      </SheetFrame>
    </div>
  )
}
