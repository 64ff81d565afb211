/*
 * Feeds the posts about one organisation into the shared feed, reading them on by cursor, and
 * describes the organisation as the subject to which they relate.
 */
import { useContentList } from '@/components/content/content_list'
import { SubjectFeed } from '@/components/content/subject_feed'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'

const RELATED_TYPE = 10

interface Props {
  args: OrganiPageRouter
  inManagePage?: boolean
}

/** The posts about an organisation, to which every user can add. */
export default function OrganizContentView({ args, inManagePage }: Props) {
  const { organizationID, name, logo } = args
  const list = useContentList({
    request: ({ cursor }) => new RequestTool().organization.organizationContentList(cursor, organizationID),
    keepsRows: true,
  })
  // The id is passed on as a string. Optional chaining makes an id of 0 into "0"; only a missing
  // one gives the empty string.
  const subject = {
    relatedType: RELATED_TYPE,
    relatedTypeID: organizationID?.toString() ?? '',
    relatedName: name,
    relatedIcon: logo,
  }
  return <SubjectFeed list={list} subject={subject} isOnColor={inManagePage} />
}
