/*
 * Shows a competition's news as a feed tied to the competition as its subject. useContentList asks
 * for the pages, passing the cursor on as minTime, and SubjectFeed draws them.
 */
import { SportType } from '@/common/sport_type'
import { useContentList } from '@/components/content/content_list'
import { SubjectFeed } from '@/components/content/subject_feed'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { RequestTool } from '@/request/request_tool'

const RELATED_TYPES: Partial<Record<number, number>> = { [SportType.football]: 2, [SportType.basketball]: 5 }

export default function CompContView({ detail }: { detail: CompDetailsModel }) {
  const { competitionID, sportType } = detail
  const list = useContentList({
    async request({ cursor }) {
      const page = await new RequestTool().competition.competitionNews({
        competitionID,
        minTime: cursor,
        sportType,
      })
      // A first page without a list is reported as undefined; a later one is passed on even
      // without a list.
      return cursor || page.list ? page : undefined
    },
  })
  // A missing or unlisted sport leaves relatedType undefined.
  const subject = {
    relatedType: RELATED_TYPES[sportType ?? -1],
    relatedTypeID: competitionID?.toString() ?? '',
    relatedName: detail.competitionName ?? '',
    relatedIcon: detail.competitionLogo,
  }
  return <SubjectFeed list={list} subject={subject} />
}
