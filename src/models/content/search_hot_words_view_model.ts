import { type Fields, int, local, Model, text } from '@/platform/model'

/** A search suggestion. */
export class SearchHotWordsViewModel extends Model {
  word?: string
  /** Its result tab: 1 competitions, 2 matches, 3 anchors, 4 teams, 5 players, 6 activities, 7 news. */
  searchType?: number
  /** The pieces of `word` around the typed keyword. */
  keyWords: string[] = []

  static fields: Fields<SearchHotWordsViewModel> = {
    word: text,
    searchType: int,
    keyWords: local,
  }
}
