/*
 * Holds the choice of background music and the two volumes for a clip, and lets the user listen to
 * a track before choosing it. Choices are written straight into the model passed in by the host,
 * and a callback without arguments then tells the host to read it. Listening and choosing are
 * separate: a track can sound without being chosen, and choosing one stops the player.
 */
import { Loader } from '@/components/lists/loader'
import type { AudioDataModel } from '@/models/content/audio_data_model'
import { AudioPlayer } from '@/platform/audio_player'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { authUrl } from '../auth_url'

/** What sounds in the clip. Volumes are from 0 to 1. */
export class AudioSelectDataModel {
  audio?: AudioDataModel
  videoVolume = 1
  audioVolume = 1
}

export interface AudioSelectProps {
  /** Belongs to the host, which is told of every change. */
  model: AudioSelectDataModel
  onSelect(): void
  onVideoVolume(): void
  onAudioVolume(): void
}

export class AudioSelectViewState extends ViewState<AudioSelectProps> {
  readonly music = this.part(
    new Loader<AudioDataModel[]>({ request: () => new RequestTool().matchDetails.getBackgroundMusic() }),
  )
  readonly player = new AudioPlayer()
  /** The track in the player, by the server's address. */
  private _current?: string

  initState(): void {
    this.own(this.player.addListener(() => this.setState()))
  }

  override dispose(): void {
    this.player.dispose()
  }

  isPlaying({ url }: AudioDataModel): boolean {
    return this.player.isPlaying && url === this._current
  }

  /** It is the clip's music. */
  isSelected({ url }: AudioDataModel): boolean {
    const { audio } = this.props.model
    return audio !== undefined && audio.url === url
  }

  async play(audio: AudioDataModel): Promise<void> {
    // A second tap only pauses. `_current` keeps its value, so a third tap resumes without another
    // call to `authUrl`.
    if (this.isPlaying(audio)) return this.player.pause()
    const listen = async () => {
      if (audio.url !== this._current) {
        this.player.setUrl(await authUrl(audio.url ?? ''))
        this._current = audio.url
      }
      // The user may have left while the address was awaited; without this check music would start
      // for a page that is gone.
      if (!this.mounted) return
      await this.player.play().catch((error) => {
        // The next tap loads it anew.
        this._current = undefined
        throw error
      })
    }
    await this.run(listen, { failure: '音乐播放失败' })
  }

  select(audio: AudioDataModel): void {
    // Choosing the chosen track again clears it. The model must change before `onSelect`, which
    // passes nothing along.
    this.props.model.audio = this.isSelected(audio) ? undefined : audio
    if (this.props.model.audio) this.player.stop()
    this.props.onSelect()
    this.setState()
  }

  setVolume(name: 'videoVolume' | 'audioVolume', volume: number): void {
    this.props.model[name] = volume
    if (name === 'videoVolume') this.props.onVideoVolume()
    else this.props.onAudioVolume()
    this.setState()
  }
}
