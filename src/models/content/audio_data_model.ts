import { count, type Fields, local, Model, text } from '@/platform/model'

/** A track of background music for clips. */
export class AudioDataModel extends Model {
  title?: string
  url?: string
  /** Seconds. */
  time = 0
  /** It is the clip's music. */
  isSelect = false
  /** It is loaded into the preview player. */
  isCurrent = false

  static fields: Fields<AudioDataModel> = {
    title: text,
    url: text,
    time: count,
    isSelect: local,
    isCurrent: local,
  }
}
