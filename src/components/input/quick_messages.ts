import { G } from '@/utils/g'

/** Shown and sent as emoji. */
export const PICTURE_PHRASES = ['三个赞', '三个爱心']

/** The quick phrases of a chat about that sport, or about none. */
export function quickMessagesOf(sportType: number | undefined): string[] {
  const words = G.chatRoomWords().find((set) => set.sportType === sportType)?.words ?? []
  return [...PICTURE_PHRASES, ...words]
}
