import { Struct } from '@/platform/model'

/** What a page and its player view share. */
export class UIState extends Struct {
  currentPosition = 0
}
