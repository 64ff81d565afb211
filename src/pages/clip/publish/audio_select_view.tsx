/*
 * Draws the tracks, each with a button to listen and a button to choose, and a slider for each
 * volume below them. Taps and slider moves go to the view state, which changes the host's model
 * and redraws; the sliders then read their values back from that same model.
 */
import { PhaseView } from '@/components/lists/loader_view'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './audio_select.module.css'
import { type AudioSelectProps, AudioSelectViewState } from './audio_select_state'

/**
 * `as const` keeps the names as literal types, which indexing the model and calling `setVolume`
 * need.
 */
const VOLUMES = [
  { name: 'videoVolume', label: '视频原声' },
  { name: 'audioVolume', label: '音乐配乐' },
] as const

/** The music under a clip, and how loud both are. */
export function AudioSelectView(props: AudioSelectProps) {
  const state = useViewState(AudioSelectViewState, props)
  const { music } = state
  // The percentage is cut off, not rounded, so a tiny amount is added first. 0.29 * 100 gives
  // 28.999999999999996 in floating point and would show as 28%; with 1e-6 added it shows 29%.
  return (
    <div className={styles.view}>
      <div className={music.phase === 'ready' ? `${styles.list} scrollbar` : styles.blank}>
        <PhaseView of={music} views={{ loading: null }} />
        {music.value?.map((audio) => (
          <div key={audio.url} className={styles.track} data-playing={state.isPlaying(audio) || undefined}>
            <button type="button" className={styles.listen} onClick={() => state.play(audio)}>
              <i style={{ WebkitMaskImage: `url("${Res.getPng('v_audio_b')}")` }} />
              <span className="ellipsis">{audio.title}</span>
              <time>{TimeTool.second2MMSS(audio.time)}</time>
            </button>
            <button
              type="button"
              aria-pressed={state.isSelected(audio)}
              aria-label={`选择${audio.title}`}
              onClick={() => state.select(audio)}
            >
              <img src={Res.getPng(state.isSelected(audio) ? 'v_choosed' : 'v_choose')} alt="" />
            </button>
          </div>
        ))}
      </div>
      {VOLUMES.map(({ name, label }) => (
        <label key={name} className={styles.volume}>
          {label}
          <span>
            <b>{Math.trunc(props.model[name] * 100 + 1e-6)}%</b>
            <input
              type="range"
              min={0}
              max={1}
              step={0.01}
              value={props.model[name]}
              onChange={({ target }) => state.setVolume(name, Number(target.value))}
            />
          </span>
        </label>
      ))}
    </div>
  )
}
