/*
 * Lists an organisation's managers and lets the user add, remove and save them. The view creates a
 * ManageOrganizAuthState and hands its loader to LoaderView, under which Managers draws the rows
 * from the state's current list. Typing and taps go back to the state as calls. Nothing about the
 * list is kept here but its last length, which decides when to scroll, and changes stay local
 * until the save button sends them.
 */
import { useEffect, useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { LoaderView } from '@/components/lists/loader_view'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import frame from '../page.module.css'
import styles from './organiz_auth.module.css'
import { ManageOrganizAuthState } from './organiz_auth_state'

export default function ManageOrganizAuthView(props: { args: OrganiPageRouter }) {
  const state = useViewState(ManageOrganizAuthState, props)
  return (
    <div className={frame.page} onClickCapture={closeKeyboard}>
      <AppNavBar title="权限设置" />
      <LoaderView loader={state.loader}>{() => <Managers state={state} />}</LoaderView>
    </div>
  )
}

function Managers({ state }: { state: ManageOrganizAuthState }) {
  const { managers, text } = state
  const list = useRef<HTMLUListElement>(null)
  // Length at the last run of the effect below. It starts at the current length, so the first
  // display doesn't scroll. Going from 3 to 4 managers scrolls to the end, where the state puts a
  // new one.
  const count = useRef(managers.length)
  useEffect(() => {
    if (managers.length > count.current) list.current?.scrollTo({ top: list.current.scrollHeight })
    // Needed after a removal too: going from 4 to 3 and back to 4 would otherwise compare 4 with 4
    // and not scroll.
    count.current = managers.length
  }, [managers.length])

  return (
    <>
      <section className={cx(frame.card, styles.card)} inert={state.isRunning()}>
        <h2 style={{ backgroundImage: `url("${Res.select}")` }}>机构管理权限设置</h2>
        <ul ref={list} data-costs>
          {managers.map((manager) => (
            <li key={manager.userID}>
              <span className="ellipsis">
                <bdi>{manager.nickName}</bdi>[{manager.userName}]
              </span>
              <CusIconBtn
                className={styles.remove}
                icon={Res.searchDelete}
                iconSize={28}
                interval={8}
                text="移除"
                onTap={() => state.removeUser(manager)}
              />
            </li>
          ))}
        </ul>
        <form
          className={styles.add}
          onSubmit={(event) => {
            // Without this the browser would submit the form itself and reload the page.
            event.preventDefault()
            void state.addUser()
          }}
        >
          <input
            aria-label="请输入用户名或手机号"
            placeholder="请输入用户名或手机号"
            autoComplete="off"
            enterKeyHint="done"
            value={text}
            onChange={({ target }) => state.type(target.value)}
          />
          <button type="submit">+ 添加</button>
        </form>
      </section>
      <Button size="large" className={styles.save} onClick={() => void state.onSave()}>
        保存
      </Button>
    </>
  )
}
