import { useStatusBar } from '@/components/bars/use_status_bar'
import { useClose } from '@/platform/route_context'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { StartCareerView } from '../start_career_view'

/** Closes with the reply's code, or with 0 when the user gives no name. */
export default function StartPlayerCareer({ args }: { args: TeamDetailsPageRouter }) {
  useStatusBar('light')
  const close = useClose()
  const start = async () => close(await new RequestTool().user.createPlayerLife(args.sportType))
  return <StartCareerView sportType={args.sportType} onTap={start} />
}
