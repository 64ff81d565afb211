/*
 * Wraps one certificate record with what the form needs beside it: an id, the picker positions,
 * the path of a new photo and the masked number. `problem` names the first thing still missing,
 * and `savePhoto` uploads a new photo and writes its address into the record.
 */
import type { LvModel } from '@/common/certificate_levels'
import { ImgCacheType } from '@/common/img_cache_type'
import { CoachCerCommandModel } from '@/models/career/staff_archives'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { uploadLogo } from '@/utils/media/upload_logo'
import { isBlank } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { maskNumber } from './staff_roles'

/** What was typed into the masked text, of which nothing else stays. */
function _typedInto(mask: string, text: string): string {
  // Cuts off what still matches the mask at both ends: 12**89 changed to 12**589 leaves 5, and
  // merely deleting a character leaves nothing. The second loop stops at `start`, so that the two
  // ends can't overlap.
  let start = 0
  while (start < text.length && text[start] === mask[start]) start++
  let end = 0
  while (end < text.length - start && text.at(-1 - end) === mask.at(-1 - end)) end++
  return text.slice(start, text.length - end)
}

export const proofText = (hasCertificate: boolean) => (hasCertificate ? '有' : '无')

/** A certificate in the form. */
export class CertificateBlock {
  /**
   * Serves as the React key of the block, which its position can't do once blocks are removed.
   */
  readonly id = FileTool.getRandom()
  /** Where the pickers open again. */
  level?: LvModel
  proof?: boolean
  /** The path of a newly picked photo. */
  photo?: string
  trainingDate: string
  /** The stored number is shown masked until it is changed. */
  private _mask?: string

  constructor(readonly record = new CoachCerCommandModel()) {
    // An empty mask becomes undefined, which the setter takes as not masked.
    this._mask = maskNumber(record.certificateNumber) || undefined
    this.trainingDate = TimeTool.formatDate(record.trainingDate, 'yyyy.MM')
  }

  get number(): string | undefined {
    return this._mask ?? this.record.certificateNumber
  }

  set number(text: string) {
    // Just the first change is compared with the mask; later ones are plain text and taken whole.
    this.record.certificateNumber = this._mask === undefined ? text : _typedInto(this._mask, text)
    this._mask = undefined
  }

  /**
   * Stops at the first gap. The answer on `hasCertificate` decides which fields count, so what was
   * left in the other group doesn't matter.
   */
  get problem(): string | undefined {
    const { record } = this
    if (record.certificateType === undefined) return '最高证书等级不能为空'
    if (record.hasCertificate === undefined) return '请选择是否有证书'
    if (record.hasCertificate) {
      // A picked photo is enough here, as `savePhoto` supplies the address afterwards.
      if (!record.certificateImage && !this.photo) return '请提交证书图片'
      if (isBlank(record.certificateNumber)) return '证书编号不能为空'
      return record.certificateDate ? undefined : '获证日期不能为空'
    }
    if (isBlank(record.trainer)) return '培训将师不能为空'
    if (!record.trainingDate) return '培训日期不能为空'
    return isBlank(record.trainingLocation) ? '培训地点不能为空' : undefined
  }

  /** Uploads a new photo. Answers whether the record is complete. */
  async savePhoto(prefix: string): Promise<boolean> {
    // Without a new photo the stored picture stays, and that counts as success.
    if (!this.photo) return true
    const key = `${prefix}/${Date.now()}${FileTool.getRandom()}${FileTool.getFileSuffix(this.photo)}`
    const address = await uploadLogo(this.photo, key, ImgCacheType.picturePreview)
    if (address) this.record.certificateImage = address
    else G.toast('保存证书失败')
    return address !== undefined
  }
}
