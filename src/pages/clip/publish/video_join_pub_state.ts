/*
 * Holds the form for publishing a clip and keeps a preview of the stretch in step with the chosen
 * music. Lineups are fetched for both teams at the start, and the player tags are rebuilt from
 * them whenever a team is chosen or its lineup arrives. The preview leads the sound: its callbacks
 * start, pause and stop the music player. Publishing silences both, hands the form to
 * `submitClip`, and closes the clip's pages on success.
 */
import { StretchPreview } from '@/components/video/stretch_preview'
import type { TeamPatData } from '@/models/team/team_squad_data_model'
import { AudioPlayer } from '@/platform/audio_player'
import { rootNavigator } from '@/platform/navigator'
import { System } from '@/platform/system'
import { RequestTool } from '@/request/request_tool'
import type { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { authUrl } from '../auth_url'
import { AudioSelectDataModel } from './audio_select_state'
import { customTag, eventTags, playerTags, type TagModel } from './clip_tags'
import { submitClip } from './submit_clip'

const CLIP_PAGES: (string | undefined)[] = ['/videoJoinPublish', '/videoOnlineChoose']

export class VideoJoinPubViewState extends BasicUmengState<{ args: VideoEditPageRouter }> {
  title = ''
  /** 0 the home team, 1 the away team. */
  teamIndex = 0
  toMatch = true
  toFansCircle = false
  readonly audioSelect = new AudioSelectDataModel()
  readonly eventTags = eventTags(this.props.args.match?.sportType)
  readonly customPlayerTag = customTag()
  /**
   * One custom tag serves both teams, so text typed for a player survives a change of team. It has
   * to be declared before this line, as fields are set in order.
   */
  playerTags = [this.customPlayerTag]
  /**
   * Indexed by side, like `teamIndex`. An empty slot means not yet received or failed.
   */
  private readonly _lineups: (TeamPatData | undefined)[] = []
  /**
   * Loops, so that a track shorter than the stretch keeps sounding until the preview ends.
   */
  private readonly _musicPlayer = new AudioPlayer({ loop: true })
  readonly preview = this.part(
    new StretchPreview({
      source: {
        path: this.props.args.playUrl ?? '',
        start: this.props.args.startSecond,
        end: this.props.args.endSecond,
      },
      signUrl: () => this._signPlayUrl(),
      // The music follows the picture: it starts and pauses with the preview, and `onEnd` stops
      // it.
      onToggled: (plays) => (plays ? this._playAudio() : this._musicPlayer.pause()),
      onEnd: () => this._musicPlayer.stop(),
    }),
  )

  getName() {
    return 'VideoJoinPubView'
  }

  private _signPlayUrl(): Promise<string | undefined> {
    const { playUrl, match } = this.props.args
    const { matchID, sportType, competitionID } = match ?? {}
    return new RequestTool().matchDetails.signUrl(playUrl, { matchID, sportType, competitionID })
  }

  initState(): void {
    this.own(System.keepAwake())
    this._getTeamPlayers()
  }

  didReturn(lacksSomething: boolean): void {
    // Asks again only for the sides still empty; `_getTeamPlayers` skips a lineup it already has.
    if (lacksSomething) this._getTeamPlayers()
  }

  override dispose(): void {
    this._musicPlayer.dispose()
  }

  get customEventTag(): TagModel {
    // Relies on `eventTags` putting the custom tag last.
    return this.eventTags[this.eventTags.length - 1]
  }

  private get _teamIDs() {
    const { homeTeamID, awayTeamID } = this.props.args.match ?? {}
    return [homeTeamID, awayTeamID]
  }

  private _getTeamPlayers(): void {
    const { matchID, sportType } = this.props.args.match ?? {}
    for (const [side, teamID] of this._teamIDs.entries()) {
      if (this._lineups[side]) continue
      const asking = new RequestTool().match.teamMatchLineup({ teamID, matchID, sportType })
      // Each side has its own key, so the two requests do not displace each other. A failure is
      // logged and leaves the slot empty, which lets a later call retry.
      void this.latest(asking.catch(console.warn), `lineup${side}`).then((lineup) => {
        this._lineups[side] = lineup || undefined
        // A lineup for the team not on show is only stored; `chooseTeam` picks it up later.
        if (side === this.teamIndex) this.chooseTeam(side)
      })
    }
  }

  /** Nobody of the other team stays ticked. */
  chooseTeam(side: number): void {
    this.setState(() => {
      this.teamIndex = side
      // New tag objects start unticked, which is how the old ticks vanish. With no lineup yet,
      // only the custom tag is listed.
      this.playerTags = playerTags(this._lineups[side], this.customPlayerTag)
    })
  }

  /** A clip shows one event: a ticked one or the typed one. */
  toggleEvent(tag: TagModel): void {
    // Worked out before the loop, which clears this tag as well. Unticking skips the loop and
    // leaves no event ticked.
    const isCheck = !tag.isCheck
    if (isCheck) {
      for (const each of this.eventTags) each.isCheck = false
      this.customEventTag.name = undefined
    }
    this.setState(() => (tag.isCheck = isCheck))
  }

  typeEvent(text: string): void {
    // Emptying the field leaves the ticks alone; any other text replaces them.
    if (text) for (const each of this.eventTags) each.isCheck = false
    this.setState(() => (this.customEventTag.name = text))
  }

  // Sound

  /** The music starts with the preview. */
  async onMusicSelected(): Promise<void> {
    const { audio } = this.audioSelect
    this._musicPlayer.stop()
    // With no music chosen the player's address is emptied, so the previous track is not kept.
    if (!audio) return this._musicPlayer.setUrl('')
    this.preview.pause()
    // Rewinding puts the picture back at the start, so that music and preview begin together at
    // the next play.
    this.preview.rewind()
    if (!audio.url) return
    const address = await this.run(() => authUrl(audio.url ?? '', this.props.args.match), { key: audio })
    // Another track may have been chosen, or the page left, while the address was on its way; a
    // late answer must not replace the newer choice.
    if (address && this.mounted && audio === this.audioSelect.audio) this._musicPlayer.setUrl(address)
  }

  setVideoVol(): void {
    this.preview.setVolume(this.audioSelect.videoVolume)
  }

  setAudioVol(): void {
    this._musicPlayer.setVolume(this.audioSelect.audioVolume)
  }

  private _playAudio(): void {
    if (this.audioSelect.audio) void this._musicPlayer.play().catch(console.warn)
  }

  // Publishing

  async publish(): Promise<void> {
    G.hideKeyboard()
    // Taps during a running task only show a message, so a clip is not submitted twice at once.
    if (this.isRunning()) return void G.toast('发布中')
    this.preview.pause()
    this._musicPlayer.pause()
    // Taken from the team on show, the same one whose players are listed in the form.
    const teamID = this._teamIDs[this.teamIndex]
    const { title, toMatch, toFansCircle, eventTags, playerTags, audioSelect } = this
    const form = { title, toMatch, toFansCircle, eventTags, playerTags, audioSelect, teamID }
    const isPublished = await this.run(() => submitClip(this, this.props.args, form), {
      failure: '发布失败',
      status: '发布中',
    })
    // Pops until a screen that is not one of the clip's pages. After a failure or an incomplete
    // form the page stays, with its entries intact.
    if (isPublished) rootNavigator.popUntil(({ name }) => !CLIP_PAGES.includes(name), this.route)
  }
}
