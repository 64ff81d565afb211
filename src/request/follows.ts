/*
 * Asks the server what the user follows, sends changes to it, and hands what is learnt to the
 * shared `Relations`. Each piece of news carries the moment of its question, which lets older
 * answers be told from newer ones.
 */
import type { FavType } from '@/common/fav_type'
import type { Thing } from '@/common/thing'
import { MyIsFavModel } from '@/models/account/follow_models'
import type { Json } from '@/platform/model'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import type { HttpClient } from './http_client'
import { Reply } from './reply'
import { settle } from './settle'

export interface Followed extends Thing {
  type: FavType
  id: string | undefined
}

/** Asks which of them, all of one kind, the user follows or has collected. */
export function askFollowed(
  client: HttpClient,
  Ids: (string | undefined)[],
  { type: FavoriteType, sportType: SportType }: Omit<Followed, 'id'>,
): Promise<Reply> {
  // The parameters are capitalised because their names become the keys of the body.
  return client.post('MyIsFavorite', { FavoriteType, SportType, Ids }, { quiet: true })
}

/** `more` goes into the body. */
export async function sendFollow(
  client: HttpClient,
  thing: Followed,
  isFavorite: boolean,
  more: Json = {},
): Promise<Reply> {
  const { type: FavoriteType, id: FavoriteID, sportType: SportType } = thing
  const endpoint = isFavorite ? 'UserFavoriteCreate' : 'UserFavoriteDelete'
  const body = { FavoriteType, FavoriteID, SportType, ...more }
  // Stands in for a lost reply. Its moment is taken before the request goes out.
  const accepted = new Reply({ code: 200 }, nextMoment())
  // The empty `place` makes a lost answer fail as unsure. The callback gives `accepted` only if
  // the server's state is the wanted one.
  const reply = await settle(client.post(endpoint, body, { place: '' }), async () => {
    const [state] = (await askFollowed(client, [FavoriteID], thing)).list(MyIsFavModel) ?? []
    return state && state.isFavorite === isFavorite && accepted
  })
  // A refused change leaves `Relations` as it was.
  if (reply.ok) Provider.of(Relations).change(thing, isFavorite, reply.askedAt)
  return reply
}

/** For a list of what the user follows: its rows need not say so themselves. */
export function learnFollowed(rows: readonly { relations: Thing[] }[] = [], { askedAt }: Reply): void {
  // Being in the list is the proof, so each relation is marked as followed.
  const news = rows.flatMap(({ relations }) => relations).map((one) => ({ ...one, is: true }))
  Provider.of(Relations).learn(news, askedAt)
}
