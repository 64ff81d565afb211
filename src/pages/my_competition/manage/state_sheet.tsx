/*
 * Lists the four states of a competition as steps and lets the user tap one to change to it. It
 * listens to the page's CompManageState, so a successful change moves the highlight while the
 * sheet stays open.
 */
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { useListen } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import type { CompManageState } from './comp_manage_state'
import styles from './state_sheet.module.css'

/** In the order of the states, from 1. */
const STEPS = [
  ['编辑中', '处于该状态时，无法从KorvelAPP赛事列表查询到该赛事。但是可以通过分享等方式进入。'],
  [
    '报名中',
    '处于该状态时，参赛球队球员可以通过赛事首页的报名功能提交报名资料。赛事方页可以对报名资料进行审核管理，确定最终参赛球队和球员名单',
  ],
  ['赛事进行中', '处于该状态时，赛事会根据热度被推荐到KorvelAPP各个模块，接受观众的访问和关注。'],
  ['赛事结束', '处于该状态时，赛事会归档存储。观众仍然能够继续查看已结束比赛的数据和视频。'],
]

export function StateSheet({ page }: { page: CompManageState }) {
  // 0 stands for no known state and lies before step 1.
  const current = useListen(page).detail?.state ?? 0
  const action = useAction()
  // With state 2, step 1 is past, step 2 current, and steps 3 and 4 are ahead. The first piece of
  // a step's rail takes the tone of the step before it, so that of step 3 is current.
  const toneOf = (step: number) =>
    step === current ? styles.current : step < current ? styles.past : styles.ahead
  return (
    <SheetFrame>
      <SheetHeader>修改赛事进程</SheetHeader>
      <ol className={styles.steps}>
        {STEPS.map(([title, description], index) => {
          const step = index + 1
          return (
            <li key={title} className={toneOf(step)}>
              <div className={styles.rail}>
                <i className={toneOf(step - 1)} />
                <b>{step}</b>
                <i />
              </div>
              <button
                type="button"
                aria-current={step === current ? 'step' : undefined}
                onClick={() => action.run(() => page.changeState(step), { failure: '修改失败' })}
              >
                <b>{title}</b>
                {description}
              </button>
            </li>
          )
        })}
      </ol>
    </SheetFrame>
  )
}
