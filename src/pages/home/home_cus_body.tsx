/*
 * Lets the user pick a sport preference from a few choices and save it. The component keeps
 * nothing itself: a tap calls select on HomeCusViewState, whose selectedIndex then decides which
 * button is pressed and which mark it shows. Nothing is stored until the save button calls save.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './home_cus_body.module.css'
import { type HomeCusProps, HomeCusViewState } from './home_cus_state'

export default function HomeCusBody(props: HomeCusProps) {
  const state = useViewState(HomeCusViewState, props)
  // Where there is no way back, the bar gets null as its leading part. Otherwise it gets
  // undefined, which leaves that part to AppNavBar.
  return (
    <div className={styles.page} style={{ backgroundImage: `url(${Res.png('home_customer_bg')})` }}>
      <AppNavBar bgColor="transparent" leading={state.canGoBack ? undefined : null} />
      <main>
        <h1>私人定制</h1>
        <p>获取更多精彩推荐</p>
        <div className={styles.choices}>
          {state.choices.map(({ title, subTitle, iconName = '' }, index) => (
            <button
              key={title}
              type="button"
              aria-pressed={index === state.selectedIndex}
              onClick={() => state.select(index)}
            >
              <img className={styles.icon} src={Res.png(iconName)} alt="" />
              <span>
                <b>{title}</b>
                {subTitle}
              </span>
              <img
                className={styles.mark}
                src={index === state.selectedIndex ? Res.selectCircle : Res.selectCircleGray}
                alt=""
              />
            </button>
          ))}
        </div>
        <Button className={styles.save} onClick={() => state.save()}>
          保存
        </Button>
      </main>
    </div>
  )
}
