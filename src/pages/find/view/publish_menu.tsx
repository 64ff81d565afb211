/*
 * Opens a sheet that offers five kinds of post. A tap on one passes its number to publishAbout,
 * together with a callback that closes the sheet; the cross closes it directly.
 */
import { publishAbout } from '@/components/content/publish_menu'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import styles from './publish_menu.module.css'

/**
 * Each row holds title, subtitle, icon, background and publish type, in the order in which
 * PublishMenu takes them apart. Rows appear in array order, whatever their type number. Titles
 * serve as keys and must differ.
 */
const ENTRIES = [
  ['说说', '记录新鲜事，分享这一刻~', 'button_pub_talk_circle', '#F3ECFC', 4],
  ['图集', '分享每个镜头下的瞬间~', 'button_pub_atlas_circle', '#FBEBEB', 3],
  ['话题', '推荐感兴趣的热门话题~', 'button_pub_topic_circle', '#E9EFFB', 5],
  ['文章', '分享精彩内容、精准分析~', 'button_pub_article_circle', '#FBF3E9', 1],
  ['视频', '记录精彩瞬间，晒给懂你的人~', 'button_pub_video', '#E9F9FB', 2],
] as const

/**
 * Returns at once, without waiting for the sheet to close.
 */
export function showPublishMenu(): void {
  void showSheet(<PublishMenu />)
}

function PublishMenu() {
  // Taken inside the sheet's content, so that it closes the sheet's route and not the page
  // beneath.
  const close = useClose()
  return (
    <SheetFrame>
      <div className={styles.menu}>
        <h2>记录今天的运动</h2>
        {ENTRIES.map(([title, subtitle, icon, background, pubType]) => (
          <button
            key={title}
            type="button"
            className={styles.entry}
            style={{ background }}
            onClick={() => publishAbout({}, pubType, () => close())}
          >
            <img src={Res.png(icon)} alt="" />
            <span>
              <b>{title}</b>
              {subtitle}
            </span>
            <Icon name="forward" />
          </button>
        ))}
        <button type="button" className={styles.close} aria-label="关闭" onClick={() => close()}>
          <Icon name="close" />
        </button>
      </div>
    </SheetFrame>
  )
}
