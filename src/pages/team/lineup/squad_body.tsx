/*
 * Puts the line-up editor together from a head, the pitch or court, and the list of players below.
 * All parts work on one SquadState, so a player chosen in the list shows up on the pitch at the
 * next render. Saving, setting the default, resetting and choosing players need an editable state,
 * while the number of players and the formation can be switched by visitors too.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusDefDisplayView, CusNoSquadView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import { Icon } from '@/components/pictures/icons'
import type { TeamDetailLineUpPlayerModel } from '@/models/team/team_line_up'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { BkbSquadSet, FtbSquadSet } from './pitches'
import styles from './squad.module.css'
import { NumberedPhoto } from './squad_marker'
import { type SquadProps, SquadState } from './squad_state'

export default function TeamSquadSetBody(props: SquadProps) {
  // Other sports have no line-ups.
  if (!SportTool.isFootOrBasket(props.args.sportType)) return <AppNavBar title="球队阵容" />
  // A component of its own, so that SquadState is created only for football and basketball and its
  // hook never sits behind a conditional return.
  return <Editor {...props} />
}

function Editor(props: SquadProps) {
  const state = useViewState(SquadState, props)
  const { isEditable, isFootball } = state
  // While an action runs, everything below the bar is inert and takes no clicks. A click outside a
  // button bubbles up to the editor, where `closest` gives null and `??` then calls updateSelect
  // without a slot; a click on a button finds that button and keeps the selection.
  return (
    <>
      <AppNavBar
        title="球队阵容"
        actions={
          isEditable && (
            <Button look="text" onClick={() => state.save()}>
              保存
            </Button>
          )
        }
      />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a tap beside the markers only ends the selection */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: a second press on the marker does the same */}
      <div
        className={styles.editor}
        inert={state.isRunning()}
        data-scrolls={!isFootball || undefined}
        onClick={({ target }) => (target as Element).closest('button') ?? state.updateSelect()}
      >
        <Head state={state} />
        {isFootball ? <FtbSquadSet state={state} /> : <BkbSquadSet state={state} />}
        <div className={styles.footer}>
          <LoaderView
            loader={state.loader}
            failed={<Retry state={state} image={Res.loadError} message="页面加载错误" />}
            offline={<Retry state={state} image={Res.noNetwork} message="你家的网络不给力呀" />}
            empty={<CusNoSquadView sportType={props.args.sportType} bgColor="transparent" />}
          >
            {({ lineUp }) => (
              <div className={styles.players}>
                {lineUp.map((player) => (
                  <Player key={player.playerID} state={state} player={player} />
                ))}
              </div>
            )}
          </LoaderView>
        </div>
      </div>
    </>
  )
}

/** Low enough for the football footer. */
function Retry({ state, ...props }: { state: SquadState; image: string; message: string }) {
  // The same `reset` as the button in the head, which loads the line-up again; here it is also
  // offered to visitors, who do not get that button.
  return <CusDefDisplayView {...props} imageHeight={110} showButton onTap={() => state.reset()} />
}

function Head({ state }: { state: SquadState }) {
  const { people, isFootball } = state
  // Football counts the goalkeeper apart from four people up, so 7 reads 6 + 1人制 while 3 reads 3
  // 人制. Basketball shows the plain number, 5 as 5人制.
  const rule = !isFootball ? `${people}人制` : people <= 3 ? `${people} 人制` : `${people - 1} + 1人制`
  return (
    <div className={styles.head}>
      <button type="button" onClick={() => state.choosePeople()}>
        {rule}
        <Icon name="down" />
      </button>
      {isFootball && (
        <button type="button" onClick={() => state.chooseFormation()}>
          {state.formation}
          <Icon name="down" />
        </button>
      )}
      {state.isEditable && (
        <>
          <button type="button" className={styles.default} onClick={() => state.makeDefault()}>
            设为默认
          </button>
          <button type="button" className={styles.reset} onClick={() => state.reset()}>
            重置
          </button>
        </>
      )}
    </div>
  )
}

function Player({ state, player }: { state: SquadState; player: TeamDetailLineUpPlayerModel }) {
  // Compares by identity, so `placed` has to hold the very objects of the loaded list; an equal
  // copy would be drawn as not chosen.
  const isPlaced = state.placed.includes(player)
  return (
    <button
      type="button"
      className={styles.player}
      aria-pressed={isPlaced}
      disabled={!state.isEditable}
      onClick={() => state.selectPlayer(player)}
    >
      <span className={styles.photo}>
        <NumberedPhoto player={player} />
        <img className={styles.check} src={isPlaced ? Res.selectCircle : Res.selectCircleGray} alt="" />
      </span>
      <span className="ellipsis">{player.playerName}</span>
    </button>
  )
}
