/*
 * Lays out the form for creating or editing a match and ties its rows to TeamCreateMatchState.
 * Typed rows send each change through state.edit, rows that open a picker call the state's pick
 * methods, and the changed match is read back on the next render. The sport decides whether a
 * format or a number of won games is asked for. Checking and sending are left to state.save.
 */
import type { ComponentProps } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { PlayerShirtColor } from '@/components/match_card/player_shirt_color'
import { useViewState } from '@/platform/view_state'
import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { digitsOnly } from '@/utils/text/phone_number'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './match.module.css'
import { TeamCreateMatchState } from './team_create_match_state'

const LENGTH = 100
/** Longer ones are no exact numbers. */
const DIGITS = 15

/**
 * The caller's props are spread last, so a row can still turn off the icon or the bottom border
 * that are on by default. A row whose enabled is false shows picked or fixed text, which may wrap
 * to a second line.
 */
function Row({ textClassName = styles.value, ...props }: ComponentProps<typeof CusTextFieldRowView>) {
  return (
    <CusTextFieldRowView
      titleClassName={styles.label}
      textClassName={textClassName}
      textAlign="right"
      maxLines={props.enabled === false ? 2 : 1}
      showBottomBorder
      showIcon
      {...props}
    />
  )
}

export default function TeamCreateMatchView({ args }: { args: MatCreatePageRouter }) {
  const state = useViewState(TeamCreateMatchState, { args })
  // The state changes this one match object in place. Its fields have to be read again on each
  // render; comparing the object itself would show no change.
  const { match, canChangeOpponent } = state
  // While an action runs, inert keeps the whole form from being tapped or typed in, which also
  // holds back a second save. The capture handler closes the keyboard before a row's own tap
  // handler runs. An emptied won-games field is stored as undefined, since Number('') would turn
  // it into 0.
  return (
    <>
      <AppNavBar title={state.isNew ? '创建比赛' : '编辑比赛'} />
      <div className={styles.form} inert={state.isRunning()} onClickCapture={closeKeyboard}>
        <section className={styles.card}>
          <Row
            title="比赛名称*"
            maxLength={LENGTH}
            defaultText={match.title}
            onChange={(title) => state.edit({ title })}
          />
          {state.hasRule ? (
            <Row
              title="赛制*"
              enabled={false}
              defaultText={state.ruleName()}
              onTap={() => state.pickRule()}
            />
          ) : (
            <Row
              title="获胜局数*"
              maxLength={DIGITS}
              formatter={digitsOnly}
              defaultText={match.winOutCount?.toString()}
              onChange={(text) => state.edit({ winOutCount: text ? Number(text) : undefined })}
            />
          )}
          <Row
            title="开始时间*"
            isImage
            customImage={<Time text={match.date} />}
            onTap={() => state.pickTime()}
          />
          <Row
            title="比赛场地*"
            maxLength={LENGTH}
            defaultText={match.stadium}
            onChange={(stadium) => state.edit({ stadium })}
          />
        </section>
        <section className={styles.card}>
          <Row title="主队" enabled={false} showIcon={false} defaultText={match.homeTeamName} />
          <Row
            title="对手*"
            enabled={false}
            defaultText={match.awayTeamName}
            textClassName={canChangeOpponent ? styles.value : styles.fixed}
            onTap={canChangeOpponent ? () => state.pickOpponent() : undefined}
          />
          <Row
            title="主队球衣颜色"
            isImage
            customImage={<Shirt code={match.homeColor} />}
            onTap={() => state.pickShirt('homeColor')}
          />
          <Row
            title="对手球衣颜色"
            isImage
            customImage={<Shirt code={match.awayColor} />}
            onTap={() => state.pickShirt('awayColor')}
            showBottomBorder={false}
          />
        </section>
        <Button size="large" className={styles.save} onClick={() => state.save()}>
          保存
        </Button>
      </div>
    </>
  )
}

function Time({ text }: { text?: string }) {
  // A date that can't be read, such as 待定, draws nothing here, though the match still holds the
  // text.
  const time = TimeTool.tryParse(text)
  if (!time) return null
  // 2027-01-01 08:00 reads 周五 08:00 in bold, with 2027.01.01 after it.
  return (
    <span className={styles.time}>
      <strong>{TimeTool.weekdayOf(time).replace('星期', '周') + TimeTool.formatData(time, ' HH:mm')}</strong>
      {TimeTool.formatData(time, 'yyyy.MM.dd')}
    </span>
  )
}

function Shirt({ code }: { code?: number }) {
  const picture = PlayerShirtColor.getShirtColorImg(code?.toString())
  // An absent code is looked up as 0, and a code that the map lacks is called 白色, so the alt text
  // isn't left undefined.
  const name = PlayerShirtColor.getShirtTextMap().get(code ?? 0)
  return <img className={styles.shirt} src={picture} alt={name ?? '白色'} />
}
