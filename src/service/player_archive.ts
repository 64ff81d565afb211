import { CacheUserTool } from '@/cache/cache_user_tool'
import { SportType } from '@/common/sport_type'

export type StaffKind = 'referee' | 'coach'

/** Whether the user has an archive as a player of the sport. Only the two big sports have them. */
export function hasPlayerArchive(sportType: number | undefined): boolean {
  const { isFbPlayer = false, isBtbPlayer = false } = CacheUserTool.user ?? {}
  if (sportType === SportType.football) return isFbPlayer
  return sportType === SportType.basketball && isBtbPlayer
}

/** The same for a coach's or a referee's archive. */
export function hasStaffArchive(kind: StaffKind, sportType: number | undefined): boolean {
  const { isFbCoach, isBtbCoach, isFbReferee, isBtbReferee } = CacheUserTool.user ?? {}
  const [football, basketball] = kind === 'coach' ? [isFbCoach, isBtbCoach] : [isFbReferee, isBtbReferee]
  if (sportType === SportType.football) return football ?? false
  return sportType === SportType.basketball && (basketball ?? false)
}
