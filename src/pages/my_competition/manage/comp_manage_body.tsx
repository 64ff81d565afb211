/*
 * Lays out the page for managing a competition: its top information, the settings, the to-dos and
 * the tools. CompManageState does the loading and decides what may be opened; this component only
 * draws and passes taps on. The entries go to `state.open`, which checks the role itself, while a
 * tap on the competition's state is checked here before StateSheet appears. The sheet receives the
 * same state object, so a change made there shows on this page too.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusCardView } from '@/components/containers/containers'
import { CusNoDataView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import type { CompData } from '@/models/match/mat_comp'
import { showSheet } from '@/platform/navigator'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './comp_manage.module.css'
import { CompManageState } from './comp_manage_state'
import { CompManageTopInfo } from './comp_manage_top_info'
import { SETTINGS, TO_DOS } from './entries'
import { StateSheet } from './state_sheet'

/**
 * Smaller numbers have more rights: roles 1 and 2 may open the sheet, while role 3 gets the toast
 * from `allows`.
 */
const LAST_ROLE_TO_CHANGE_STATE = 2

export default function CompManageView(props: { args: CompData }) {
  // The competition comes from the route's arguments, as do the season's rules further down; the
  // detail is loaded.
  const state = useViewState(CompManageState, props)
  const changeState = () => {
    // `allows` has already told the user when it answers false, so nothing more is needed here.
    if (state.allows(LAST_ROLE_TO_CHANGE_STATE)) void showSheet(<StateSheet page={state} />)
  }
  return (
    <>
      <AppNavBar title="赛事管理" />
      <LoaderView loader={state.loader} scrolls empty={<CusNoDataView borderRadius={0} />}>
        {({ detail }) => (
          <div className={styles.ground}>
            <CompManageTopInfo
              detail={detail}
              rules={props.args.season?.competitionRules}
              onStateTap={changeState}
            />
            <div className={styles.settings}>
              {SETTINGS.map((item) => (
                <button key={item.name} type="button" onClick={() => state.open(item)}>
                  {item.name}
                </button>
              ))}
            </div>
            <CusCardView title="待办事项" className={styles.card}>
              <div className={styles.toDos}>
                {TO_DOS.map((item) => (
                  <button key={item.name} type="button" onClick={() => state.open(item)}>
                    {item.icon && <img src={Res.getPng(item.icon)} alt="" />}
                    <b>{item.count}</b>
                    <span>{item.name}</span>
                  </button>
                ))}
              </div>
            </CusCardView>
            <CusCardView title="赛事工具" className={styles.card}>
              <div className={styles.tools}>
                {state.tools.map((item) => (
                  <button key={item.name} type="button" onClick={() => state.open(item)}>
                    {item.icon && <img src={Res.getPng(item.icon)} alt="" />}
                    {item.name}
                  </button>
                ))}
              </div>
            </CusCardView>
          </div>
        )}
      </LoaderView>
    </>
  )
}
