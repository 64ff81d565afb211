/*
 * Keeps the photo albums of teams and competitions, and fills each world with samples. `Albums`
 * hands out the ids and holds one flat list, which `of` filters by owner. `seed` runs before the
 * albums are handed out and covers empty, small, very large and members-only ones.
 */
import type { Competition } from './competitions.ts'
import { idCounter } from './ids.ts'
import type { Team } from './teams.ts'
import { perWorld, type World } from './world.ts'

export const Visibility = { public: 1, members: 2 } as const

export interface Photo {
  id: number
  /** A path of this service, or the address of an upload. */
  url: string
  addedAt: number
  views: number
  saves: number
}

export interface Album {
  id: number
  owner: Team | Competition
  name: string
  /** Like a photo's `url`. */
  cover?: string
  visibility: number
  creatorId?: string
  photos: Photo[]
}

/** The library's photos of an ordinary size and shape. */
const [FIRST_PHOTO, PHOTOS] = [1021, 44]

class Albums {
  private readonly _nextId = idCounter('album')
  private readonly _nextPhotoId = idCounter('albumPhoto')
  all: Album[] = []

  of(owner: Team | Competition): Album[] {
    // Owners are compared as objects, not by id, so a copy of a team finds no albums.
    return this.all.filter((album) => album.owner === owner)
  }

  add(album: Omit<Album, 'id' | 'photos'>): Album {
    // The new `photos` list belongs to this album alone, and `addPhoto` changes it in place.
    const added = { ...album, id: this._nextId(), photos: [] }
    this.all.push(added)
    return added
  }

  addPhoto(album: Album, url: string, counts = { views: 0, saves: 0 }): void {
    album.photos.push({ id: this._nextPhotoId(), url, addedAt: Date.now(), ...counts })
  }
}

export const albumsOf = perWorld((world) => {
  const albums = new Albums()
  seed(albums, world)
  return albums
})

function seed(albums: Albums, { teams, competitions }: World): void {
  // Numbers wrap around within the 44 photos: 0 gives 1021, 43 gives 1064, and 44 starts over at
  // 1021.
  const photo = (at: number) => `/storage/photos/IMG_${FIRST_PHOTO + (at % PHOTOS)}.jpg`
  let first = 0
  function add(
    owner: Team | Competition,
    name: string,
    count: number,
    visibility: number = Visibility.public,
  ) {
    // Only teams are expected to have a `managerId`; other owners get a fixed creator.
    const creatorId = 'managerId' in owner ? owner.managerId : '1003'
    // The cover equals the album's first photo, and an empty album has none.
    const cover = count > 0 ? photo(first) : undefined
    const album = albums.add({ owner, name, cover, visibility, creatorId })
    for (let at = 0; at < count; at++) {
      // Counts are derived from the position, so they vary but repeat on each start: photo 7 has
      // 19 views and 7 saves.
      albums.addPhoto(album, photo(first + at), { views: (at * 37) % 240, saves: at % 9 })
    }
    // Shifting the start gives the next album another cover, 1028 after 1021.
    first += 7
  }

  const { league, cup } = teams.seeded
  add(league[0], '春季联赛', 26)
  add(league[0], '更衣室', 8, Visibility.members)
  add(league[0], '还没来得及整理的训练营照片', 0)
  add(league[1], '全年影像', 2000)
  add(cup[0], '校友聚会', 5)
  const events = competitions.seeded
  for (const competition of [events.applying, events.cup, events.league]) {
    add(competition, '开幕式', 58)
    add(competition, '精彩瞬间', 12)
    add(competition, '工作照', 6, Visibility.members)
  }
}
