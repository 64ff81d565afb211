import { create } from 'qrcode'
import { useMemo } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './cus_barcode_qr_code.module.css'

/** Nothing for a text that is empty or too long for a code. */
function _drawing(data: string, level: Props['level']): { size: number; path: string } | undefined {
  try {
    const { size, data: modules } = create(data, { errorCorrectionLevel: level }).modules
    const squares = [...modules].map((dark, at) =>
      dark ? `M${at % size} ${Math.floor(at / size)}h1v1h-1z` : '',
    )
    return { size, path: squares.join('') }
  } catch {
    return undefined
  }
}

interface Props {
  data?: string
  /** In design units. A scanner needs a light margin around the code. */
  padding?: number
  /** Q can still be read with a logo over its middle. */
  level?: 'L' | 'Q'
  className?: string
}

/** A QR code that fills its parent. */
export function CusBarcodeQRCode({ data = '', padding, level = 'L', className }: Props) {
  const code = useMemo(() => _drawing(data, level), [data, level])
  return (
    <span className={cx(styles.code, className)} style={{ padding: StyleUtil.css(padding) }}>
      {code && (
        <svg viewBox={`0 0 ${code.size} ${code.size}`} role="img" aria-label="二维码">
          <path d={code.path} fill="#000" shapeRendering="crispEdges" />
        </svg>
      )}
    </span>
  )
}
