/*
 * Masks characters 4 to 7 of phone numbers; other text passes unchanged.
 */
import { ValidatePhoneNum } from '@/utils/text/string_tool'

export class PrivacyDimmerTool {
  static maskMobile(text: string): string {
    return ValidatePhoneNum.phoneNumber(text) ? `${text.slice(0, 3)}****${text.slice(7)}` : text
  }
}
