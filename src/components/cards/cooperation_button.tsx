/*
 * Draws a button whose label and action both come from `CooperationState`. The state hook runs
 * before the label is tested, because hooks must run on every draw, even when an empty label
 * leaves nothing to show.
 */
import { CardButton } from '@/components/buttons/card_tap'
import { useViewState } from '@/platform/view_state'
import { type CooperationProps, CooperationState } from './cooperation_state'

export function CooperationButton(props: CooperationProps & { className: string }) {
  const state = useViewState<CooperationProps, CooperationState>(CooperationState, props)
  const label = CooperationState.labelOf(props)
  return (
    label && (
      <CardButton className={props.className} onTap={() => state.act()}>
        {label}
      </CardButton>
    )
  )
}
