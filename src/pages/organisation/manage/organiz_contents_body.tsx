/*
 * Shows the organisation's content list on a titled page, passing the route arguments on and
 * setting inManagePage.
 */
import { BandPage } from '@/components/bars/band_page'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import OrganizContentView from '../home/organiz_content_view'

export default function ManageOrganizContentsView({ args }: { args: OrganiPageRouter }) {
  return (
    <BandPage title="资讯管理">
      <OrganizContentView args={args} inManagePage />
    </BandPage>
  )
}
