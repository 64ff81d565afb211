/*
 * Shows three anchors in different places of the screen, each opening the same menu by a long
 * press. A choice closes the menu through the notifier and then shows a toast.
 */
import { useState } from 'react'
import { G } from '@/utils/g'
import { CusPopupMenuNotifier, CusPopupMenuView } from './cus_popup_menu_view'

const PLACES = { 左上的评论: 'start', 中间的评论: 'center', 右下的评论: 'end' }

export default function PopupMenuGallery() {
  // All three views listen to this one, so `hideMenu` needn't know which is open. The state keeps
  // it across renders, which spares them subscribing anew.
  const [notifier] = useState(() => new CusPopupMenuNotifier())
  const choose = (label: string) => {
    notifier.hideMenu()
    G.toast(`已${label}`)
  }
  const menu = () => (
    <div style={{ borderRadius: 5, background: '#4C4C4C', color: '#fff' }}>
      {['点赞', '回复', '举报'].map((label) => (
        <button key={label} type="button" style={{ padding: '10px 18px' }} onClick={() => choose(label)}>
          {label}
        </button>
      ))}
    </div>
  )
  return (
    <div style={{ display: 'grid', height: '100%', alignContent: 'space-between' }}>
      {Object.entries(PLACES).map(([text, justifySelf]) => (
        // biome-ignore lint/a11y: stands for a comment row with a tap of its own
        <div key={text} style={{ justifySelf }} onClick={() => G.toast('打开评论')}>
          <CusPopupMenuView notifier={notifier} menuContent={menu}>
            <p style={{ padding: 12, background: '#fff' }}>{text}</p>
          </CusPopupMenuView>
        </div>
      ))}
    </div>
  )
}
