/*
 * Lets a player ask an organisation for certification from the page that shows their archives. The
 * button appears only when there is an archive for the sport, and a change of the user redraws the
 * page to check this again. A tap fetches the player's number, builds the application from it and
 * sends it, all in one action that also blocks the button.
 */
import { OrganiType } from '@/common/organization_enums'
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { MyArchivesSubView } from '@/pages/career/my_archives_view'
import { useProvider } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { hasPlayerArchive } from '@/service/player_archive'
import { G } from '@/utils/g'
import frame from '../page.module.css'
import styles from './cooperation.module.css'
import { applicationOf } from './parties'

const FAILURE = '发起认证失败'

export default function CooperTeamPlayerAuthView({ args }: { args: OrganiPageRouter }) {
  const action = useAction()
  // Starting a career changes the user.
  useProvider(UserModelNoti)
  const isSubmitting = action.isRunning()
  // Football when none is given; the archives, the lookup and the application all use this same
  // value.
  const { sportType = SportType.football } = args
  const certify = async () => {
    const { user, organization } = new RequestTool()
    // The number is fetched at the tap, not taken from the page. Without it there is nothing to
    // apply for, so the step ends with the failure toast.
    const id = (await user.getMineArcHives(sportType))?.playerID
    if (id === undefined) return G.toast(FAILURE)
    const application = applicationOf(args, { id, kind: OrganiType.Player, sportType })
    const reply = await organization.organizationCooperationApply(application)
    if (reply?.okOrToast(FAILURE)) G.toast('发起认证成功')
  }
  return (
    <div className={frame.page}>
      <AppNavBar title="球员认证" />
      <div className={styles.archives}>
        <MyArchivesSubView sportType={sportType} />
      </div>
      {hasPlayerArchive(sportType) && (
        <Button
          size="large"
          wide
          className={styles.certify}
          disabled={isSubmitting}
          data-costs
          onClick={() => void action.run(certify, { failure: FAILURE, overlay: false })}
        >
          {isSubmitting ? '提交中...' : '发起认证'}
        </Button>
      )}
    </div>
  )
}
