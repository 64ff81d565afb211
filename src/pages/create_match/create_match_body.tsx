/*
 * Draws the form for a new match and passes what is entered to CreateMatchState. Texts go to
 * state.edit as they are typed, other values through the state's pick methods, which open a picker
 * and store the choice. Both end in the same match object, and the redraw after a change shows its
 * new values. Checking is left to state.create, so the button can be pressed while rows are still
 * empty.
 */
import type { ComponentProps } from 'react'
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { useViewState } from '@/platform/view_state'
import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import styles from './create_match.module.css'
import { CreateMatchState } from './create_match_state'

const TITLE_LENGTH = 50

/**
 * The spread comes last, so a caller can override these settings, as the stadium row does with its
 * bottom border.
 */
const Row = (props: ComponentProps<typeof CusTextFieldRowView>) => (
  <CusTextFieldRowView textAlign="right" textClassName={styles.value} showBottomBorder {...props} />
)

/** A row whose value is picked, not typed. */
const Choice = (props: ComponentProps<typeof CusTextFieldRowView>) => (
  <Row enabled={false} showIcon={props.onTap !== undefined} maxLines={2} {...props} />
)

export default function CreateMatchView({ args }: { args: MatCreatePageRouter }) {
  const state = useViewState(CreateMatchState, { args })
  const { match } = state
  // While this is true the page is inert and the button shows 提交中..., so the match cannot be
  // edited or sent a second time from here.
  const isSending = state.isRunning()
  // A Choice without onTap has no arrow and stays as it is, like the sport or a home team fixed by
  // args. An unset rule is passed as undefined so that the hint shows; 5 becomes 5人制.
  return (
    <>
      <AppNavBar title="创建比赛" />
      <div className={styles.page} inert={isSending}>
        <section className={styles.card}>
          <Row
            title="比赛名称"
            hintText="请输入比赛名称"
            maxLength={TITLE_LENGTH}
            maxLines={3}
            defaultText={match.title}
            onChange={(title) => state.edit({ title })}
          />
          <Choice title="比赛类型" defaultText={match.sportType === SportType.football ? '足球' : '篮球'} />
          <Choice
            title="赛制选择"
            hintText="请选择赛制"
            defaultText={match.rule === undefined ? undefined : `${match.rule}人制`}
            onTap={() => state.pickRule()}
          />
          <Choice
            title="地区"
            hintText="请选择地区"
            defaultText={match.cityName}
            onTap={() => state.pickArea()}
          />
          <Choice
            title="主队名称"
            hintText="请选择主队"
            defaultText={match.homeTeamName}
            onTap={state.hasFixedHome ? undefined : () => state.pickHome()}
          />
          <Choice
            title="客队名称"
            hintText="请选择客队"
            defaultText={match.awayTeamName}
            onTap={() => state.pickAway()}
          />
          <Choice
            title="比赛时间"
            hintText="请选择比赛时间"
            defaultText={match.date}
            onTap={() => state.pickTime()}
          />
          <Row
            title="场馆名称"
            hintText="请输入场馆名称"
            defaultText={match.stadium}
            onChange={(stadium) => state.edit({ stadium })}
            showBottomBorder={false}
          />
        </section>
        <Button size="large" className={styles.create} disabled={isSending} onClick={() => state.create()}>
          {isSending ? '提交中...' : '创建'}
        </Button>
      </div>
    </>
  )
}
