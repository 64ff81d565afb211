// Other viewers, who now and then enter, talk and give for as long as somebody is in a room to see it.
import type { Call, Handlers } from '../../core/call.ts'
import { givingsOf } from '../../world/gifts.ts'
import { Random } from '../../world/random.ts'
import { perWorld } from '../../world/world.ts'
import { announceEntry, chatter, occasionOf, say } from './chat_rooms.ts'

export const crowds = perWorld(() => ({ everyMs: 6000, rooms: new Set<string>() }))

export function gatherCrowd(call: Call, roomId: string): void {
  const { world } = call
  const crowd = crowds(world)
  if (crowd.rooms.has(roomId)) return
  const random = new Random(`crowd ${roomId} ${Date.now()}`)
  const act = (n: number) => {
    const occasion = occasionOf(world, roomId)
    const isWatched = crowd.everyMs > 0 && world.hub.memberCount('ChatRoom', roomId) > 0
    if (!occasion || occasion.match?.game.finished || !isWatched) return void crowd.rooms.delete(roomId)
    if (n % 4 === 2) announceEntry(call, roomId, world.users.crowd[random.int(0, 7)])
    else {
      const said = chatter(world, occasion, random, n)
      if (said.giving)
        givingsOf(world).push({
          ...said.giving,
          user: said.user,
          time: Date.now(),
          placeId: roomId,
          match: occasion.match,
        })
      say(call, roomId, said)
    }
    wait(n + 1)
  }
  const wait = (n: number) => setTimeout(() => act(n), crowd.everyMs * (0.5 + random.next())).unref()
  crowd.rooms.add(roomId)
  wait(random.int(0, 50))
}

export const controls: Handlers = {
  /** About how often the crowd of a room does something; with 0 there is none. */
  chatCrowd(call) {
    crowds(call.world).everyMs = call.requireInt('everyMs')
    return true
  },
}
