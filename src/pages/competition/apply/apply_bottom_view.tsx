/*
 * Draws three buttons for taking part in a competition. The first only moves the page to the teams
 * tab. The other two stop unless `G.requireSignIn()` gives a truthy result; then one shows the
 * team sheet in a bottom dialog, with the remaining props, and the other hands the competition to
 * `WebviewUtil`.
 */
import { Button } from '@/components/buttons/button'
import { PickUtil } from '@/components/pickers/pick_util'
import { Icon } from '@/components/pictures/icons'
import { screen } from '@/platform/screen'
import { G } from '@/utils/g'
import { WebviewUtil } from '@/utils/web/webview_util'
import { CompTab } from '../details/comp_tab'
import styles from './apply.module.css'
import type { SelTeamProps } from './sel_team_state'

/**
 * The dynamic import keeps the sheet out of the modules that the bar imports statically.
 */
const SelTeamView = screen(() => import('./sel_team_body'))

/** The bar at the foot of a competition that takes entries. */
export function ApplyBottomView({
  animateTo,
  ...sheet
}: SelTeamProps & { animateTo: (tab: CompTab) => void }) {
  return (
    <footer className={styles.bar}>
      <Button onClick={() => animateTo(CompTab.teams)}>
        <Icon name="person" />
        球员报名
      </Button>
      <Button onClick={() => G.requireSignIn() && PickUtil.showBottomDialog(<SelTeamView {...sheet} />)}>
        <Icon name="shield" />
        球队报名
      </Button>
      <Button
        className={styles.mine}
        onClick={() => G.requireSignIn() && WebviewUtil.showCompMyApply(sheet.detail)}
      >
        <Icon name="article" />
        我的报名
      </Button>
    </footer>
  )
}
