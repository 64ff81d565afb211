import type { ImgCacheType } from '@/common/img_cache_type'

interface Look {
  frame?: 'oval' | 'white' | 'grey' | 'album'
  /** The default picture follows the team's side or its sport, in place of the caller's. */
  stand?: 'side' | 'sport'
  /** Asked for cut to a fixed size. */
  cut?: boolean
}

const oval: Look = { frame: 'oval' }
const badge: Look = { frame: 'oval', stand: 'side' }
const album: Look = { frame: 'album' }
const cover: Look = { frame: 'grey', cut: true }

export const IMAGE_LOOKS: Record<`${ImgCacheType}`, Look> = {
  loop: { frame: 'white' },
  menus: {},
  anchorLogo: {},
  hotLive: album,
  hotMatch: album,
  hotMatchLive: album,
  teamLogo: { stand: 'side' },
  teamLogo_64: badge,
  teamLogo_120: badge,
  starLogo: {},
  competitionLogo: oval,
  competitionScheduleTeamLogo: badge,
  competitionScoreRankTeamLogo: badge,
  competitionPlayerRankTeamLogo: badge,
  competitionTeamRankTeamLogo: badge,
  competitionAlbum: album,
  matchLogo: {},
  userLogo: oval,
  userLogoMineFollow: oval,
  playerLogo_64: oval,
  playerLogo_120: oval,
  playerLogo_300: {},
  videoNews: cover,
  generalNews: { frame: 'grey' },
  videoLarge: { frame: 'grey' },
  multiplePicture: cover,
  multiplePictures: cover,
  sportTeam: { stand: 'sport' },
  sportTeamCircle: { frame: 'oval', stand: 'sport' },
  picturePreview: {},
  ad: {},
}
