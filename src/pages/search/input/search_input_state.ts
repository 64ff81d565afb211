import type { SearchHotWordsViewModel } from '@/models/content/search_hot_words_view_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { isBlank } from '@/utils/text/string_tool'

const PAUSE_MS = 500

interface Props {
  text?: string
  /** Never told of a blank text. A suggestion brings its type. */
  onSearch(text: string, hotWordSearchType?: number): void
}

/** Cuts the word before and after each occurrence of the keyword, whatever its letter case. */
export function splitByKeyword(word: string, keyword: string): string[] {
  const literal = keyword.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
  return word.split(new RegExp(`(${literal})`, 'i')).filter(Boolean)
}

/** The text of a search field and the suggestions for it. */
export class SearchInputState extends ViewState<Props> {
  text = this.props.text ?? ''
  suggestions: SearchHotWordsViewModel[] = []
  /** What the suggestions were asked for. */
  keyword = ''
  private _cancelPause?: () => void

  onChange(text: string): void {
    this.text = text
    this._cancelPause?.()
    if (!text) this.resetData()
    else this._cancelPause = this.after(PAUSE_MS, () => void this.loadData(text))
    this.setState()
  }

  submit(text = this.text, hotWordSearchType?: number): void {
    if (isBlank(text)) this.text = ''
    this.resetData()
    if (isBlank(text)) G.toast('搜索内容不能为空')
    else this.props.onSearch(text, hotWordSearchType)
  }

  onTapItem({ word = '', searchType }: SearchHotWordsViewModel): void {
    this.text = word
    this.submit(word, searchType)
  }

  /** Hides the suggestions, also those that are still on their way. */
  resetData(): void {
    this._cancelPause?.()
    void this.latest(Promise.resolve())
    this.suggestions = []
    this.setState()
  }

  async loadData(keyword: string): Promise<void> {
    const found = await this.latest(new RequestTool().search.getQueryHotWord(keyword).catch(() => undefined))
    if (!found) return
    for (const one of found) one.keyWords = splitByKeyword(one.word ?? '', keyword)
    this.suggestions = found.filter(({ word }) => word)
    this.keyword = keyword
    this.setState()
  }
}
