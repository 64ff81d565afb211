/*
 * Draws the label that `CooperationState` works out and passes a tap to its `act`; without a label
 * there is no button.
 */
import { CardButton } from '@/components/buttons/card_tap'
import { useViewState } from '@/platform/view_state'
import styles from './cooperation_button.module.css'
import { type CooperationProps, CooperationState } from './cooperation_state'

/** A blue pill, unless `className` gives it another look. */
export function CooperationButton(props: CooperationProps & { className?: string }) {
  // Each render also brings the record up to date through `labelOf`, and `act` relies on that.
  const state = useViewState<CooperationProps, CooperationState>(CooperationState, props)
  const label = CooperationState.labelOf(props)
  return (
    label && (
      <CardButton className={props.className ?? styles.pill} data-costs onTap={() => state.act()}>
        {label}
      </CardButton>
    )
  )
}
