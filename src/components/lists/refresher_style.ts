import type { FooterStatus } from './refresh_controller'

export interface FooterStyle {
  shown: 'always' | 'whileLoading' | 'never'
  /** `armed`: pulled far enough to load on release. */
  texts: Partial<Record<FooterStatus | 'armed', string>>
  plain?: boolean
}

const texts = {
  idle: '上拉加载',
  armed: '松手开始加载数据',
  loading: '正在加载...',
  noMore: '没有更多数据了',
  failed: '加载失败',
}

/** The footers that a list can choose from. All lists share one header, `LrHeader`. */
export const RefresherStyle = {
  classicFooter: { shown: 'always', texts },
  classicFooterStyle: { shown: 'whileLoading', texts },
  classicFooterStyle2: { shown: 'never', texts },
  dayFooter: { shown: 'always', texts: { noMore: texts.noMore } },
  /** For a day of which nothing is on or still to come. */
  customFooter: { shown: 'always', texts: { noMore: '今日精彩赛程已结束' } },
  footer: {
    shown: 'always',
    plain: true,
    texts: { noMore: '--- 到底了 ---', failed: '--- 加载失败，请重试 ---' },
  },
} satisfies Record<string, FooterStyle>
