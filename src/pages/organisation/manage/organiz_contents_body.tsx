import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import OrganizContentView from '../home/organiz_content_view'
import styles from './organiz_contents.module.css'

export default function ManageOrganizContentsView({ args }: { args: OrganiPageRouter }) {
  return (
    <div className={styles.page}>
      <AppNavBar title="资讯管理" titleColor="#fff" bgColor="transparent" brightness="dark" />
      <OrganizContentView args={args} inManagePage />
    </div>
  )
}
