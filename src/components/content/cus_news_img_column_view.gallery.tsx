/*
 * Shows the picture card in two groups, live rooms and matches, with ordinary, overlong and
 * missing values. Each sample spreads a base card and changes what it is about.
 */
import type { ComponentProps } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { Sample } from '@/gallery/sample'
import { G } from '@/utils/g'
import { cover, gone } from './content_samples'
import { CusNewsImgColumnView, NewsImgOverlay } from './cus_news_img_column_view'

/**
 * Partial, because the grid below fills in the required `titleMaxLines`.
 */
type Card = Partial<ComponentProps<typeof CusNewsImgColumnView>>

const LONG = '第十二届滨江区企事业单位职工八人制足球超级联赛决赛'

export default function NewsImgGallery() {
  const room: Card = {
    srcName: '老周说球',
    iconUrl: cover('城市联赛'),
    title: '今晚七点，榜首大战',
    popularity: 9999,
    imageType: ImgCacheType.hotLive,
  }
  // Keeps the room's `title`, which isn't drawn: `titleH` puts the scores in its place.
  const match: Card = {
    ...room,
    srcName: '下半场',
    authorColor: '#FFFC00',
    titleH: '江湾联',
    titleA: '青禾',
    width: 338,
    height: 348,
    imageHeight: 228,
    imageType: ImgCacheType.hotMatchLive,
  }
  // The matches cover a home lead, an away lead and a draw. The last one has no scores, so it
  // shows 0 to 0, and its undefined `iconUrl` overrides the room's cover.
  const samples: Record<string, Card[]> = {
    rooms: [
      room,
      {
        ...room,
        type: NewsImgOverlay.pictureSet,
        srcName: LONG,
        title: LONG,
        titleMaxLines: 2,
        popularity: 123456789,
      },
      { ...room, type: NewsImgOverlay.none, iconUrl: gone(), title: LONG, boxShadow: '0 2px 6px #0003' },
      { type: NewsImgOverlay.none },
    ],
    matches: [
      { ...match, scoreH: 3, scoreA: 1, popularity: 12345 },
      { ...match, scoreH: 98, scoreA: 102, titleH: LONG, titleA: LONG },
      { ...match, scoreH: 2, scoreA: 2 },
      { ...match, titleA: undefined, iconUrl: undefined },
    ],
  }
  // The card is spread last, so its own `titleMaxLines` of 2 wins over the default of 1.
  return Object.entries(samples).map(([title, cards]) => (
    <Sample key={title} title={title}>
      <div style={{ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: 10, padding: '0 12px' }}>
        {cards.map((card, index) => (
          <CusNewsImgColumnView key={index} titleMaxLines={1} onTap={() => G.toast('tapped')} {...card} />
        ))}
      </div>
    </Sample>
  ))
}
