/*
 * Shows small form parts, some of them linked by two pieces of state. The checkbox sets `canDrag`,
 * which enables the slider. Finishing the slider or pressing the button puts a fresh stopwatch in
 * `sent`, which swaps the button for the countdown until that ends and clears it. The entry form
 * opens in a bottom dialog.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { SheetHeader } from '@/components/dialog/sheet_frame'
import { PickUtil } from '@/components/pickers/pick_util'
import { Action, Block, Row, Sample } from '@/gallery/sample'
import { tapped } from '@/gallery/support'
import { stopwatch } from '@/platform/moment'
import { useClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import { CountdownView } from './countdown_view'
import { CusCheckboxView } from './cus_checkbox_view'
import { EntryFormButton, EntryFormSheet } from './entry_form_sheet'
import { InkWellColumnView } from './ink_well_column_view'
import { SliderVerify } from './slider_verify'

function EntryForm() {
  const close = useClose()
  return (
    <EntryFormSheet>
      <SheetHeader>球队报名</SheetHeader>
      <div style={{ display: 'flex', justifyContent: 'space-evenly', margin: 'auto 0 16px' }}>
        <EntryFormButton look="outlined" onClick={() => close()}>
          取消
        </EntryFormButton>
        <EntryFormButton onClick={tapped('报名')}>报名</EntryFormButton>
      </div>
    </EntryFormSheet>
  )
}

export default function FormPartsGallery() {
  // Also the slider's key: each toggle mounts a new slider, so a finished knob is back at its
  // start.
  const [canDrag, setCanDrag] = useState(true)
  // The function is wrapped in an object because React would call a bare one passed to the setter
  // as an updater. If the slider is finished during a countdown, the new `since` makes
  // `CountdownView` count from the start again.
  const [sent, setSent] = useState<{ since: () => number }>()
  return (
    <>
      <Sample title="slider, which the checkbox allows and resets">
        <Block>
          <CusCheckboxView label="允许拖动" checked={canDrag} onChange={setCanDrag} />
          <SliderVerify
            key={`${canDrag}`}
            label="向右滑动验证"
            canDrag={canDrag}
            onSuccess={() => setSent({ since: stopwatch() })}
          />
        </Block>
      </Sample>
      <Sample title="countdown">
        <Row>
          {sent ? (
            <CountdownView {...sent} onEnd={() => setSent(undefined)} />
          ) : (
            <Button onClick={() => setSent({ since: stopwatch() })}>获取验证码</Button>
          )}
        </Row>
      </Sample>
      <Sample title="menu cells">
        <Row>
          <InkWellColumnView
            icon={Res.png('my_team')}
            label="我的球队"
            paddingTop={10}
            onTap={tapped('球队')}
          />
          <InkWellColumnView
            icon={Res.png('my_wallet')}
            label="钱包"
            paddingTop={10}
            onTap={tapped('钱包')}
          />
        </Row>
      </Sample>
      <Action title="entry form" run={() => PickUtil.showBottomDialog(<EntryForm />)} />
    </>
  )
}
