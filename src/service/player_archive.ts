import { CacheUserTool } from '@/cache/cache_user_tool'
import { SportType } from '@/common/sport_type'

/** Whether the user has an archive as a player of the sport. Only the two big sports have them. */
export function hasPlayerArchive(sportType: number | undefined): boolean {
  const { isFbPlayer = false, isBtbPlayer = false } = CacheUserTool.user ?? {}
  if (sportType === SportType.football) return isFbPlayer
  return sportType === SportType.basketball && isBtbPlayer
}
