/**
 * Numbers the sports; football is 0, so a truthiness check misses it.
 */
export const Sport = { football: 0, basketball: 1, badminton: 2, pingpong: 3, volleyball: 4 } as const
