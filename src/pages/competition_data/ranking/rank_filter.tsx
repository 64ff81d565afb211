/*
 * Lets the user pick stages and their groups or rounds in a sheet, and answers the choice as a
 * list of periods. The draft lives in the sheet's state, and a tap replaces it with what toggled
 * returns. The array the sheet was opened with is never changed, so only the confirm button, which
 * closes with the draft, has an effect outside.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { Dic, Period, WHOLE_STAGE } from '@/models/competition/period'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { entryName, stageName } from '@/utils/sport/stage_names'
import styles from './rank_filter.module.css'

const _entriesOf = (filter: Period[], { periodID }: Period) =>
  filter.find((one) => one.periodID === periodID)?.dicList ?? []
/**
 * Compared by name and value, not by reference, because offered makes a new WHOLE_STAGE entry on
 * each render.
 */
const _isSame = (a: Dic, b: Dic) => a.name === b.name && a.value === b.value

/** The filter after a tap on an entry. All of a stage and its single entries rule each other out. */
export function toggled(filter: Period[], stage: Period, entry: Dic): Period[] {
  const before = _entriesOf(filter, stage)
  // With A and B chosen, a tap on B keeps A, a tap on C keeps both, and a tap on WHOLE_STAGE keeps
  // neither.
  const kept = before.filter(
    (one) => one.name !== WHOLE_STAGE && entry.name !== WHOLE_STAGE && !_isSame(one, entry),
  )
  // Looks in before, since kept has lost the tapped entry either way. An entry that was there is
  // thereby switched off, a new one is added.
  const dicList = before.some((one) => _isSame(one, entry)) ? kept : [...kept, entry]
  const others = filter.filter((one) => one.periodID !== stage.periodID)
  const { periodID, name } = stage
  const chosen = Period.of({ periodID, name, dicList, isCuCurrentPeriod: false, isSelected: false })
  // A stage left without entries drops out, so that an empty array means no filter at all. A
  // changed stage moves to the end of the list.
  return dicList.length > 0 ? [...others, chosen] : others
}

/** Answers the new filter, which is empty for the whole competition, or nothing when it is cancelled. */
export const showRankFilter = (stages: Period[], initial: Period[] = []) =>
  showSheet<Period[]>(<RankFilter stages={stages} initial={initial} />)

function RankFilter({ stages, initial }: { stages: Period[]; initial: Period[] }) {
  const close = useClose()
  const [filter, setFilter] = useState(initial)
  // WHOLE_STAGE comes first, and one that the stage lists itself is left out so that it doesn't
  // show twice.
  const offered = ({ dicList = [] }: Period) => [
    Dic.of({ name: WHOLE_STAGE, value: 0 }),
    ...dicList.filter((entry) => entry.name !== WHOLE_STAGE),
  ]
  return (
    <SheetFrame aria-label="筛选" className={styles.sheet}>
      <SheetHeader>筛选</SheetHeader>
      <div className={styles.stages}>
        {stages.map((stage, index) => (
          <section key={index} aria-label={stageName(stage)}>
            <h3>{stageName(stage)}</h3>
            <div className={styles.entries}>
              {offered(stage).map((entry, at) => (
                <button
                  key={at}
                  type="button"
                  className="ellipsis"
                  aria-pressed={_entriesOf(filter, stage).some((one) => _isSame(one, entry))}
                  onClick={() => setFilter(toggled(filter, stage, entry))}
                >
                  {entryName(entry)}
                </button>
              ))}
            </div>
          </section>
        ))}
      </div>
      <footer className={styles.foot}>
        <Button look="outlined" size="large" onClick={() => setFilter([])}>
          重置
        </Button>
        <Button size="large" onClick={() => close(filter)}>
          确定
        </Button>
      </footer>
    </SheetFrame>
  )
}
