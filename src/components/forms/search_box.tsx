import { useState } from 'react'
import { useNextUser } from '@/utils/account/next_user'
import { SearchField } from './search_field'

interface Props {
  hint: string
  /** Also told of an empty text. */
  onSearch: (keyword: string) => void
  /** Adds a button that empties the box and searches nothing. */
  clears?: boolean
  className?: string
}

/** A search field that keeps its text to itself until it is submitted. */
export function SearchBox({ onSearch, clears = false, ...look }: Props) {
  const [text, setText] = useState('')
  useNextUser(() => onSearch(''))
  return (
    <SearchField {...look} clears={clears} value={text} onChange={setText} onSubmit={() => onSearch(text)} />
  )
}
