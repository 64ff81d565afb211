import type { ImgCacheType } from '@/common/img_cache_type'

interface Look {
  frame?: 'oval' | 'white' | 'grey' | 'album'
  /** The default picture follows the team's side or its sport, in place of the caller's. */
  stand?: 'side' | 'sport'
  /** Asked for cut to a fixed size. */
  cut?: boolean
  /** Shows the progress of a slow download, in place of the default picture. */
  ring?: boolean
}

const oval: Look = { frame: 'oval' }
const avatar: Look = { frame: 'oval', ring: true }
const badge: Look = { frame: 'oval', stand: 'side' }
const album: Look = { frame: 'album', ring: true }
const cover: Look = { frame: 'grey', cut: true, ring: true }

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
  matchLogo: { ring: true },
  userLogo: avatar,
  userLogoMineFollow: avatar,
  playerLogo_64: oval,
  playerLogo_120: oval,
  playerLogo_300: {},
  videoNews: cover,
  generalNews: { frame: 'grey', ring: true },
  videoLarge: { frame: 'grey', ring: true },
  multiplePicture: cover,
  multiplePictures: cover,
  sportTeam: { stand: 'sport', ring: true },
  sportTeamCircle: { frame: 'oval', stand: 'sport', ring: true },
  picturePreview: { ring: true },
  ad: {},
}
