/*
 * Lays out a poster's page: the title bar with swatches and a share button, a hint, and then the
 * poster or an empty view. The element that gets `state.poster` as its ref is what
 * `CusQrCodeState` captures, both for the long press and for the share button. A tapped swatch
 * goes to `state.selectColor`, which passes the index to the owner's callback, and the owner may
 * answer with new `content`.
 */
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { useLongPress } from '@/components/gestures/use_long_press'
import { CusNoDataView } from '@/components/lists/empty_views'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { HexColor } from '@/utils/look/hex_color'
import { CusBarcodeQRCode } from './cus_barcode_qr_code'
import styles from './cus_qr_code_body.module.css'
import { type CusQrCodeProps, CusQrCodeState } from './cus_qr_code_state'

export default function CusQrCodeBody(props: CusQrCodeProps) {
  const { content, shareUrl, longPressSave, colors = [], showMoreButton = true } = props
  const state = useViewState(CusQrCodeState, props)
  // The hook has to run on every render, so without `longPressSave` it is given undefined in place
  // of a callback.
  const press = useLongPress(longPressSave ? () => state.onSaveQrCode() : undefined)
  // When this is false, the poster's element is not rendered and `state.poster` stays null; the
  // hint and the share button go with it, but the swatches depend on `colors` alone.
  const hasPoster = Boolean(content || shareUrl)

  const actions = (
    <>
      {colors.length > 0 && (
        <div className={styles.swatches}>
          {colors.map((color, index) => (
            <button
              key={index}
              type="button"
              style={{ color: HexColor(color) }}
              aria-label={`主题色${index + 1}`}
              aria-pressed={index === state.selectedColor}
              onClick={() => state.selectColor(index)}
            />
          ))}
        </div>
      )}
      {showMoreButton && hasPoster && <NavMoreButton onTap={() => state.shareQrCode()} />}
    </>
  )

  return (
    <>
      <AppNavBar
        titleView={<div className={cx('ellipsis', styles.title)}>{props.customTitle}</div>}
        bgColor={props.appBarColor}
        titleColor={props.appBarBrightness === 'dark' ? '#fff' : '#000'}
        brightness={props.appBarBrightness}
        actions={actions}
      />
      {longPressSave && hasPoster && <p className={styles.hint}>长按保存二维码或点击右上角更多进行分享！</p>}
      {hasPoster ? (
        <div className={cx(styles.area, props.scrollable && styles.scrollable, !content && styles.centred)}>
          <div ref={state.poster} className={styles.poster} {...press}>
            {content || <CusBarcodeQRCode data={shareUrl} padding={20} className={styles.code} />}
          </div>
        </div>
      ) : (
        <CusNoDataView />
      )}
    </>
  )
}
