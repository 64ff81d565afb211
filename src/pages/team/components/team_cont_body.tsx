/*
 * Feeds a team's news into SubjectFeed. The list's cursor goes to the server as minTime, which is
 * how further posts are asked for, and the team is passed as subject just when args.isManager is
 * set.
 */
import { SportType } from '@/common/sport_type'
import { useContentList } from '@/components/content/content_list'
import { SubjectFeed } from '@/components/content/subject_feed'
import { RequestTool } from '@/request/request_tool'
import { seasonOf, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'

/**
 * Other sports have no entry and give undefined, as does a missing sport, looked up as -1.
 */
const RELATED_TYPES: Partial<Record<number, number>> = { [SportType.football]: 3, [SportType.basketball]: 6 }

/** The posts about a team. Its managers can add to them. */
export default function TeamContView({ args }: { args: TeamDetailsPageRouter }) {
  const { sportType, teamID, teamName = '', teamLogo = '' } = args
  const list = useContentList({
    request: ({ cursor }) =>
      new RequestTool().team.teamDetailNews({ ...seasonOf(args), sportType, teamID, minTime: cursor }),
  })
  const subject = {
    relatedType: RELATED_TYPES[sportType ?? -1],
    relatedTypeID: teamID?.toString() ?? '',
    relatedName: teamName,
    relatedIcon: teamLogo,
  }
  return <SubjectFeed list={list} subject={args.isManager ? subject : undefined} />
}
