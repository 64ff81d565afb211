/*
 * Turns a fixed table of photo filters into entries that say which curve file or filter
 * expressions to apply and where the result is kept. The whole list can be had unprocessed, or one
 * filter applied through Imgfilter. Output paths come from the picture's path and the filter's
 * word, so the same pair leads to the same file each time. Reading a picture's orientation stands
 * apart from this.
 */
import { settings } from '@/common/settings'
import { files } from '@/platform/files'
import { ReadableError } from '@/platform/readable_error'
import { FileTool } from '@/utils/files/file_tool'
import { Res } from '@/utils/look/res'
import { readOrientation } from './exif'
import { Imgfilter } from './img_filter'
import { ImgTool } from './img_tool'

export class ImgFilterModel {
  pname?: string
  pacvLocalPath?: string
  pacvRemotePath?: string
  /** The picture that the entry stands for. */
  plocalPath?: string
  /**
   * Set for filters made by expressions instead of a curve; the second is set only when there are
   * two passes.
   */
  pFFmepegParams?: string
  pFfmpegParams2?: string
  pacvfileName?: string
  /** What the first of two passes writes. */
  plocalPathTemp?: string
  /**
   * Means that the filter was tried, so it is true after a failure as well. Read it together with
   * isFailed.
   */
  isProcessed = false
  isFailed = false
  previewImg?: string

  constructor(fields: Partial<ImgFilterModel> = {}) {
    Object.assign(this, fields)
  }
}

interface Filter {
  name: string
  /** Names the output and the sample picture. */
  word: string
  /**
   * A row has either a curve or passes. With neither, the picture stays as it is.
   */
  curve?: string
  passes?: string[]
}

/**
 * The position in this table is the index that filterByIndex takes, so reordering the rows changes
 * what callers get. The first row must stay the unfiltered one, since index 0 is never processed.
 */
const FILTERS: Filter[] = [
  { name: '原图', word: 'biaozhun' },
  { name: '日系', word: 'rixi', curve: 'rixi.acv' },
  { name: '鲜明', word: 'xianming', passes: ["hue='h=60:s=-3'"] },
  { name: '蔚蓝', word: 'weilan', curve: 'danlan.acv' },
  { name: '怀旧', word: 'huaijiu', curve: 'huaijiu.acv' },
  { name: '阳光', word: 'yangguang', curve: 'danhuang.acv' },
  { name: '温暖', word: 'wennuan', curve: 'wennuan.acv' },
  { name: '舞台', word: 'wutai', passes: ['vignette=PI/4'] },
  {
    name: '素描',
    word: 'sumiao',
    passes: [
      'edgedetect=low=0.1:high=0.1',
      "lutyuv='y=maxval+minval-val:u=maxval+minval-val:v=maxval+minval-val'",
    ],
  },
  { name: '白皙', word: 'baixi', passes: ['eq=contrast=1:brightness=0.2'] },
  { name: '黑白', word: 'heibai', passes: ["lutyuv='u=128:v=128'"] },
  { name: '胶片', word: 'jiaopian', curve: 'jiaopian.acv' },
]

/**
 * Fields that a filter doesn't need stay undefined. Two passes also get a temporary path: the word
 * sumiao gives one output ending in sumiao and one in sumiaotemp, each before the suffix.
 */
function _entry({ name, word, curve, passes = [] }: Filter, path: string): ImgFilterModel {
  return new ImgFilterModel({
    pname: name,
    previewImg: Res.getFilterPath(word),
    plocalPath: curve || passes.length ? SingleFilter.getLocalPath(path, word) : path,
    pacvfileName: curve,
    pacvLocalPath: curve && FileTool.acvPath + curve,
    pacvRemotePath: curve && `${settings.storageUrl}filter/${curve}`,
    pFFmepegParams: passes[0],
    pFfmpegParams2: passes[1],
    plocalPathTemp: passes[1] && SingleFilter.getLocalPath(path, `${word}temp`),
  })
}

/** The catalogue of photo filters. */
export class SingleFilter {
  /** The twelve entries of the filter strip; none is processed. */
  static async initFilterByReturn(path: string): Promise<ImgFilterModel[]> {
    if (!(await ImgTool.isImage(path))) throw new ReadableError('不支持的图片文件')
    return FILTERS.map((filter) => _entry(filter, path))
  }

  /** Applies a filter, or finds its earlier result. Failure is the entry's `isFailed`. */
  static async filterByIndex(
    path: string,
    index: number,
    onDone?: (entry: ImgFilterModel, index: number) => void,
  ): Promise<ImgFilterModel> {
    // Index 0, a negative one or one past the table gives an entry for the untouched picture, with
    // isProcessed still false.
    const filter = index > 0 ? FILTERS[index] : undefined
    const entry = filter ? _entry(filter, path) : new ImgFilterModel({ plocalPath: path })
    if (filter) {
      entry.isFailed = !(await Imgfilter.filterImage(path, entry))
      entry.isProcessed = true
    }
    onDone?.(entry, index)
    return entry
  }

  /** Where the cache keeps what `word` makes of a picture. */
  static getLocalPath(path: string, word: string): string {
    return (
      path && FileTool.resouceImageCachePath + FileTool.encodeMd5(path) + word + FileTool.getFileSuffix(path)
    )
  }

  static async readRatation(path: string): Promise<{ hasRotate: boolean; orientation: number }> {
    // An unreadable file counts as orientation 0. EXIF uses 1 for upright and 2 to 8 for turned or
    // mirrored, so both 0 and 1 answer false.
    const orientation = await SingleFilter.getImageRotation(path).catch(() => 0)
    return { hasRotate: orientation >= 2 && orientation <= 8, orientation }
  }

  /**
   * Rejects when the file can't be read, unlike readRatation.
   */
  static async getImageRotation(path: string): Promise<number> {
    return readOrientation(await files.read(path))
  }
}
