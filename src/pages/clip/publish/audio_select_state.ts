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
    new Loader<AudioDataModel[]>({
      request: () => new RequestTool().matchDetails.getBackgroundMusic(),
      onLoaded: (audios) => {
        for (const audio of audios) audio.isSelect = audio.url === this.props.model.audio?.url
      },
    }),
  )
  readonly player = new AudioPlayer()

  initState(): void {
    this.own(this.player.addListener(() => this.setState()))
  }

  override dispose(): void {
    this.player.dispose()
  }

  async play(audio: AudioDataModel): Promise<void> {
    if (audio.isCurrent && this.player.isPlaying) return this.player.pause()
    const listen = async () => {
      if (!audio.isCurrent) {
        this.player.setUrl(await authUrl(audio.url ?? ''))
        for (const each of this.music.value ?? []) each.isCurrent = each === audio
      }
      if (!this.mounted) return
      await this.player.play().catch((error) => {
        // The next tap loads it anew.
        audio.isCurrent = false
        throw error
      })
    }
    await this.run(listen, { failure: '音乐播放失败' })
  }

  select(audio: AudioDataModel): void {
    const isSelect = !audio.isSelect
    for (const each of this.music.value ?? []) each.isSelect = false
    audio.isSelect = isSelect
    if (isSelect) this.player.stop()
    this.props.model.audio = isSelect ? audio : undefined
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
