/** What a picture is shown as, which decides its frame and the size it is requested in. */
export enum ImgCacheType {
  loop = 'loop',
  menus = 'menus',
  anchorLogo = 'anchorLogo',
  hotLive = 'hotLive',
  hotMatch = 'hotMatch',
  hotMatchLive = 'hotMatchLive',
  teamLogo = 'teamLogo',
  /**
   * The number in such a name has no effect on the size: this type isn't in `_edges`, so it is
   * requested at 800.
   */
  teamLogo_64 = 'teamLogo_64',
  teamLogo_120 = 'teamLogo_120',
  starLogo = 'starLogo',
  competitionLogo = 'competitionLogo',
  competitionScheduleTeamLogo = 'competitionScheduleTeamLogo',
  competitionScoreRankTeamLogo = 'competitionScoreRankTeamLogo',
  competitionPlayerRankTeamLogo = 'competitionPlayerRankTeamLogo',
  competitionTeamRankTeamLogo = 'competitionTeamRankTeamLogo',
  competitionAlbum = 'competitionAlbum',
  matchLogo = 'matchLogo',
  userLogo = 'userLogo',
  userLogoMineFollow = 'userLogoMineFollow',
  playerLogo_64 = 'playerLogo_64',
  playerLogo_120 = 'playerLogo_120',
  playerLogo_300 = 'playerLogo_300',
  videoNews = 'videoNews',
  generalNews = 'generalNews',
  videoLarge = 'videoLarge',
  multiplePicture = 'multiplePicture',
  multiplePictures = 'multiplePictures',
  sportTeam = 'sportTeam',
  sportTeamCircle = 'sportTeamCircle',
  picturePreview = 'picturePreview',
  ad = 'ad',
}

/**
 * Only the types that differ from the general 800 are listed. A new type works without an entry.
 */
const _edges: Partial<Record<ImgCacheType, number>> = {
  [ImgCacheType.menus]: 64,
  [ImgCacheType.matchLogo]: 120,
  [ImgCacheType.videoNews]: 300,
  [ImgCacheType.generalNews]: 300,
  [ImgCacheType.multiplePictures]: 300,
  [ImgCacheType.competitionAlbum]: 500,
  [ImgCacheType.starLogo]: 600,
  [ImgCacheType.videoLarge]: 600,
  [ImgCacheType.multiplePicture]: 600,
  [ImgCacheType.picturePreview]: 2000,
}

/**
 * There are two fallbacks: a call without a type gets 600, a type without an entry 800.
 */
export const ExtensionImgCacheType = {
  /** The edge of the processed picture, in pixels. */
  value: (type?: ImgCacheType): number => (type === undefined ? 600 : (_edges[type] ?? 800)),

  /** The style by which the picture service knows that size. */
  name(type?: ImgCacheType): string {
    // Named in full instead of through `this`, so `name` also works when it is handed on as a bare
    // function.
    const edge = ExtensionImgCacheType.value(type)
    // The edge serves as width and height: `menus` gives `style/t_64_64`. A new edge in the table
    // therefore also needs its style at the picture service.
    return `style/t_${edge}_${edge}`
  },
}
