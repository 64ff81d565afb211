/*
 * Explains the restrictions of teenager mode and leads to the PIN page with one button. A single
 * flag picks the heading and the button's text, and is passed on as the PIN page's choice between
 * setting a new PIN and asking for the present one.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { Res } from '@/utils/look/res'
import styles from './teenager_mode.module.css'
import { TeenagerModePW } from './teenager_mode_view'

/**
 * The icon completes an image name, so "time" loads teenager_mode_time. It is also the React key
 * and must stay unique.
 */
const RULES = [
  {
    icon: 'time',
    title: '使用时间限制',
    content: '每日晚上10至早上6点或每日使用时长超过40分钟，需要监护人密码才可以继续使用',
  },
  {
    icon: 'watch',
    title: '观看内容限制',
    content: '青少年模式下，可观看的内容为我们精心挑选的一批适合青少年用户观看的内容',
  },
  {
    icon: 'setting',
    title: '使用功能限制',
    content: '青少年模式下，无法进行充值打赏，购买装备、弹幕评论等操作',
  },
  {
    icon: 'password',
    title: '密码',
    content: '启动青少年模式，需要先设置独立密码，用于青少年模式的开启和解除',
  },
]

/**
 * True means the mode is off and can be turned on. Without an argument the page takes the mode to
 * be on.
 */
export default function TeenagerModeBody({ args: offersTurningOn = false }: { args?: boolean }) {
  return (
    <>
      <AppNavBar title="青少年模式" />
      <div className={styles.mode}>
        <img src={Res.png('teenager_mode_top')} alt="" />
        <h2>{offersTurningOn ? '青少年模式未开启' : '青少年模式已开启'}</h2>
        {RULES.map(({ icon, title, content }) => (
          <section key={icon}>
            <h3>
              <img src={Res.png(`teenager_mode_${icon}`)} alt="" />
              {title}
            </h3>
            <p>{content}</p>
          </section>
        ))}
        <Button size="large" wide onClick={() => TeenagerModePW.push(offersTurningOn)}>
          {offersTurningOn ? '开启青少年模式' : '关闭青少年模式'}
        </Button>
      </div>
    </>
  )
}
