import { G } from '@/utils/g'

export const CourtEditView = {
  /** Without an id for a new court. Answers the saved court, or nothing when the user goes back. */
  startMyselfCallback: ({ stadiumID }: { stadiumID?: number } = {}) =>
    G.pushNamedCallBack('/courtEdit', stadiumID),
}
