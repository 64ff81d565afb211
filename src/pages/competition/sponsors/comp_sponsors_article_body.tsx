/*
 * Shows a sponsor's article under a bar with its title, drawing the route's items as content
 * blocks and an empty article when there are none.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { CompSponsorsArticlePageRouter } from '@/routes/entity/competition_routers'
import { ApplyInfoDetailView } from '../apply/apply_info_detail_view'
import styles from './sponsors.module.css'

export default function CompSponsorsArticleView({ args }: { args: CompSponsorsArticlePageRouter }) {
  return (
    <>
      <AppNavBar title={args.title} />
      <ApplyInfoDetailView className={styles.article} blocks={args.items ?? []} />
    </>
  )
}
