/*
 * Lets the user pick one competition, or none, and hands each decision to the caller's callback.
 * The pick is held in two places: in the sheet's state, which draws the mark, and as isSelected on
 * the caller's own objects. A tap on a card updates both, and the buttons then report the state.
 * Only the button that needs a template checks that there is one.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import type { CompData, MatComp } from '@/models/match/mat_comp'
import { showSheet } from '@/platform/navigator'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './cooperation.module.css'

/**
 * When isUseTemplate is true, competitionData is set too; when it is false, competitionData is
 * left out.
 */
interface Choice {
  isUseTemplate: boolean
  competitionData?: CompData
}

interface Props {
  callback?: (choice: Choice) => void
  competitions: MatComp
}

/** Offers competitions as the template of an invitation. It stays open, so that another one can be made. */
export const InviteComSheetView = {
  show(callback: Props['callback'], competitions: MatComp): void {
    // The promise is dropped because the choices come through the callback, possibly several
    // times.
    void showSheet(<InviteSheet callback={callback} competitions={competitions} />)
  },
}

function InviteSheet({ callback, competitions: { list = [] } }: Props) {
  // Read once, on the first render. The first flagged row wins; with none flagged it stays
  // undefined, and invite shows its toast instead of calling back.
  const [selected, setSelected] = useState(() => list.find(({ isSelected }) => isSelected))
  const select = (competition: CompData) => {
    // Compared by object, so the flag of an earlier pick is taken back. Writing it redraws
    // nothing; setSelected does that.
    for (const one of list) one.isSelected = one === competition
    setSelected(competition)
  }
  const invite = () => {
    if (selected) callback?.({ isUseTemplate: true, competitionData: selected })
    else G.toast('请先选择一个赛事，作为模板')
  }
  return (
    <SheetFrame className={styles.sheet}>
      <SheetHeader>邀请赛事入驻</SheetHeader>
      <div className={styles.choices}>
        {list.map((competition, at) => (
          <div key={at} className={styles.choice}>
            <MatchInfoCard compData={competition} plain onTap={() => select(competition)} />
            {competition === selected && <img src={Res.selectCircle} alt="已选择" />}
          </div>
        ))}
      </div>
      <Button className={styles.plain} wide onClick={() => callback?.({ isUseTemplate: false })}>
        不使用模板，直接邀请
      </Button>
      <Button wide onClick={invite}>
        使用此赛事作为入驻模板
      </Button>
    </SheetFrame>
  )
}
