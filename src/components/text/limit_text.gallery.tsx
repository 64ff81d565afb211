/*
 * Shows `CusLimitDisplayTextView` at two lines with texts from none at all to 80 copies of the
 * introduction. Toasts report the number of lines gained or lost on each toggle.
 */
import { Icon } from '@/components/pictures/icons'
import { Block, Sample } from '@/gallery/sample'
import { G } from '@/utils/g'
import { CusLimitDisplayTextView } from './cus_limit_display_text_view'

const INTRO =
  '江湾业余足球联合会成立于2016年，每年组织春秋两季联赛，现有注册球队48支、球员1200余人，欢迎热爱足球的朋友加入。'
const report = {
  onExpand: (lines: number) => G.toast(`多了${lines}行`),
  onShrink: (lines: number) => G.toast(`少了${lines}行`),
}
const icons = { shrinkIcon: <Icon name="down" />, expandIcon: <Icon name="up" />, tapTextToToggle: true }

export default function LimitTextGallery() {
  // Each entry holds only what differs from the shared props. `empty` passes no text, and `icons`
  // adds a long unbroken word and lets a tap on the text toggle it.
  return Object.entries({
    fits: { text: '暂无简介' },
    'exactly fits': { text: '第一行\n第二行' },
    long: { text: INTRO.repeat(2) },
    icons: { text: `${'Supercalifragilistic'.repeat(4)} ${INTRO}`, ...icons },
    endless: { text: INTRO.repeat(80) },
    empty: {},
  }).map(([title, props]) => (
    <Sample key={title} title={title}>
      <Block>
        <CusLimitDisplayTextView maxLines={2} {...report} {...props} />
      </Block>
    </Sample>
  ))
}
