/*
 * Draws a QR code in a square box and lays a small picture over its middle, for the cards that
 * show a logo in their code.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './cards.module.css'

interface Props {
  qrData?: string
  /** The app's logo stands in for it. */
  centerImgUrl?: string
  /** Sizes are design units. */
  qrSize: number
  /**
   * 20 if left out; the invitation's smaller code passes 16.
   */
  qrPadding?: number
  centerImgSize?: number
}

/** A code with a picture over its middle. */
export function QRCodeCenterImgView({ qrSize, qrPadding = 20, centerImgSize = 80, ...props }: Props) {
  // One length for both width and height keeps the box square.
  const size = StyleUtil.css(qrSize)
  // Level `Q` lets a reader restore about a quarter of the data, which makes up for what the
  // picture hides. A picture of 80 in a code of 434 covers about 3.4 % of the box; a larger
  // `centerImgSize` uses up more of that reserve.
  return (
    <div className={styles.centred} style={{ width: size, height: size }}>
      <CusBarcodeQRCode data={props.qrData} padding={qrPadding} level="Q" />
      <span className={styles.middle}>
        <CusImgCacheView
          className={styles.logo}
          url={props.centerImgUrl}
          w={centerImgSize}
          h={centerImgSize}
          fit="cover"
          defFit="cover"
          defImagePath={Res.icKvlLogo}
        />
      </span>
    </div>
  )
}
