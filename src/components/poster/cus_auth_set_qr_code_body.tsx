/*
 * Shows a card with the match's texts from `data` and a QR code of `shareUrl`, and under it a
 * button that saves the card as a picture. The button runs `onSaveQrCode`, which captures the
 * element behind `card`, hands the PNG to `FileTool` and closes. The button lies outside that
 * element, so it is not in the picture.
 */
import { useRef } from 'react'
import { Button } from '@/components/buttons/button'
import { parseStr } from '@/platform/loose'
import type { Json } from '@/platform/model'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { Res } from '@/utils/look/res'
import { capturePng } from './capture_png'
import styles from './cus_auth_set_qr_code_body.module.css'
import { CusBarcodeQRCode } from './cus_barcode_qr_code'

export default function CusAuthSetQrCodeBody({ shareUrl, data }: { shareUrl: string; data: Json }) {
  const card = useRef<HTMLDivElement>(null)
  const action = useAction()
  const close = useClose()
  const text = (key: string) => parseStr(data[key])
  const onSaveQrCode = async () => {
    const png = card.current && (await capturePng(card.current, '图片保存失败！'))
    if (png) void FileTool.downloadImageByBytes(png)
    // Also reached without a PNG: `capturePng` resolves to undefined instead of rejecting, and
    // tells the user of a failure itself, so only the download is skipped.
    close()
  }
  return (
    <>
      <div ref={card} className={styles.card}>
        <header>
          <p className="ellipsis">{text('compTitle')}</p>
          {(text('homeTeam') || text('awayTeam')) && (
            <p className={styles.teams}>
              <b className="ellipsis">{text('homeTeam')}</b>vs<b className="ellipsis">{text('awayTeam')}</b>
            </p>
          )}
          <small>{text('date')}</small>
        </header>
        <div className={styles.code}>
          <CusBarcodeQRCode data={shareUrl} level="Q" />
          <img src={Res.icKvlLogo} alt="" />
        </div>
        <footer>
          <b>{text('title') ?? '打点、直播权限分享'}</b>
          <small>{text('validity')}前有效</small>
        </footer>
      </div>
      <Button look="outlined" className={styles.save} onClick={() => void action.run(onSaveQrCode)}>
        保存
      </Button>
    </>
  )
}
