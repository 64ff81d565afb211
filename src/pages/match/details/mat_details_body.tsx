import { AppNavBar } from '@/components/app_nav_bar'
import type { MatDetailsPageRouter } from '@/routes/entity/match_routers'

export default function MatDetailBody({ args }: { args: MatDetailsPageRouter }) {
  return <AppNavBar title={args.matchInfo?.competitionName} />
}
