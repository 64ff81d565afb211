/*
 * Draws a text as a QR code in SVG, with all dark modules in a single path.
 */
import QRCode from 'qrcode'

const MARGIN = 2

export function drawQrCode(text: string): string {
  const { size, data } = QRCode.create(text).modules
  // The modules come row by row, so in a code 21 wide index 45 is column 3 of row 2.
  const dots = [...data].map((isDark, at) => (isDark ? `M${at % size} ${Math.floor(at / size)}h1v1h-1z` : ''))
  const box = `${-MARGIN} ${-MARGIN} ${size + 2 * MARGIN} ${size + 2 * MARGIN}`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="${box}" shape-rendering="crispEdges" style="background:#fff"><path d="${dots.join('')}"/></svg>`
}
