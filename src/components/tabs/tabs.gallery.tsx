/*
 * Shows the tab bar in each of its looks, above pages that can be swiped. Bar and pages share one
 * index: a tap and a swipe both end in `setIndex`, and the other part follows.
 */
import { type ComponentProps, useState } from 'react'
import { Sample } from '@/gallery/sample'
import { CusTabBarV } from './cus_tab_bar_v'
import { TabBar } from './tab_bar'

function Tabs(props: Pick<ComponentProps<typeof TabBar>, 'look' | 'scrollable'> & { tabs: string[] }) {
  // Starting on the second tab shows the mark and the pages away from their resting place at 0, so
  // a sample needs at least two tabs.
  const [index, setIndex] = useState(1)
  return (
    <>
      <TabBar {...props} index={index} onChange={setIndex} />
      <CusTabBarV index={index} onChange={setIndex}>
        {props.tabs.map((tab) => (
          <p key={tab} style={{ padding: 32, textAlign: 'center' }}>
            {tab}
          </p>
        ))}
      </CusTabBarV>
    </>
  )
}

/**
 * `scrollable` is passed for the line look alone, as `TabBar` turns it on for `rank` by itself.
 * The home look is white and needs the dark box behind it.
 */
export default function TabsGallery() {
  return (
    <>
      <Sample title="line, scrollable">
        <Tabs
          scrollable
          tabs={['聊天', '赛况', '阵容', '技术统计', '文字直播', '集锦回放', '相册', '积分榜']}
        />
      </Sample>
      <Sample title="stroke">
        <Tabs look="stroke" tabs={['关注', '推荐', '足球', '篮球']} />
      </Sample>
      <Sample title="header">
        <Tabs look="header" tabs={['主页', '动态', '视频', '档案']} />
      </Sample>
      <Sample title="rank">
        <Tabs look="rank" tabs={['进球', '助攻', '黄牌', '黄牌', '红牌', '点球', '乌龙球']} />
      </Sample>
      <Sample title="home">
        <div style={{ padding: '12px 16px 0', background: '#1c3a94', color: '#fff' }}>
          <Tabs look="home" tabs={['关注', '推荐', '同城', '足球', '篮球']} />
        </div>
      </Sample>
      <Sample title="pill">
        <Tabs look="pill" tabs={['滨江老男孩足球俱乐部青年预备队', '城北联']} />
      </Sample>
    </>
  )
}
