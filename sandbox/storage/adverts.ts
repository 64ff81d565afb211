import { label, paletteOf, svg } from './svg.ts'

export function ground(name: string, width: number, height: number): string {
  const { main, dark } = paletteOf(name)
  const stops = `<stop stop-color="${main}"/><stop offset="1" stop-color="${dark}"/>`
  return `<linearGradient id="g" x2=".5" y2="1">${stops}</linearGradient><rect width="${width}" height="${height}" fill="url(#g)"/>`
}

export function cup(x: number, y: number, scale: number): string {
  return `<g transform="translate(${x} ${y}) scale(${scale})">
<circle r="74" fill="#fff" opacity=".1"/><circle r="96" fill="#fff" opacity=".06"/>
<path d="M-32-36h-18c0 24 8 36 26 40M32-36h18c0 24-8 36-26 40" fill="none" stroke="#F2B532" stroke-width="7" stroke-linejoin="round"/>
<path d="M-7 14h14l4 24h-22z" fill="#F2B532"/><path d="M-34-48h68v26c0 26-14 42-34 42s-34-16-34-42z" fill="#FFD66B"/>
<rect x="-26" y="36" width="52" height="13" rx="3" fill="#fff"/>
<path d="m0-33 5 10 11 2-8 8 2 11-10-5-10 5 2-11-8-8 11-2z" fill="#fff"/></g>`
}

export const LINES = 'fill="none" stroke="#fff" stroke-opacity=".14" stroke-width="2"'

/**
 * `text` is the headline, a blank and the line below it. What matters keeps to the middle: a low window cuts
 * off a fifth at the top and at the bottom, and the skip button lies over the top of the rest.
 */
export function drawPoster(text: string): string {
  const [headline, line = ''] = text.split(' ')
  const pitch = `<g ${LINES}><path d="M24 24h327v652H24zM98 24v84h179V24M98 676v-84h179v84M143 24v34h89V24M143 676v-34h89v34M24 366h77M274 366h77"/><circle cx="187.5" cy="366" r="86"/></g>`
  const words = label(headline, 187.5, 228, 36, '#fff') + label(line, 187.5, 260, 16, '#FFE9AE')
  return svg(375, 700, ground(text, 375, 700) + pitch + cup(187.5, 366, 0.9) + words)
}

export function drawBanner(text: string): string {
  const [headline, line = ''] = text.split(' ')
  const pitch = `<g ${LINES}><path d="M0 16h34v48H0"/><circle cx="290" cy="40" r="56"/></g>`
  const words = label(headline, 135, 39, 20, '#fff') + label(line, 135, 58, 11, '#FFE9AE')
  return svg(345, 80, ground(text, 345, 80) + pitch + cup(290, 40, 0.46) + words)
}

/** The player crops it to its own shape and lays buttons over its corners. */
export function drawPlayerAdvert(text: string): string {
  const [headline, line = ''] = text.split(' ')
  const pitch = `<g ${LINES}><path d="M0 70h56v130H0M0 105h22v60H0"/><circle cx="372" cy="135" r="104"/></g>`
  const words = label(headline, 170, 132, 30, '#fff') + label(line, 170, 164, 16, '#FFE9AE')
  return svg(480, 270, ground(text, 480, 270) + pitch + cup(372, 135, 0.85) + words)
}

export function drawSideAdvert(text: string): string {
  const [headline, line = ''] = text.split(' ')
  const words = label(headline, 76, 60, 32, '#fff') + label(line, 76, 96, 24, '#FFE9AE')
  return svg(224, 126, ground(text, 224, 126) + cup(182, 63, 0.66) + words)
}

/** The teams and the score lie over it, so the sponsor's name is a watermark. */
export function drawHeaderAdvert(name: string): string {
  const pitch = `<g ${LINES}><path d="M0 50h44v130H0M375 50h-44v130h44"/><circle cx="187.5" cy="115" r="70"/></g>`
  const shade = '<rect width="375" height="211" opacity=".35"/>'
  return svg(375, 211, ground(name, 375, 211) + shade + pitch + label(name, 187.5, 136, 72, '#ffffff14'))
}
