import type { ComponentProps } from 'react'

type Props = ComponentProps<'button'> & { onTap: (button: HTMLElement) => unknown }

/** A button whose tap doesn't also count as a tap on the card, which the list around it listens for. */
export function CardButton({ onTap, ...props }: Props) {
  return (
    <button
      type="button"
      {...props}
      onClick={(event) => {
        event.stopPropagation()
        onTap(event.currentTarget)
      }}
    />
  )
}
