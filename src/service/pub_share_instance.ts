import { CacheUserTool } from '@/cache/cache_user_tool'
import { ViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { TimeTool } from '@/utils/text/time_tool'

/** A picture of a publishing form. */
export class PubModel {
  /** Its address, with the query that tells its shape, once it is uploaded. */
  uploadUrl?: string
  /** 0 not uploaded yet, 1 uploaded, 2 failed. */
  uploadState: 0 | 1 | 2 = 0

  constructor(readonly localPath: string) {}
}

function _objectKey(folder: string, path: string): string {
  const { id } = CacheUserTool.user ?? {}
  return [folder, TimeTool.toYYYY(), TimeTool.toMMDD(), id, FileTool.getFileName(path)].join('/')
}

/** The pictures of one publishing form, a part of its state. Several forms can be open, one over another. */
export class PubShareInstance extends ViewState {
  /** Those of the grid. */
  imgList: PubModel[] = []
  /** Copies from the phone's library, also of pictures that were taken out again. */
  private readonly _pickedFiles: string[] = []

  constructor() {
    super({})
  }

  override dispose(): void {
    void FileTool.deleteFilesSafe(this._pickedFiles)
  }

  /** Answers the paths of up to `count` pictures that the user has chosen. */
  async pickImages(count: number): Promise<string[]> {
    const paths = (await FileTool.chooseImage({ limitCount: count })) ?? []
    this._pickedFiles.push(...paths)
    return paths
  }

  change(imgList: PubModel[]): void {
    this.setState(() => {
      this.imgList = imgList
    })
  }

  /** Where the storage keeps a published file. */
  static formatObjkey = (path: string) => _objectKey('publish', path)

  /** The same for a court's picture. */
  static formatStadiumkey = (path: string) => _objectKey('stadium', path)
}
