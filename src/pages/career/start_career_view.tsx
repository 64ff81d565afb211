import { SportType } from '@/common/sport_type'
import { useAction } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './start_career_view.module.css'

interface Props {
  sportType: number | undefined
  /** Further taps do nothing until it is done. */
  onTap: () => Promise<unknown>
}

/** In the place of a career that the user hasn't got: a picture and the button that starts it. */
export function StartCareerView({ sportType, onTap }: Props) {
  const action = useAction()
  const start = () => G.requireSignIn() && void action.run(onTap, { overlay: false })
  const isBasketball = sportType === SportType.basketball
  return (
    <div className={styles.page}>
      <img src={isBasketball ? Res.launchStartCareerBask : Res.launchStartCareerFoot} alt="" />
      <StartACareerOpen onTap={start} />
    </div>
  )
}

export function StartACareerOpen({ onTap }: { onTap?: () => void }) {
  return (
    <button type="button" className={styles.open} onClick={onTap}>
      <img src={Res.launchStartCareerOpen} alt="开启生涯" />
    </button>
  )
}
