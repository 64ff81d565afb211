/*
 * Lets the user tick any mix of duties for one team member and saves the set as a whole. The
 * choice starts from the duties in the route's arguments and lives in local state, so nothing
 * reaches the server until it is confirmed. `save` then sends the full list, and a reply that is
 * ok closes the page with that same list.
 */
import { useState } from 'react'
import { ExtensionTeamDutyType, TeamDutyType } from '@/common/team_duty_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import type { TeamDutyPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import styles from './team_duty.module.css'

/**
 * The chips follow this order. A duty that the member already has but that is not listed here gets
 * no chip, so it stays in `chosen` and is sent back with the rest.
 */
const DUTIES = [
  TeamDutyType.teamLeader,
  TeamDutyType.deputyTeamLeader,
  TeamDutyType.chiefCoach,
  TeamDutyType.deputyCoach,
  TeamDutyType.coach,
  TeamDutyType.teamAffairisManager,
  TeamDutyType.teamDoctor,
  TeamDutyType.translator,
]

/** Closes with the duties that were saved. */
export default function TeamDutyV({ args }: { args: TeamDutyPageRouter }) {
  const { sportType, teamID, playerID, duties = [] } = args
  const [chosen, setChosen] = useState<number[]>(duties)
  const action = useAction()
  const close = useClose()

  async function save() {
    const reply = await new RequestTool().team.teamDutySave({
      playerID,
      sportType,
      teamDutys: chosen,
      teamID,
    })
    if (reply.ok) close(chosen)
    G.toast(reply.ok ? '保存成功' : `保存失败: ${reply.msg ?? '保存失败'}`)
  }
  // With [1, 3] chosen, a tap on 3 leaves [1] and a tap on 5 gives [1, 3, 5]. A new array is built
  // each time, because the first one belongs to the route's arguments and React skips a render for
  // an unchanged reference.
  const toggle = (duty: number) =>
    setChosen(chosen.includes(duty) ? chosen.filter((one) => one !== duty) : [...chosen, duty])

  return (
    <>
      <AppNavBar
        title="选择职务"
        actions={
          <Button
            look="text"
            className={styles.confirm}
            onClick={() => action.run(save, { failure: '保存失败' })}
          >
            确定
          </Button>
        }
      />
      <p className={styles.notice}>队医与翻译没有球队管理权限</p>
      <div className={styles.duties} inert={action.isRunning()}>
        {DUTIES.map((duty) => (
          <CusChoiceChipView
            key={duty}
            label={ExtensionTeamDutyType.name(duty)}
            selected={chosen.includes(duty)}
            onSelected={() => toggle(duty)}
          />
        ))}
      </div>
    </>
  )
}

interface ChipProps {
  label?: string
  selected: boolean
  onSelected: () => void
}

function CusChoiceChipView({ label, selected, onSelected }: ChipProps) {
  return (
    <button type="button" aria-pressed={selected} onClick={onSelected}>
      {label}
    </button>
  )
}
