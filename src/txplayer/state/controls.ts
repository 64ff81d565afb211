/*
 * Keeps the flags that decide which overlays show, and carries out the presses on the player's
 * buttons. A tap on the picture shows or hides the overlays and, while the video is playing or
 * paused, restarts a repeating timer that hides them again. Playing and retrying go through the
 * playback part, and the page can take over the play and orientation buttons through its
 * callbacks.
 */
import type { TempleteModel } from '../ui_state'
import { PlayerPart } from './player_part'

const HIDE_MS = 2000

/** Which controls show, and what their buttons do. */
export class Controls extends PlayerPart {
  showDefinitionList = false
  private _cancelHiding?: () => void

  private get _canHideControlView(): boolean {
    return this.ui.playerState === 'playing' || this.ui.playerState === 'paused'
  }

  /**
   * The lock button counts as well: locked in landscape, it alone makes this false, so the next
   * tap hides it.
   */
  private get _isAllHidden(): boolean {
    return !this.ui.isControlViewShown && this.ui.hideLockButton
  }

  /** A tap on the picture. */
  toggleControlViewVisibility(): void {
    const { ui } = this
    this.view.chat.invokeInput(false)
    // When the player is neither playing nor paused, a tap can only show the controls, never hide
    // them.
    const show = this._isAllHidden || !this._canHideControlView
    this.update({
      hideLockButton: !show || !ui.isLandscape,
      isControlViewShown: show && !ui.isLock,
      hideCenterButton: !show || ui.isLock,
      showBarrageSetting: false,
    })
    this.player.options.onControlViewVisibilityChanged?.(show)
    if (this._canHideControlView) this.autoHideControlView()
    // Locked, a tap shows and hides the lock alone.
    if (ui.isLock) return
    // Live controls in landscape have their own flag. If they were shown, this hides them and sets
    // `hideLockButton` to true, whatever the first update chose.
    if (ui.isLive && ui.isLandscape && ui.fromPageType !== undefined)
      this.update({
        isLiveControlViewShown: !ui.isLiveControlViewShown,
        hideLockButton: ui.isLiveControlViewShown,
      })
    else if (!ui.isLive && ui.isLandscape && !ui.isFullPage) this.update({ isLiveControlViewShown: show })
  }

  autoHideControlView(): void {
    this._cancelHiding?.()
    this._cancelHiding = this.every(HIDE_MS, () => {
      const { ui } = this
      const { isPlaying } = this.view.playback
      ui.hideCenterButton = isPlaying
      if (!ui.isLive && ui.keepControlsVisible) return
      // Paused controls stay up. During a seek the code goes on to a mere redraw, and since the
      // timer repeats, a later tick can still hide them.
      if (!isPlaying && !this._isAllHidden && !ui.inSeek) return
      if (this._canHideControlView && !ui.inSeek) {
        this.update({ isControlViewShown: false, hideLockButton: true })
        this.player.options.onControlViewVisibilityChanged?.(false)
      } else this.setState()
    })
  }

  togglePlay(): void {
    const { ui, player } = this
    const { playback } = this.view
    // A paused video resumes on return to the page only with this flag set, so a press during
    // loading or an error withdraws that.
    if (ui.isLoading || ui.isError) {
      player.resumeOnForeground = false
      return
    }
    this._cancelHiding?.()
    if (player.options.onPlayButtonClicked?.(playback.isPlaying)) return
    player.resumeOnForeground = !playback.isPlaying
    if (playback.isPlaying) {
      playback.pausePlay()
      return
    }
    // Without an address there is nothing to resume; `retry` asks the page for one if it has set
    // `refreshPlayCallBack`.
    if (ui.playerState === 'paused' && !ui.url) playback.retry()
    else if (ui.playerState === 'paused') {
      player.controller?.resume()
      this.update({ playerState: 'playing' })
    } else {
      this.update({ isLoading: true, autoPlay: true })
      playback.startPlay(ui.url)
    }
    this.autoHideControlView()
  }

  toggleLock(): void {
    if (this.ui.isLock) this.update({ isLock: false, isControlViewShown: true, hideCenterButton: false })
    else {
      this.view.chat.invokeInput(false)
      this.showDefinitionList = false
      this.update({
        isLock: true,
        hideCenterButton: true,
        showDataInPlayer: false,
        showBarrageSetting: false,
      })
    }
  }

  toggleFullFill(): void {
    this.ui.fullFillScreenSwitch()
    this.player.options.onFullFillChanged?.()
    this.setState()
  }

  changeOrientationClick(): void {
    const { ui, player } = this
    if (!player.options.onChangeOrientationClicked?.(ui.isLandscape)) {
      player.changeOrientation(!ui.isLandscape)
      this.update({ isLock: false, hideLockButton: true })
    }
    // `switchBarrage` clears this flag, and from then on the button leaves the user's choice
    // alone.
    if (ui.barrageFollowsOrientation)
      this.update({ enableBarrage: true, isFullScreenBarrageOpen: !ui.isLandscape })
    else this.setState()
  }

  openDefinitionList(): void {
    this.showDefinitionList = true
    this.update({ isControlViewShown: false })
  }

  closeDefinitionList(): void {
    this.showDefinitionList = false
    this.setState()
  }

  isCurrentDefinition({ templete }: TempleteModel): boolean {
    return templete === this.ui.currentTemplete?.templete
  }

  /** The page switches the stream. */
  chooseDefinition(definition: TempleteModel): void {
    if (this.isCurrentDefinition(definition)) return
    this.showDefinitionList = false
    this.update({ currentTemplete: definition, isControlViewShown: true })
    this.autoHideControlView()
    this.player.options.onChangeRatio?.(definition.templete)
  }
}
