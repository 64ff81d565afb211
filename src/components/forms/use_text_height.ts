import { type RefObject, useEffect, useEffectEvent } from 'react'

/** Answers the function that makes the field as high as its text. In a wider window letters are larger too. */
export function useTextHeight(field: RefObject<HTMLTextAreaElement | null>): () => void {
  const fit = () => {
    const element = field.current
    if (element?.tagName !== 'TEXTAREA') return
    element.style.height = 'auto'
    element.style.height = `${element.scrollHeight}px`
  }
  const onResize = useEffectEvent(fit)
  useEffect(() => {
    addEventListener('resize', onResize)
    return () => removeEventListener('resize', onResize)
  }, [])
  return fit
}
