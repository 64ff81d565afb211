import { count, type Fields, Model, text } from '@/platform/model'

/** A track of background music for clips. */
export class AudioDataModel extends Model {
  title?: string
  url?: string
  /** Seconds. */
  time = 0

  static fields: Fields<AudioDataModel> = {
    title: text,
    url: text,
    time: count,
  }
}
