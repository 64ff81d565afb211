/*
 * Shows the posts about a match as a feed that loads page by page. The list's cursor goes to the
 * server as minTime, and the match itself becomes the subject handed to the feed.
 */
import { useContentList } from '@/components/content/content_list'
import type { PostSubject } from '@/components/content/publish_menu'
import { SubjectFeed } from '@/components/content/subject_feed'
import type { MatchBase } from '@/models/match/match_base'
import { RequestTool } from '@/request/request_tool'
import type { TabProps } from '@/service/match_details/tabs'

/**
 * The name needs both teams; if either is missing or empty it is left blank rather than showing
 * half a pairing.
 */
export const subjectOf = ({ matchID, sportType, homeTeamName, awayTeamName }: MatchBase): PostSubject => ({
  relatedType: sportType,
  relatedTypeID: String(matchID),
  relatedName: homeTeamName && awayTeamName ? `${homeTeamName} VS ${awayTeamName}` : '',
  relatedIcon: '',
})

export default function MatDetailContBody({ detail }: TabProps) {
  const list = useContentList({
    request: ({ cursor }) =>
      new RequestTool().matchDetails.matchDetailCont({
        matchID: detail.matchID,
        minTime: cursor,
        sportType: detail.sportType,
      }),
  })
  return <SubjectFeed list={list} subject={subjectOf(detail)} />
}
