/*
 * Shows each picker with sample data, so that its look and its answer can be tried by hand. The
 * actions start a picker when they are run, and the gift count buttons keep their own state and
 * open the popup list from the element that was clicked.
 */
import { useState } from 'react'
import { Button } from '@/components/buttons/button'
import { Action, Row } from '@/gallery/sample'
import { TimeTool } from '@/utils/text/time_tool'
import { BrnPopupListWindow } from './brn_popup_list_window'
import { FormationView } from './formation_view'
import { pickShirt } from './pick_shirt'
import { PickUtil } from './pick_util'
import { pickCity, pickDate, pickOne } from './pickers'

const COUNTS = [666, 100, 50, 10, 5, 1]
const COMPETITIONS = ['杭州城市超级联赛', '钱塘杯', '之江理工大学机械工程学院第十二届校友足球邀请赛']
const FORMATIONS = ['2-3-1', '3-2-1', '4-1-1'].map((text) => ({ label: text, value: text }))
/**
 * Months count from zero, so this is 31 January 2024, 19:30; a move to February leaves no such
 * day.
 */
const initial = new Date(2024, 0, 31, 19, 30)

async function _pickCity() {
  const picked = await pickCity({ place: '杭州' })
  // A cancelled pick is passed on as it is, before any name is read.
  return picked && `${picked.province.name} ${picked.city.name}`
}

/**
 * Returns a function, so the upper limit is the moment the action runs and not the moment the page
 * was drawn.
 */
const _pickDate = (precision: 'day' | 'minute') => async () => {
  const date = await pickDate({ title: '请选择日期', initial, max: new Date(), precision })
  return date && TimeTool.dateToString(date)
}

function GiftCount({ label }: { label: string }) {
  const [count, setCount] = useState(1)
  const open = (anchor: Element) =>
    BrnPopupListWindow.showGiftNumListWindow(anchor, COUNTS, 25, (index) => setCount(COUNTS[index]))
  // The list answers a position, so index 2 sets the count to 50. The setter returns nothing,
  // which lets the popup close.
  return (
    <Button onClick={({ currentTarget }) => open(currentTarget)}>
      {label} {count}
    </Button>
  )
}

export default function PickersGallery() {
  const competitions = COMPETITIONS.map((competitionName) => ({ competitionName }))
  return (
    <>
      <Row>
        <GiftCount label="数量" />
      </Row>
      <Action title="competition" run={() => PickUtil.showCompetitionsSelect('钱塘杯', competitions)} />
      <Action
        title="season"
        run={() => PickUtil.showSeasonSelect('2025', [{ tag: '2026' }, { tag: '2025' }])}
      />
      <Action title="field scale" run={() => PickUtil.showFieldScalePicker(0, 5)} />
      <Action title="two lines" run={() => pickOne({ title: '赛事', items: COMPETITIONS, maxLines: 2 })} />
      <Action title="nothing to pick" run={() => pickOne({ title: '请选择赛事', items: [] })} />
      <Action title="city" run={_pickCity} />
      <Action title="shirt" run={() => pickShirt(15)} />
      <Action
        title="formation"
        run={() => FormationView.show({ title: '请选择阵型', items: FORMATIONS, selected: '3-2-1' })}
      />
      <Action title="date" run={_pickDate('day')} />
      <Action title="with time" run={_pickDate('minute')} />
      <div style={{ position: 'absolute', right: 12, bottom: 12 }}>
        <GiftCount label="赠送" />
      </div>
    </>
  )
}
