/*
 * Lists the popular organisations under a plain title bar; its request passes on the page number
 * and no city or keyword.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { RequestTool } from '@/request/request_tool'
import { CooperAgencyContentView } from './agency_list'

export default function HotOrganiListView() {
  return (
    <>
      <AppNavBar title="热门机构" />
      <CooperAgencyContentView
        request={(page) => new RequestTool().organization.getHotOrganizationList({ page })}
      />
    </>
  )
}
