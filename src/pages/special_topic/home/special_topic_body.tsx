/*
 * Loads one organisation by its id and, once it is there, shows its head with the tab bar over the
 * pages of the tabs. The index of the chosen tab is kept here and goes to both in the same props,
 * so a choice in either moves the other. A failed load shows a view whose tap loads again.
 */
import { useState } from 'react'
import { CusNoNetView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { tryParseInteger } from '@/platform/loose'
import { RequestTool } from '@/request/request_tool'
import { HSpecialTopicHeadView, SpecialTopicPages } from '../topic_tabs_view'
import styles from './special_topic_body.module.css'

const TOPIC = { indexType: 1 }

interface Props {
  /** As the home page's tab names it. */
  organizationID: string | undefined
}

export default function SpecialTopicView({ organizationID }: Props) {
  const [index, setIndex] = useState(0)
  const loader = useLoader<OrganiDetailModel>({
    async request() {
      const id = tryParseInteger(organizationID)
      // No organisation has an id that is no number.
      if (organizationID && id === undefined) return undefined
      // A missing or empty id gets this far too, so the request may go out without one.
      return new RequestTool().organization.getOrganizationIndex(id, TOPIC)
    },
  })
  return (
    <div className={styles.topic}>
      <LoaderView loader={loader} failed={<CusNoNetView onTap={() => void loader.reload()} />}>
        {(organization) => {
          const tabs = { organization, index, onChange: setIndex }
          return (
            <>
              <HSpecialTopicHeadView {...tabs} />
              <SpecialTopicPages {...tabs} />
            </>
          )
        }}
      </LoaderView>
    </div>
  )
}
