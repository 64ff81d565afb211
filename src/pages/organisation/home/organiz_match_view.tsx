import { MatchDaysView } from '@/components/match_days/match_days_view'
import { RequestTool } from '@/request/request_tool'

interface Props {
  organizationID: number | undefined
  /** That of the organisation. Without one the matches of all sports are listed. */
  sportType?: number
  startsAtTop?: boolean
}

export function OrganizMatchView({ organizationID, sportType, startsAtTop = true }: Props) {
  return (
    <MatchDaysView
      plain
      startsAtTop={startsAtTop}
      request={({ date, isFuture }) =>
        new RequestTool().organization.organizationMatchList({
          displayDate: date,
          isFuture,
          organizationID,
          sportType,
        })
      }
    />
  )
}
