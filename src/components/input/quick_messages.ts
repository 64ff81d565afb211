import { G } from '@/utils/g'

/** Shown and sent as emoji. */
export const PICTURE_PHRASES = ['三个赞', '三个爱心']

/** The quick phrases of a chat about that sport. */
export function quickMessagesOf(sportType: number | undefined): string[] {
  const sets = sportType === undefined ? [] : G.chatRoomWords()
  const words = sets.find((set) => set.sportType === sportType)?.words ?? []
  return [...PICTURE_PHRASES, ...words]
}
