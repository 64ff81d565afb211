/*
 * Keeps the photo albums of teams and competitions: listing, creating, editing and deleting them,
 * and adding or removing photos. A handler finds either the owner or the album that the call
 * names, checks the caller's rights, then changes the album held in the world or renders it as
 * JSON. The rights widen in steps: whoever may manage may also add, and whoever may add may also
 * see. Team and competition endpoints mostly share the same functions, since an album knows its
 * owner.
 */
import { type Call, Done, type Handler, type Handlers, isJson, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { requireUpload } from '../../storage/uploads.ts'
import { type Album, albumsOf, Visibility } from '../../world/albums.ts'
import { type Competition, roleIn } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { memberOf, type Team } from '../../world/teams.ts'

type Owner = Team | Competition

const AlbumType = { team: 0, competition: 1 }
/**
 * Tells the two apart by the members field alone, so a competition must not gain a field of that
 * name.
 */
const isTeam = (owner: Owner): owner is Team => 'members' in owner

const teamOf = (call: Call, key: string) =>
  call.world.teams.require(call.requireInt(key), call.requireInt('sportType'))
const competitionOf = (call: Call) =>
  call.world.competitions.require(call.requireInt('competitionID'), call.requireInt('sportType'))

/**
 * A team has one manager, while any role in a competition is enough. Callers who aren't signed in
 * manage nothing.
 */
function mayManage({ user }: Call, owner: Owner): boolean {
  if (!user) return false
  return isTeam(owner) ? owner.managerId === user.id : roleIn(owner, user.id) !== undefined
}

/**
 * Team members may add photos without being managers; for a competition only its managers may.
 */
const mayAdd = (call: Call, owner: Owner) =>
  mayManage(call, owner) || (isTeam(owner) && memberOf(owner, call.user?.id) !== undefined)

const maySee = (call: Call, { owner, visibility }: Album) =>
  visibility === Visibility.public || mayAdd(call, owner)

/**
 * Signing in is checked first, so that an anonymous caller isn't told that a manager's rights are
 * lacking.
 */
function requireManager(call: Call, owner: Owner): void {
  call.requireUser()
  if (!mayManage(call, owner)) throw new Refusal('只有管理员才可以操作相册')
}

function requireAlbum(call: Call): Album {
  const id = call.requireInt('AlbumID')
  const album = albumsOf(call.world).all.find((one) => one.id === id)
  // A hidden album gets the same refusal as a missing one, so the answer doesn't give away that it
  // exists.
  if (!album || !maySee(call, album)) throw new Refusal('相册不存在或已被删除')
  return album
}

function managedAlbum(call: Call): Album {
  const album = requireAlbum(call)
  requireManager(call, album.owner)
  return album
}

function readName(call: Call): string {
  const name = call.requireText('name')
  // Spreading counts code points rather than UTF-16 units: an emoji with a length of 2 counts as
  // one character towards the 20.
  if ([...name].length > 20) throw new Refusal('相册名称不能超过20个字')
  return name
}

function readVisibility(call: Call, key: string): number {
  const visibility = call.requireInt(key)
  if (!Object.values<number>(Visibility).includes(visibility)) throw new Refusal('相册权限有误')
  return visibility
}

/**
 * Stored paths that begin with a slash get the service's origin in front; full addresses and
 * undefined pass unchanged.
 */
const address = ({ origin }: Call, url?: string) => (url?.startsWith('/') ? origin + url : url)

const albumJson = (call: Call, album: Album) => ({
  id: album.id,
  name: album.name,
  titleImg: address(call, album.cover),
  createUserID: album.creatorId,
  albumItemCount: album.photos.length,
  publicType: album.visibility,
})

/**
 * The sort value is the present position, not a stored one: after the first of three photos is
 * removed, the others are numbered 0 and 1. The thumbnail is the full picture.
 */
const photosJson = (call: Call, { id: albumID, photos }: Album) =>
  photos.map(({ id, url, addedAt, views, saves }, at) => ({
    id,
    albumID,
    title: '',
    url: address(call, url),
    urlThumbnail: address(call, url),
    itemType: 1,
    sort: at,
    createDate: timeText(addedAt),
    clickCount: views,
    downLoadCount: saves,
  }))

const listOf = (call: Call, owner: Owner) =>
  albumsOf(call.world)
    .of(owner)
    .filter((album) => maySee(call, album))
    .map((album) => albumJson(call, album))

function create(call: Call, owner: Owner) {
  requireManager(call, owner)
  const cover = requireUpload(call, call.text('cover'))
  // Everything is read and checked before add is called, so a refused name or visibility leaves no
  // album behind.
  const details = { name: readName(call), visibility: readVisibility(call, 'PublicType'), cover }
  const album = albumsOf(call.world).add({ ...details, owner, creatorId: call.user?.id })
  return { albumID: album.id }
}

const remove: Handler = (call) => {
  const album = managedAlbum(call)
  const albums = albumsOf(call.world)
  // Assigns a new array to the world's album store, which works because albumsOf hands out that
  // store itself and not a copy.
  albums.all = albums.all.filter((one) => one !== album)
  return new Done('删除成功')
}

const addPhotos: Handler = (call) => {
  call.requireUser()
  const album = requireAlbum(call)
  if (!mayAdd(call, album.owner)) throw new Refusal('只有管理员和队员才可以上传照片')
  // All items are checked before the first is added, so one bad upload refuses the whole batch. An
  // item that isn't an object is passed on as false and left to requireUpload.
  const urls = call.list('AlbumItems').map((item) => requireUpload(call, isJson(item) && item.url))
  if (urls.length === 0) throw new Refusal('请添加照片')
  for (const url of urls) albumsOf(call.world).addPhoto(album, url)
  // The first photo becomes the cover only where the album has none.
  album.cover ??= urls[0]
  return new Done('上传成功')
}

const removePhotos: Handler = (call) => {
  const album = managedAlbum(call)
  const ids = call.list('AlbumItemID')
  // Ids that aren't in this album have no effect, so photos of other albums can't be removed this
  // way.
  album.photos = album.photos.filter(({ id }) => !ids.includes(id))
  return new Done('删除成功')
}

export const handlers: Handlers = {
  TeamAlbum: (call) => listOf(call, teamOf(call, 'teamID')),
  CompetitionAlbum: (call) => listOf(call, competitionOf(call)),

  TeamAlbumPermissionInfo(call) {
    const team = teamOf(call, 'TeamID')
    const isTeamPlayer = memberOf(team, call.user?.id) !== undefined
    return { isManager: mayManage(call, team), isTeamPlayer, isCompetitionManager: false }
  },
  CompetitionAlbumPermissionInfo: (call) => ({ isCompetitionManager: mayManage(call, competitionOf(call)) }),

  TeamAlbumCreate: (call) => create(call, teamOf(call, 'teamID')),
  CompetitionAlbumCreate: (call) => create(call, competitionOf(call)),

  AlbumEdit(call) {
    const album = managedAlbum(call)
    const type = isTeam(album.owner) ? AlbumType.team : AlbumType.competition
    // The type sent must agree with the album's real owner, 0 for a team and 1 for a competition.
    if (call.requireInt('AlbumType') !== type) throw new Refusal('相册类型有误')
    const cover = call.text('cover')
    // The client may send back the full address it got from albumJson, so the comparison uses that
    // form too. Only a cover that differs has to be an upload.
    const isNew = cover !== undefined && cover !== '' && cover !== address(call, album.cover)
    if (isNew) album.cover = requireUpload(call, cover)
    album.name = readName(call)
    album.visibility = readVisibility(call, 'AlbumPublicType')
    return new Done('修改成功')
  },
  AlbumPublicTypeEdit(call) {
    managedAlbum(call).visibility = readVisibility(call, 'publicType')
    return new Done('修改成功')
  },
  TeamAlbumDelete: remove,
  CompetitionAlbumDelete: remove,

  TeamAlbumItem: (call) => photosJson(call, requireAlbum(call)),
  // Only competition photos are paged; the team endpoint above returns them all. Paging comes
  // after rendering, so sort counts through the whole album.
  CompetitionAlbumItem: (call) => pageByNumber(photosJson(call, requireAlbum(call)), call.int('Page')),
  AlbumItemCreateList: addPhotos,
  CompetitionAlbumItemCreateList: addPhotos,
  AlbumItemsDelete: removePhotos,
  CompetitionAlbumItemsDelete: removePhotos,
}

export const showcase: Handlers = {
  albums(call) {
    const { teams, competitions } = call.world
    const [team, competition] = [teams.seeded.league[0], competitions.seeded.applying]
    // Needs each of the two seeded owners to have at least one album.
    const first = (owner: Owner) => albumJson(call, albumsOf(call.world).of(owner)[0])
    return {
      team: { teamID: team.id, sportType: team.sportType, album: first(team) },
      competition: {
        competitionID: competition.id,
        seasonID: competition.seasonId,
        sportType: competition.sportType,
        album: first(competition),
      },
    }
  },
}
