/*
 * Shows the top picture and a row of buttons built from one table of label, icon name and action.
 * Two actions open an intro page in the web view, two are guarded by a login check, and the rest
 * hand a kind number to the publish menu. The component keeps no state, and whatever an action
 * returns is dropped.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { publishAbout } from '@/components/content/publish_menu'
import { MyCompView } from '@/pages/my_competition/my_comp_view'
import { MyTeamView } from '@/pages/team/my_team_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { WebviewUtil } from '@/utils/web/webview_util'
import styles from './release_body.module.css'

const _showIntro = (page: string, title: string) =>
  CusWebView.launch(
    WebviewPageRouter.of({ title, url: WebviewUtil.getUrl(`tovaweb/index.html#/pages/IntroPage/${page}`) }),
  )

/**
 * Runs `open` only when allowed. Otherwise the login page is pushed, and the action isn't resumed
 * afterwards, so the user has to tap again.
 */
const _orLogin = (isAllowed: boolean, open: () => unknown) => (isAllowed ? open() : G.pushNamed('/login'))

/**
 * The labels double as React keys and must differ. The login checks sit inside the functions, so
 * they read the user at the time of the tap and not when the module loads.
 */
const BUTTONS: [label: string, icon: string, open: () => unknown][] = [
  ['开播', 'button_start_live', () => _showIntro('IntroPage', 'Korvel赛事助手')],
  ['计分板', 'button_score_board', () => _showIntro('IntroPage2', '计分板')],
  [
    '赛事入驻',
    'button_match_settled',
    () => _orLogin(Boolean(CacheUserTool.user?.accessToken), MyCompView.startMyselfCallback),
  ],
  ['球队入驻', 'team_ruzhu', () => _orLogin(Boolean(CacheUserTool.user), MyTeamView.startMyselfCallback)],
  ['发视频', 'button_pub_video', () => publishAbout({}, 2)],
  ['说说', 'button_pub_talk_circle', () => publishAbout({}, 4)],
  ['图集', 'button_pub_atlas_circle', () => publishAbout({}, 3)],
  ['话题', 'button_pub_topic_circle', () => publishAbout({}, 5)],
  ['文章', 'button_pub_article_circle', () => publishAbout({}, 1)],
]

export default function ReleaseBody() {
  return (
    <>
      <img className={styles.top} src={Res.png('publish_top_bg')} alt="" />
      <div className={styles.buttons}>
        {BUTTONS.map(([label, icon, open]) => (
          <CusIconBtn
            key={label}
            icon={Res.png(icon)}
            iconSize={104}
            interval={20}
            arrange="vertical"
            text={label}
            onTap={() => void open()}
          />
        ))}
      </div>
    </>
  )
}
