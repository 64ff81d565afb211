/*
 * A small button labelled 下一步; the caller's props come last and can override its size.
 */
import type { ComponentProps } from 'react'
import { Button } from '@/components/buttons/button'

export function NextButton(props: ComponentProps<'button'>) {
  return (
    <Button size="small" {...props}>
      下一步
    </Button>
  )
}
