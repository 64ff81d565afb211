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

const _oval: Look = { frame: 'oval' }
const _avatar: Look = { frame: 'oval', ring: true }
const _badge: Look = { frame: 'oval', stand: 'side' }
const _album: Look = { frame: 'album', ring: true }
const _cover: Look = { frame: 'grey', cut: true, ring: true }

export const IMAGE_LOOKS: Record<`${ImgCacheType}`, Look> = {
  loop: { frame: 'white' },
  menus: {},
  anchorLogo: {},
  hotLive: _album,
  hotMatch: _album,
  hotMatchLive: _album,
  teamLogo: { stand: 'side' },
  teamLogo_64: _badge,
  teamLogo_120: _badge,
  starLogo: {},
  competitionLogo: _oval,
  competitionScheduleTeamLogo: _badge,
  competitionScoreRankTeamLogo: _badge,
  competitionPlayerRankTeamLogo: _badge,
  competitionTeamRankTeamLogo: _badge,
  competitionAlbum: _album,
  matchLogo: { ring: true },
  userLogo: _avatar,
  userLogoMineFollow: _avatar,
  playerLogo_64: _oval,
  playerLogo_120: _oval,
  playerLogo_300: {},
  videoNews: _cover,
  generalNews: { frame: 'grey', ring: true },
  videoLarge: { frame: 'grey', ring: true },
  multiplePicture: _cover,
  multiplePictures: _cover,
  sportTeam: { stand: 'sport', ring: true },
  sportTeamCircle: { frame: 'oval', stand: 'sport', ring: true },
  picturePreview: { ring: true },
  ad: {},
}
