/*
 * Shows a fixed voting event under a themed bar whose button opens the share menu. The page takes
 * no props, loads nothing and keeps no state, since its sections are a constant of the module.
 * Each key of that constant becomes a heading and its value the paragraph below.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Icon } from '@/components/pictures/icons'
import { downloadPageUrl } from '@/components/share/share_link'
import { G } from '@/utils/g'
import styles from './vote.module.css'

// Voting has no service yet, so its pages show a sample.
const SECTIONS = {
  活动时间: '2021-04-13至2021-06-30',
  活动规则: '1.每位用户仅可投一票 2.每位用户仅可助力一次 3.用户可报名',
  赛事说明:
    '本次评选面向所有参赛球员，由球迷投票选出心目中的人气之星。活动期间排行榜实时更新，得票最多的三名球员将在闭幕式上获得奖杯和纪念球衣。请文明投票，刷票一经查实即取消成绩。',
}

/**
 * The headings double as React keys, which object keys keep distinct, and the sections appear in
 * the order they are written in.
 */
export default function EventDetailView() {
  const share = () => G.showShareMenu({ text: '了解更多球队信息快来KorvelAPP', url: downloadPageUrl() })
  return (
    <>
      <AppNavBar
        title="2021梦想成真2021梦想成真2021梦想成真2021梦想成真"
        titleColor="#fff"
        bgColor="var(--theme)"
        brightness="dark"
        actions={
          <button type="button" className={styles.more} aria-label="分享" onClick={share}>
            <Icon name="more" />
          </button>
        }
      />
      <div className={styles.sections}>
        {Object.entries(SECTIONS).map(([heading, text]) => (
          <section key={heading}>
            <h2>{heading}</h2>
            <p>{text}</p>
          </section>
        ))}
      </div>
    </>
  )
}
