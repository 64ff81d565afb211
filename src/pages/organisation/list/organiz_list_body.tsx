/*
 * Shows the paged list of organisations of one kind, with a search field in the bar and a way to
 * apply for registration. What is typed and what is searched for are kept apart, and only the
 * second drives the list. Associations get a plain title instead of the field, and their apply
 * button stands in a footer rather than in a strip above the list.
 */
import { useState } from 'react'
import { ExtensionOrganiType, OrganiType } from '@/common/organization_enums'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { SearchField } from '@/components/forms/search_field'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { BaseContentItemView } from '@/components/organisation/base_content_item_view'
import { openPartner } from '@/components/organisation/open_partner'
import { getFirstTitleByType, getSecondTitleByType } from '@/components/organisation/organisation_lines'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { cx } from '@/platform/class_names'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { isBlank } from '@/utils/text/string_tool'
import { OrganizEnterView } from '../organiz_enter_view'
import styles from './organiz_list.module.css'

/** The organisations of one kind. Only the official associations can't be searched. */
export default function OrganizListView({ args: kind }: { args: OrganiType }) {
  const kindName = ExtensionOrganiType.name(kind)
  const isAssociations = kind === OrganiType.Association
  // What stands in the field. Typing changes only this, so no request goes out per key press.
  const [text, setText] = useState('')
  // What the list was last asked for. It is part of the list's query, so a new value makes the
  // list load for that name.
  const [keyword, setKeyword] = useState('')
  const list = usePagedList<OrganiDetailModel>({
    request: ({ page }) =>
      new RequestTool().organization.getOrganizationList({ name: keyword, organizationType: kind, page }),
    keyOf: ({ organizationID }) => organizationID,
    query: [keyword],
    shows: 'organization',
  })

  // A blank text leaves the current results alone: it only warns and empties the field. A new text
  // becomes the keyword. Searching for the same text again has to reload by hand, since setting an
  // equal state would change nothing in the query.
  const search = () => {
    if (!isBlank(text)) return text === keyword ? void list.reload() : setKeyword(text)
    G.toast('搜索内容不能为空')
    setText('')
  }
  // Both are emptied, which brings back the unfiltered list. The field offers clearing while
  // either one is filled, so an earlier search can still be undone after its text was deleted by
  // hand.
  const clear = () => {
    setText('')
    setKeyword('')
  }
  const apply = () => {
    if (G.requireSignIn()) void OrganizEnterView.startMyselfCallback({ organizationType: kind })
  }
  // The offer to apply appears only with a ready list, not while it loads or after it failed.
  const isReady = list.phase === 'ready'
  return (
    <>
      {isAssociations ? (
        <AppNavBar title={kindName} titleWeight={700} />
      ) : (
        <AppNavBar
          titleView={
            <SearchField
              value={text}
              hint={`请输入${kindName}名称`}
              clears={text !== '' || keyword !== ''}
              onChange={setText}
              onSubmit={search}
              onClear={clear}
            />
          }
        />
      )}
      <div className={styles.page} onPointerDown={G.hideKeyboard}>
        {isReady && !isAssociations && (
          <div className={styles.tips}>
            <span className="ellipsis">{kindName}入驻平台</span>
            <Button look="plain" onClick={apply}>
              申请入驻
            </Button>
          </div>
        )}
        <PagedListView
          className={cx(isReady && styles.list)}
          list={list}
          renderItem={(one) => (
            <BaseContentItemView
              title={one.name}
              logo={one.logo}
              first={getFirstTitleByType(kind, one)}
              second={getSecondTitleByType(kind, one)}
              onTap={() => openPartner(one)}
            />
          )}
        />
        {isReady && isAssociations && (
          <footer className={styles.apply}>
            <Button wide size="large" onClick={apply}>
              申请入驻
            </Button>
          </footer>
        )}
      </div>
    </>
  )
}
