/*
 * Draws the suggestions held by RecommendFollowViewState as a grid of toggle buttons, with one
 * button that fetches another batch and one that follows the selected. Clicks only call methods of
 * the state; pressed marks, the turning icon and the busy label are read back from it on the next
 * render.
 */
import { Button } from '@/components/buttons/button'
import { LoaderView } from '@/components/lists/loader_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './follow.module.css'
import { type RecommendFollowProps, RecommendFollowViewState } from './recommend_follow_state'

/** What a user who follows nothing is offered. */
export function RecommendFollowView(props: RecommendFollowProps) {
  // With an action among the props, the follow runs under that runner and isBusy asks it too;
  // otherwise the state runs it itself.
  const state = useViewState(RecommendFollowViewState, props)
  // No button is disabled while busy. The state's methods return early instead, so the selection
  // can't change and no second follow can start during one.
  const { suggestions, selection, isBusy } = state
  // Leaves out the whole section, heading included, during this phase; LoaderView deals with the
  // other phases.
  if (suggestions.phase === 'loading') return null
  return (
    <section className={styles.recommend} aria-label="推荐关注">
      <header>
        <h2>您关注的Korvel太少了</h2>
        <button type="button" onClick={() => void state.nextBatch()}>
          <img className={cx(state.isChanging && styles.turning)} src={Res.iconRefresh} alt="" />
          换一批
        </button>
      </header>
      <p>赶快看看下面为您推荐的Korvel吧！</p>
      <LoaderView loader={suggestions}>
        {(targets) => (
          <>
            <div className={styles.targets}>
              {targets.map((target, at) => (
                <button
                  key={at}
                  type="button"
                  aria-pressed={selection.has(target)}
                  onClick={() => state.onSelected(target)}
                >
                  <span className={styles.photo}>
                    <UserAvatar user={target} size={128} />
                    <img
                      src={Res.png(selection.has(target) ? 'select_circle' : 'select_circle_gray')}
                      alt=""
                    />
                  </span>
                  <b className="ellipsis">{target.name}</b>
                  <small className="ellipsis">{target.remark}</small>
                </button>
              ))}
            </div>
            <Button
              size="large"
              className={styles.followAll}
              aria-busy={isBusy}
              onClick={() => void state.oneKeyFollow()}
            >
              {isBusy ? '正在处理...' : '一键关注'}
            </Button>
          </>
        )}
      </LoaderView>
    </section>
  )
}
