/*
 * Lays out the page on which a clip gets its title, team, targets, tags and music before it is
 * published. A preview sits on top, the form in the middle, and the buttons to cancel and publish
 * at the bottom. The small components here hold no state: they show what they are given and report
 * taps and typing, and the view state makes the change and redraws.
 */
import type { ReactNode } from 'react'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { Button } from '@/components/buttons/button'
import { TabBar } from '@/components/tabs/tab_bar'
import { StretchPreviewView } from '@/components/video/stretch_preview'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import type { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { AudioSelectView } from './audio_select_view'
import type { TagModel } from './clip_tags'
import styles from './video_join_pub.module.css'
import { VideoJoinPubViewState } from './video_join_pub_state'

interface CheckProps {
  name?: string
  /**
   * The owner holds the value; a tap only reports, and the picture changes once the owner redraws.
   */
  isOn: boolean
  onToggle: () => void
}

function Check({ name, isOn, onToggle }: CheckProps) {
  return (
    <button type="button" aria-pressed={isOn} className={styles.check} onClick={onToggle}>
      <img src={Res.getPng(isOn ? 'v_choosed' : 'v_choose')} alt="" />
      <span className="ellipsis">{name}</span>
    </button>
  )
}

interface FieldProps {
  label: string
  value?: string
  onChange: (text: string) => void
}

/**
 * The default matters: a custom tag starts without a name, and React treats an input whose value
 * is `undefined` as uncontrolled, so clearing the name would leave the old text standing.
 */
function TextField({ label, value = '', onChange }: FieldProps) {
  return (
    <input
      className={styles.field}
      aria-label={label}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    />
  )
}

function Row({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div className={styles.row}>
      <b>{title}:</b>
      <div className={styles.content}>{children}</div>
    </div>
  )
}

interface TagsProps {
  className?: string
  tags: TagModel[]
  onToggle: (tag: TagModel) => void
  /**
   * The custom tag's text field, shown even when there is nothing to tick, such as before a lineup
   * has arrived.
   */
  custom: FieldProps
}

function Tags({ tags, onToggle, custom, className }: TagsProps) {
  // The custom tag is left out because it has the text field below and needs no tick.
  const chips = tags.filter(({ isCustom }) => !isCustom)
  // Players are keyed by id, since two may bear the same name; event tags have no id and fall back
  // on their name.
  return (
    <>
      {chips.length > 0 && (
        <div className={cx(styles.tags, className)}>
          {chips.map((tag) => (
            <Check
              key={tag.id ?? tag.name}
              name={tag.name}
              isOn={tag.isCheck}
              onToggle={() => onToggle(tag)}
            />
          ))}
        </div>
      )}
      <div className={styles.custom}>
        自定义:
        <TextField {...custom} />
      </div>
    </>
  )
}

export default function VideoJoinPubBody(props: { args: VideoEditPageRouter }) {
  const state = useViewState(VideoJoinPubViewState, props)
  // The toggles below negate the values read here, which are those of the drawing that the user
  // tapped.
  const { toMatch, toFansCircle, customEventTag, customPlayerTag } = state
  // Governs both the inert form and the button's text, so the two change together.
  const isPublishing = state.isRunning()
  // Without a match both tabs are still drawn, with empty titles.
  const { homeTeamName = '', awayTeamName = '' } = props.args.match ?? {}
  useStatusBar('light')
  // While publishing, `inert` blocks the whole form, so what is being sent cannot be changed. The
  // footer stays outside it, so cancelling remains possible. A press on anything but an input
  // hides the keyboard. Tapping the team already shown does nothing, because `chooseTeam` builds
  // new tags and would lose the ticks.
  return (
    <div className={styles.page}>
      <div className={styles.player}>
        <StretchPreviewView preview={state.preview} pausable />
        <div className={styles.back}>
          <NavBackButton />
        </div>
      </div>
      <div
        className={styles.form}
        inert={isPublishing}
        onPointerDown={({ target }) => target instanceof HTMLInputElement || G.hideKeyboard()}
      >
        <Row title="标题">
          <TextField
            label="标题"
            value={state.title}
            onChange={(text) => state.setState(() => (state.title = text))}
          />
        </Row>
        <Row title="主客队">
          <TabBar
            look="pill"
            tabs={[homeTeamName, awayTeamName]}
            index={state.teamIndex}
            onChange={(side) => side === state.teamIndex || state.chooseTeam(side)}
          />
        </Row>
        <Row title="发布到">
          <div className={styles.targets}>
            <Check
              name="比赛"
              isOn={toMatch}
              onToggle={() => state.setState(() => (state.toMatch = !toMatch))}
            />
            <Check
              name="球迷圈"
              isOn={toFansCircle}
              onToggle={() => state.setState(() => (state.toFansCircle = !toFansCircle))}
            />
          </div>
        </Row>
        <Row title="事件">
          <Tags
            tags={state.eventTags}
            onToggle={(tag) => state.toggleEvent(tag)}
            custom={{
              label: '自定义事件',
              value: customEventTag.name,
              // Goes through `typeEvent` instead of setting the name directly, because typing an
              // event has to untick the others.
              onChange: (text) => state.typeEvent(text),
            }}
          />
        </Row>
        <Row title="球员">
          <Tags
            className={cx(styles.players, 'scrollbar')}
            tags={state.playerTags}
            onToggle={(tag) => state.setState(() => (tag.isCheck = !tag.isCheck))}
            custom={{
              label: '自定义球员',
              value: customPlayerTag.name,
              // Several players may appear in one clip, so a typed name leaves the ticked ones as
              // they are.
              onChange: (text) => state.setState(() => (customPlayerTag.name = text)),
            }}
          />
        </Row>
        <Row title="音乐">
          <AudioSelectView
            model={state.audioSelect}
            onSelect={() => void state.onMusicSelected()}
            onVideoVolume={() => state.setVideoVol()}
            onAudioVolume={() => state.setAudioVol()}
          />
        </Row>
      </div>
      <footer className={styles.bottom}>
        <Button look="outlined" onClick={() => state.close()}>
          取消
        </Button>
        <Button data-costs onClick={() => state.publish()}>
          {isPublishing ? '发布中' : '发布'}
        </Button>
      </footer>
    </div>
  )
}
