import { CacheUserTool } from '@/cache/cache_user_tool'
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

/** The pictures of the one publishing form that is open. The form empties the lists when it goes. */
export const PubShareInstance = {
  /** Those of an article's blocks. */
  articleImgList: [] as PubModel[],
  /** Those of the grid. */
  imgList: [] as PubModel[],
  /** Copies from the phone's library, also of pictures that were taken out again. */
  pickedFiles: [] as string[],

  resetData(): void {
    void FileTool.deleteFilesSafe(PubShareInstance.pickedFiles.splice(0))
    PubShareInstance.articleImgList = []
    PubShareInstance.imgList = []
  },

  /** Where the storage keeps a published file. */
  formatObjkey: (path: string) => _objectKey('publish', path),

  /** The same for a court's picture. */
  formatStadiumkey: (path: string) => _objectKey('stadium', path),
}
