/*
 * Frames a directory list with a search field and a filter button in its title bar. The field
 * shows the state's text and reports back to it; touching or scrolling the list hides the
 * keyboard.
 */
import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { SearchField } from '@/components/forms/search_field'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './directory.module.css'
import type { DirectoryState } from './directory_state'

interface Props {
  /**
   * Only the search members are asked for, so states with different props and rows fit.
   */
  state: Pick<DirectoryState, 'text' | 'keyword' | 'type' | 'search' | 'clear'>
  hint: string
  onFilter: () => void
  children: ReactNode
}

/**
 * Clearing stays possible while a keyword is in force, even after the text was emptied by hand.
 * Scrolling is caught in the capture phase because it does not bubble up from an inner scroller.
 */
export function DirectoryPage({ state, hint, onFilter, children }: Props) {
  return (
    <>
      <AppNavBar
        titleView={
          <SearchField
            value={state.text}
            hint={hint}
            clears={state.text !== '' || state.keyword !== undefined}
            onChange={(text) => state.type(text)}
            onSubmit={() => state.search()}
            onClear={() => state.clear()}
          />
        }
        actions={
          <button type="button" className={styles.filter} aria-label="筛选" onClick={onFilter}>
            <img src={Res.iconSearchFilter} alt="" />
          </button>
        }
      />
      <div className={styles.body} onPointerDown={G.hideKeyboard} onScrollCapture={G.hideKeyboard}>
        {children}
      </div>
    </>
  )
}
