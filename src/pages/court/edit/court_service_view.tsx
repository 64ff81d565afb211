/*
 * Draws one service of a court as a toggle button. The flag lives on the record passed in, not in
 * React state, so a tap changes the record and then forces a redraw.
 */
import { useState } from 'react'
import type { CourtServiceDataModel } from '@/models/court/stadium_data_model'
import { Res } from '@/utils/look/res'
import styles from './court_edit.module.css'

/**
 * Keyed by the service's display name; a name missing here is shown as text without an icon.
 */
const ICONS: Record<string, string> = {
  室内场地: 'court_service_indoor',
  灯光球场: 'court_service_light',
  停车位: 'court_service_park',
  WIFI: 'court_service_wifi',
  休息大厅: 'court_service_rest',
  更衣室: 'court_service_locker',
  厕所: 'court_service_wc',
  淋浴: 'court_service_shower',
  饮料销售: 'court_service_drink',
  装备销售: 'court_service_equipment',
}

/** A tap flips the record's flag, which the form reads when it saves. */
export function CourtServiceView({ service }: { service: CourtServiceDataModel }) {
  const [, redraw] = useState(0)
  const { name, selected } = service
  // A selected 停车位 gives court_service_park_white.
  const icon = ICONS[name] && Res.png(ICONS[name] + (selected ? '_white' : ''))
  const ground = Res.png(selected ? 'court_service_bg_highlight' : 'court_service_bg_grey')
  return (
    <button
      type="button"
      className={styles.service}
      style={{ backgroundImage: `url(${ground})` }}
      aria-pressed={selected}
      onClick={() => {
        service.selected = !selected
        redraw((count) => count + 1)
      }}
    >
      {icon && <img src={icon} alt="" />}
      {name}
    </button>
  )
}
