/*
 * Turns sizes and colours given as props into the inline style of a `Button`. What is left
 * undefined sets nothing inline, except that the border falls back to the theme colour and the
 * text size to 32.
 */
import { StyleUtil } from '@/utils/look/style_util'
import { Button } from './button'

/** Sizes are design units. */
interface Props {
  text: string
  /**
   * Giving it also sets the padding to 0, so the text can use the whole width.
   */
  width?: number
  height?: number
  textColor?: string
  textSize?: number
  bgColor?: string
  borderColor?: string
  onTap?: () => void
  className?: string
}

/** A `Button` of an exact size and colours of its own. */
export function CusTxtBtn({ text, width, height, textSize = 32, onTap, className, ...colors }: Props) {
  const { textColor, bgColor, borderColor = 'var(--theme)' } = colors
  const style = {
    width: width && StyleUtil.css(width),
    height: height && StyleUtil.css(height),
    padding: width && 0,
    border: `${StyleUtil.css(2)} solid ${borderColor}`,
    background: bgColor,
    color: textColor,
    fontSize: `calc(${textSize} * var(--t))`,
  }
  return (
    <Button className={className} style={style} onClick={onTap}>
      {text}
    </Button>
  )
}
