/*
 * Builds made-up posts for the galleries: an ordinary one, one with overlong texts and counts, and
 * one already read. All of them start from `sampleContent`, whose image addresses point at the
 * page's own origin.
 */
import { DisDataModel } from '@/models/content/dis_data_model'
import type { Json } from '@/platform/model'

/**
 * Nine scenes, so `pictures` never gives more than nine, whatever the count.
 */
const SCENES = '入场 开球 争顶 扑救 任意球 绝杀 庆祝 谢场 合影'.split(' ')

export const cover = (name: string) => `${location.origin}/storage/cover/${name}.svg`
export const gone = () => `${location.origin}/storage/gone.png`
export const media = (...urls: string[]) => urls.map((url) => ({ littleImg: url, bigImg: url }))
export const pictures = (count: number) => media(...SCENES.slice(0, count).map(cover))

/** A record for the galleries, with these fields changed. */
export function sampleContent(changes: Json = {}): DisDataModel {
  // The changes replace whole fields. A new `user`, as in `longContent`, loses the photo and level
  // given here.
  return DisDataModel.fromJson({
    contentId: '1',
    title: '补时绝杀，这个周末值了[点赞]',
    iconUrl: cover('绝杀'),
    pubTime: '2025-05-18 21:30:00',
    user: {
      id: '1003',
      nickName: '老周说球',
      photo: `${location.origin}/storage/avatar/老周.svg`,
      lvLabel: 'Lv.21',
    },
    relatedType: 0,
    relatedData: { homeTeamName: '江湾联', homeScore: '2', awayTeamName: '青禾', awayScore: '1' },
    commentCount: 24,
    likeCount: 5,
    ...changes,
  })
}

export const longContent = () =>
  sampleContent({
    title: '#城市联赛# 半程盘点[666]三支球队只差两分，争冠悬念留到最后，保级区同样一片混战，每一场都不能错过',
    user: { id: '1006', nickName: '一个名字特别特别长的替补门将1234567890', vipId: '10001' },
    relatedType: 2,
    relatedData: { competitionName: '第十二届滨江区企事业单位职工八人制足球超级联赛' },
    commentCount: 123456,
    likeCount: 9876543,
    isLike: 1,
    mediaList: pictures(3),
  })

/**
 * The flag is set on the finished record, just as a list sets it from the watch history.
 */
export const viewedContent = (changes: Json) => Object.assign(sampleContent(changes), { isViewed: true })
