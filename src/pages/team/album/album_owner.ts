// A team and a competition have the same album pages, with endpoints of their own.
import { AlbumItemModel, AlbumModel } from '@/models/competition/album_model'
import { TeamPermiss } from '@/models/team/team_model'
import { RequestTool } from '@/request/request_tool'
import { AlbumPageRouter, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'

export const PUBLIC = 1
/** To the team, or to those who run the competition. */
export const RESTRICTED = 2

/** The cell or row by which a manager adds an album. */
export const NEW_ALBUM = -1

/**
 * Turns competitionAlbums into isCompetition, the flag by which the functions below pick their
 * endpoint. No permission is passed on, so the caller has to fill it in before listAlbums can add
 * the sign for a new album.
 */
export function ownerOf(args: TeamDetailsPageRouter): AlbumPageRouter {
  const { teamID, competitionID, seasonID, sportType, competitionAlbums: isCompetition } = args
  return AlbumPageRouter.of({ teamID, competitionID, seasonID, sportType, isCompetition })
}

/**
 * Whatever isn't PUBLIC counts as restricted, undefined included. So 2 gives 私有 for a competition
 * and 队内可见 for a team.
 */
export function visibilityName(publicType?: number, isCompetition?: boolean): string {
  if (publicType === PUBLIC) return '公开'
  return isCompetition ? '私有' : '队内可见'
}

/** Nothing after any failure. */
export async function permissionOf(owner: AlbumPageRouter): Promise<TeamPermiss | undefined> {
  const { competition, team } = new RequestTool()
  const { isCompetition, competitionID, sportType, teamID } = owner
  const request = isCompetition
    ? competition.albumPermissionInfo({ competitionID, sportType })
    : team.getTeamAlbumPermissionInfo({ sportType, teamID })
  // A rejected request ends like a reply that isn't ok: the caller gets undefined instead of an
  // exception.
  const reply = await request.catch(() => undefined)
  const permission = reply?.ok ? reply.one(TeamPermiss) : undefined
  // The pages test isManager for both kinds of owner, so a competition's own flag has to overwrite
  // it here.
  if (isCompetition && permission) permission.isManager = permission.isCompetitionManager
  return permission
}

/** The one page of an owner's albums. A manager's begins with the sign for a new one. */
export async function listAlbums(owner: AlbumPageRouter) {
  const { competition, team } = new RequestTool()
  const { isCompetition, competitionID, seasonID, sportType, teamID, permission } = owner
  const albums = await (isCompetition
    ? competition.albumList({ competitionID, seasonID, sportType })
    : team.teamAlbum({ sportType, teamID }))
  // The sign is a row like the others: a manager with 3 albums gets 4 rows, the first with id -1.
  // Code that counts, filters or opens rows has to reckon with it.
  const first = permission?.isManager ? [AlbumModel.of({ id: NEW_ALBUM })] : []
  // A missing list is passed on as it is, so it can't pass for a list that holds just the sign. An
  // empty array is truthy, so a manager without albums still gets the sign.
  return { items: albums && [...first, ...albums], hasMore: false }
}

export function createAlbum(owner: AlbumPageRouter, name: string, publicType: number, cover: string) {
  const { competition, team } = new RequestTool()
  const { isCompetition, competitionID, seasonID, sportType, teamID } = owner
  return isCompetition
    ? competition.albumCreate({ competitionID, seasonID, sportType, name, publicType, cover })
    : team.teamAlbumCreate({ teamID, sportType, name, publicType, cover })
}

export function deleteAlbum({ isCompetition, album, sportType }: AlbumPageRouter) {
  const { competition, team } = new RequestTool()
  return (isCompetition ? competition : team).albumDelete({ albumID: album?.id, sportType })
}

/** A competition's come page by page. */
export async function listPhotos(owner: AlbumPageRouter, page: number) {
  // A team's request takes no page and its reply is whole, hence hasMore is false. For a
  // competition hasMore is left out, which leaves the question of further pages to the list that
  // asked.
  const { competition, team } = new RequestTool()
  const { isCompetition, album, sportType, teamID } = owner
  if (isCompetition)
    return { items: await competition.albumItemData({ albumID: album?.id, page, sportType }) }
  const reply = await team.albumItemData({ albumID: album?.id, sportType, teamID })
  return { items: reply.orTell().rows(AlbumItemModel), hasMore: false }
}

export function addPhotos({ isCompetition, album, sportType }: AlbumPageRouter, items: AlbumItemModel[]) {
  const { competition, team } = new RequestTool()
  return isCompetition
    ? competition.albumAdd({ albumID: album?.id, albumItems: items, sportType })
    : team.teamAlbumAdd({ albumID: album?.id, albumItems: items, sportType })
}

export function deletePhotos({ isCompetition, album, sportType }: AlbumPageRouter, ids: number[]) {
  const { competition, team } = new RequestTool()
  return (isCompetition ? competition : team).albumItemDel({
    albumID: album?.id,
    albumItemID: ids,
    sportType,
  })
}

/** Answers the address to store; nothing after a failure, except for that of the network. */
export async function uploadPicture(owner: AlbumPageRouter, path: string): Promise<string | undefined> {
  const isCompetition = owner.isCompetition === true
  const ownerID = (isCompetition ? owner.competitionID : owner.teamID) ?? ''
  // The shape is read before the upload, so a picture that can't be read ends here and nothing is
  // sent. Only undefined stops it; an empty shape goes on.
  const shape = await FileTool.getImgPrameter(path).catch(
    (error) => void console.warn('Unreadable', path, error),
  )
  if (shape === undefined) return undefined
  const url = await FileTool.uploadToOss(path, G.getAlbumOssPath(ownerID, path, isCompetition))
  // The shape is appended to the address, and the two are stored as one string. Without an address
  // the shape alone is never returned, so callers can test the result for truth.
  return url && url + shape
}
