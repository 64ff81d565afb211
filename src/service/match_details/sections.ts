// A tab's data comes as `modeData`, a list of sections told apart by `sectionType`.
import { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { type Json, list, type Model, type ModelClass, map, records } from '@/platform/model'

export const VIDEO_SECTION = 1

/** Nothing is an empty list. Anything but a list of objects throws. */
export function rowsOf(rows: unknown): Json[] {
  return list(map).read(rows, {}) ?? []
}

export function recordsOf<M extends Model>(type: ModelClass<M>, rows: unknown): M[] {
  return records(() => type).read(rows, {}) ?? []
}

/** Of two sections of one type the later holds. */
export function sectionOf(modeData: unknown, type: number): Json | undefined {
  return rowsOf(modeData).findLast((section) => section.sectionType === type)
}

/** The highlights and the replays. */
export function getMatchVideoMap(video: Json | undefined) {
  return {
    collectionData: recordsOf(MatDetailVideoModel, video?.collectionData),
    playBackData: recordsOf(MatDetailVideoModel, video?.playBackData),
  }
}
