import { count, custom, text } from '@/platform/model'

/** A text that is '' where the server sent none. */
export const blankText = text.or('')

/** A user without a level is at the first. */
export const userLevel = custom((value, json) => count.read(value ?? 1, json))
