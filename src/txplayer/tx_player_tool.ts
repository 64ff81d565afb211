import { TXLivePlayerModel, type TXPlayerModel, TXVodPlayerModel } from './tx_player_model'

export enum TXPlayerControlType {
  live,
  ad,
  video,
}

const SLOTS = ['liveModel', 'adModel', 'videoModel'] as const

/** The three players of one player view. A released model stays in its slot, without a controller. */
export class TXPlayerTool {
  liveModel?: TXLivePlayerModel
  videoModel?: TXVodPlayerModel
  adModel?: TXVodPlayerModel

  get playerModelList(): (TXPlayerModel | undefined)[] {
    return [this.liveModel, this.videoModel, this.adModel]
  }

  /** Puts a fresh model into the slot, and answers it. */
  initPlayer(type: TXPlayerControlType): TXPlayerModel {
    const model = (type === TXPlayerControlType.live ? TXLivePlayerModel : TXVodPlayerModel).initialize()
    this[SLOTS[type]]?.release()
    this[SLOTS[type]] = model
    return model
  }

  release(): void {
    for (const model of this.playerModelList) model?.release()
  }
}
