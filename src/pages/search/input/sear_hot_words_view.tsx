/*
 * Lays the search suggestions over a page's content. The input state owns the text and the
 * suggestions: a tap on a word searches for it, while the arrow beside it puts the word into the
 * field, which starts a new round of suggestions.
 */
import type { ReactNode } from 'react'
import { Res } from '@/utils/look/res'
import styles from './sear_hot_words.module.css'
import type { SearchInputState } from './search_input_state'

/**
 * Blurs nothing but an input element, so other focused elements keep their focus.
 */
function _closeKeyboard(): void {
  if (document.activeElement instanceof HTMLInputElement) document.activeElement.blur()
}

/** The body of a search page, with the suggestions over its top. A tap on it closes the keyboard. */
export function SearHotWordsView({ input, children }: { input: SearchInputState; children: ReactNode }) {
  // The keyword the suggestions were asked for, not the text typed since. The matching piece stays
  // plain and the rest is bold: for "man", "Manchester" shows "Man" plain and "chester" bold.
  const keyword = input.keyword.toLowerCase()
  return (
    <div className={styles.body}>
      <div className={styles.content} onClickCapture={_closeKeyboard}>
        {children}
      </div>
      {input.suggestions.length > 0 && (
        <ul className={styles.panel} aria-label="搜索建议" onScroll={_closeKeyboard}>
          {input.suggestions.map((suggestion, row) => (
            <li key={row}>
              <button type="button" className={styles.word} onClick={() => input.onTapItem(suggestion)}>
                <img src={Res.searchIco} alt="" />
                <span className="ellipsis">
                  {suggestion.keyWords.map((piece, at) =>
                    piece.toLowerCase() === keyword ? piece : <b key={at}>{piece}</b>,
                  )}
                </span>
              </button>
              <button
                type="button"
                className={styles.enter}
                aria-label="填入搜索框"
                // The user goes on typing.
                onMouseDown={(event) => event.preventDefault()}
                onClick={() => input.onChange(suggestion.word ?? '')}
              >
                <img src={Res.png('search_enter_text_icon')} alt="" />
              </button>
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
