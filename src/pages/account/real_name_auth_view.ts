import { G } from '@/utils/g'

interface Steps {
  getFaceID(name: string, idCard: string): Promise<void>
  validate(): Promise<void>
}

export const RealNameAuthView = {
  /** The open page. Without one, the host's results lead nowhere. */
  page: undefined as Steps | undefined,
  lastFailure: undefined as string | undefined,

  /** Answers true once verified; the back arrow answers the last failure. */
  push: () => G.pushNamedCallBack('/certification'),

  /** The host has read the card. */
  async getFaceID(name: unknown, idCard: unknown): Promise<void> {
    if (typeof name === 'string' && typeof idCard === 'string') await this.page?.getFaceID(name, idCard)
  },

  async onFaceChecked(success: boolean, failure?: string): Promise<void> {
    if (success) return this.page?.validate()
    this.lastFailure = failure
    G.toast('实名认证失败，请稍后重试~')
  },
}
