import { type Fields, int, local, Model, text } from '@/platform/model'

/** A block of the body of an article or comment. */
export class ContentData extends Model {
  /** 1 text, 2 a picture, 3 an animated picture, 4 a video. */
  type?: number
  content?: string
  desc?: string
  /** The picture; for an animated one, its still. */
  icon?: string
  bigImageUrl?: string
  gif?: string
  video?: string
  totalSeconds?: string
  isOurSource?: string
  isAdv?: number
  displayWidth?: number
  displayHeight?: number

  static fields: Fields<ContentData> = {
    type: int,
    content: text,
    desc: text,
    icon: text,
    bigImageUrl: text,
    gif: text,
    video: text,
    totalSeconds: text,
    isOurSource: text,
    isAdv: int,
    displayWidth: local,
    displayHeight: local,
  }
}
