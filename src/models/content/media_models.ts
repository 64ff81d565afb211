import {
  bool,
  type Fields,
  int,
  list,
  looseInt,
  looseReal,
  looseText,
  Model,
  Struct,
  text,
} from '@/platform/model'

/** The answer of the host's media picker. */
export class ChooseMediaModel extends Model {
  /** File paths. */
  data?: string[]
  /** Tells which request this answers. */
  key?: number

  static fields: Fields<ChooseMediaModel> = {
    data: list(looseText),
    key: looseInt,
  }
}

/** The facts of a video file. */
export class CusMidea extends Model {
  width?: number
  name?: string
  height?: number
  formatName?: string
  /** Seconds. */
  duration?: number
  audioFrames?: number
  videoFrames?: number
  videoBitRate?: number
  audioBitRate?: number
  rotate?: string
  /** Kilobytes. */
  size?: number

  static fields: Fields<CusMidea> = {
    width: looseInt,
    name: looseText,
    height: looseInt,
    formatName: looseText.readOnly(),
    duration: looseInt,
    audioFrames: looseReal,
    videoFrames: looseReal,
    videoBitRate: looseReal,
    audioBitRate: looseReal,
    rotate: looseText,
    size: looseInt,
  }
}

/** A clip of a server video, to be joined with others. */
export class OnlineVideoModel extends Model {
  /** Seconds; -1 takes the whole video. */
  startTime?: number
  /** The clip's length in seconds, despite the name. */
  endTime?: number
  isSourceBgm?: boolean
  url?: string

  static fields: Fields<OnlineVideoModel> = {
    startTime: int,
    endTime: int,
    isSourceBgm: bool,
    url: text,
  }
}

/** A tile of the photo upload page. */
export class UploadMediaDataModel extends Struct {
  /** The path of the picked file. */
  file?: string
  /** Empty until the file is uploaded. */
  url = ''
  /** 1 a picture, -1 the tile that adds one. */
  itemType = 1
}

/** A download was recorded or finished. */
export class DownloadEventModel extends Struct {
  /** The MD5 of the video's address. */
  id?: string
}
