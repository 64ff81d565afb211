/*
 * Shows the nicknames stored for a chat room as a list of buttons, and closes the sheet with the
 * one that is tapped. The names are filtered once on mount, so later changes to the stored list
 * don't move rows under the finger.
 */
import { useState } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { CusNoDataView } from '@/components/lists/empty_views'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './at_list_body.module.css'

const SYSTEM_SENDER = 'Korvel君'
const ROW_HEIGHT = 65
const LEAST_HEIGHT = 750

export default function AtListBody({ chatRoomID }: { chatRoomID?: string }) {
  const close = useClose()
  const [names] = useState(() =>
    (G.getNickList(chatRoomID) ?? []).filter(
      (name) => name !== SYSTEM_SENDER && name !== CacheUserTool.user?.nickName,
    ),
  )
  const rows = names.length * ROW_HEIGHT
  // 11 names make 715, which stays at the least height of 750; 12 make 780, which is scaled and
  // then capped at five sevenths of the screen.
  const height =
    rows <= LEAST_HEIGHT ? StyleUtil.w(LEAST_HEIGHT) : Math.min(StyleUtil.w(rows), (G.screenHeight() * 5) / 7)
  return (
    <SheetFrame style={{ height }}>
      <SheetHeader closeText="取消">选择要@的人</SheetHeader>
      {names.length === 0 ? (
        <CusNoDataView />
      ) : (
        <ul className={`${styles.names} scrollbar`}>
          {names.map((name) => (
            <li key={name}>
              <button type="button" className="ellipsis" onClick={() => close(name)}>
                {name}
              </button>
            </li>
          ))}
        </ul>
      )}
    </SheetFrame>
  )
}
