import type { Handlers } from '../../core/call.ts'
import { GIFTS } from '../../world/gifts.ts'

export const handlers: Handlers = {
  GiftProducts: ({ origin }) =>
    GIFTS.map(({ emoji, ...gift }) => ({
      ...gift,
      giftPhoto: `${origin}/storage/emoji/${encodeURIComponent(emoji)}.png`,
    })),
}
