/*
 * Shows a competition's matches by stage and by round or group, with a tab bar for each level. The
 * choice is kept as keys and looked up in the router's periods on each render. The period and
 * entry found form the part for ScheduleState, which reloads its list when the part changes, and
 * sharing uses the same part with the rows in the list.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { ShareBtnView } from '@/components/competition/share_btn_view'
import { TabBar } from '@/components/tabs/tab_bar'
import { useViewState } from '@/platform/view_state'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { entryName, stageName } from '@/utils/sport/stage_names'
import { StatUtil } from '@/utils/stats/stat_util'
import styles from './schedule.module.css'
import { ScheduleList, type SchedulePart, ScheduleState } from './schedule_list'
import { shareSchedule } from './share_schedule'

export default function ScheduleViewV2({ router }: { router: CompPageRouter }) {
  // By id and name, because a reload of the competition brings new records.
  const [choice, setChoice] = useState<{ periodID?: number; entry?: string }>()
  const { periods = [] } = router
  const chosen = choice && periods.find((one) => one.periodID === choice.periodID)
  // The user's choice comes first, then the stage marked as current, then the first one. A chosen
  // id that is no longer among the periods falls through to the others, and without periods this
  // is undefined.
  const period = chosen ?? periods.find((one) => one.isCuCurrentPeriod) ?? periods.at(0)
  const entries = period?.dicList ?? []
  // The chosen entry counts only while its stage is still there. Picking another stage stores no
  // entry, so its current group opens, or else its first.
  const entry =
    (chosen && entries.find((one) => entryName(one) === choice.entry)) ??
    entries.find((one) => one.isCuCurrentGroup) ??
    entries.at(0)
  const part: SchedulePart = { competition: router, period, entry }
  const { list } = useViewState(ScheduleState, part)
  // The effect event reads the router without making it a dependency: the visit is recorded on
  // mounting, not again for each new router.
  const countVisit = useEffectEvent(() => StatUtil.visitRecord('ScheduleViewV2', { arguments: router }))
  useEffect(() => countVisit(), [])

  return (
    <div className={styles.schedule}>
      {period && periods.length > 1 && (
        <div className={styles.stages}>
          <TabBar
            look="pill"
            scrollable={periods.length > 4}
            tabs={periods.map(stageName)}
            index={periods.indexOf(period)}
            onChange={(index) =>
              periods[index] !== period && setChoice({ periodID: periods[index].periodID })
            }
          />
        </div>
      )}
      {entry && (
        <TabBar
          key={period?.periodID}
          scrollable
          className={styles.entries}
          tabs={entries.map(entryName)}
          index={entries.indexOf(entry)}
          onChange={(index) => setChoice({ periodID: period?.periodID, entry: entryName(entries[index]) })}
        />
      )}
      <ScheduleList list={list} />
      {/* Which poster 每轮战报 is depends on the rows. */}
      {list.items.length > 0 && <ShareBtnView onTap={() => shareSchedule(part, list.items)} />}
    </div>
  )
}
