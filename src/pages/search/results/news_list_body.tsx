/*
 * Builds a content list from the options it is given and shows it without saving history, with the
 * caller's view for an empty result.
 */
import type { ReactNode } from 'react'
import { type ContentListOptions, useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'

interface Props {
  options: ContentListOptions
  empty: ReactNode
}

export default function NewsListBody({ options, empty }: Props) {
  const list = useContentList(options)
  return <ContentListView list={list} rows={{ savesHistory: false, shortVideoTypes: [] }} empty={empty} />
}
