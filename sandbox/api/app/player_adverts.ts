/*
 * Offers the adverts that go with a match, both in the video player and on the match page. SAMPLES
 * is turned once into ADVERTS, where each gets its id, and playerAdverts filters that list by the
 * control's settings and the competition before shaping it for the client. The settings are held
 * per world, and each call of the control replaces both of them.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { videoUrl } from '../../media/samples.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webAppUrl } from '../../web/origins.ts'
import { nthId } from '../../world/ids.ts'
import { perWorld } from '../../world/world.ts'

/**
 * Sent to clients as advertisingType. Left and right also get their own picture shape and timing.
 */
const Kind = { begin: 3, pause: 4, end: 9, left: 14, right: 15, fullScreen: 16, header: 18, banner: 24 }
/** The ids before it belong to the adverts of other places. */
const FIRST_ID = 50

interface Sample {
  kind: number
  /** The headline, a blank and the line below it. */
  text: string
  /**
   * Sent as showWeight, or 5 if absent.
   */
  weight?: number
  /**
   * The shelf passed to videoUrl. An advert without it is a picture.
   */
  video?: 'video' | 'archived'
  /**
   * Sent as JSON text in advertisingContent, or {} if absent. A NoAd key, whatever its value,
   * leaves the advert without a jump link.
   */
  content?: object
  /** It lies on the match page itself, and only on those of the sponsored competition. */
  page?: 'poster' | 'headerAdvert' | 'banner'
}

/**
 * The keys are the names that the control accepts. Ids follow the order of the entries, so a new
 * one belongs at the end if the existing ids are to stay the same.
 */
const SAMPLES: Record<string, Sample> = {
  begin: { kind: Kind.begin, text: '办赛就用Korvel 赛程、比分、直播一站搞定' },
  beginVideo: { kind: Kind.begin, text: '城市联赛宣传片', video: 'video' },
  beginBroken: { kind: Kind.begin, text: '已下架的宣传片', video: 'archived', weight: 1 },
  pause: { kind: Kind.pause, text: '中场休息一下 新赛季球队招募中' },
  pauseVideo: { kind: Kind.pause, text: '青训营宣传片', video: 'video' },
  pauseNotice: { kind: Kind.pause, text: '文明观赛 尊重对手，尊重裁判', content: { NoAd: true }, weight: 2 },
  end: { kind: Kind.end, text: '下一场你来踢 约上队友，周末开赛' },
  left: { kind: Kind.left, text: '球队招募 等你加入', content: { firstTime: 3, intervalTime: 45 } },
  right: { kind: Kind.right, text: '我要办赛 一站搞定', content: { firstTime: 5, intervalTime: 60 } },
  fullScreen: { kind: Kind.fullScreen, text: '西湖足球公开赛 湖畔体育邀你一起看球', page: 'poster' },
  header: { kind: Kind.header, text: '湖畔体育', page: 'headerAdvert' },
  banner: { kind: Kind.banner, text: '湖畔体育 公开赛指定装备', page: 'banner', content: { TotalTime: 30 } },
}

/**
 * Sample n gets number 50 + n in the advert series, so begin has 50 and pause, the fourth, has 53.
 */
const ADVERTS = Object.entries(SAMPLES).map(([name, sample], n) => ({
  ...sample,
  name,
  id: String(nthId('advert', FIRST_ID + n)),
}))

/**
 * An absent list and an empty one differ: an empty `only` offers nothing at all.
 */
const offer = perWorld((): { only?: unknown[]; lasting?: unknown[] } => ({}))

export const isPlayerAdvert = (id: string) => ADVERTS.some((advert) => advert.id === id)

/**
 * Needs no competition in the call: without a compid, the adverts of the match page drop out and
 * those of the player remain.
 */
export function playerAdverts(call: Call) {
  const { world, origin } = call
  const sponsored = world.competitions.seeded.friendlies.id
  const offered = ADVERTS.filter(
    ({ name, page }) =>
      (offer(world).only?.includes(name) ?? true) && (!page || call.int('compid') === sponsored),
  )
  return offered.map(({ id, name, kind, text, weight = 5, video, content = {}, page }) => {
    const isSide = kind === Kind.left || kind === Kind.right
    // Seconds. A name in lasting wins over the kind, and mustSeeTime follows from the result: an
    // ordinary advert must be seen for 3 of its 6 seconds, a lasting one for 300 of 600. Sides
    // stay at 3 and page adverts at 1 in either case.
    const totalTime = offer(world).lasting?.includes(name) ? 600 : isSide ? 8 : 6
    return {
      id,
      advertisingName: text.split(' ')[0],
      advertisingType: kind,
      urlResourceType: video ? 2 : 1,
      imgURL: video
        ? videoUrl(origin, 'advert', { shelf: video })
        : pictureUrl(origin, page ?? (isSide ? 'sideAdvert' : 'playerAdvert'), text),
      ...(page && { competitionID: sponsored }),
      ...(page === 'banner' && { width: 345, height: 80 }),
      jumpLink: 'NoAd' in content ? '' : webAppUrl(origin, '/pagesIndex/newIndex/newInfo'),
      loadAdvertising: { totalTime, mustSeeTime: page ? 1 : isSide ? 3 : totalTime / 2 },
      showWeight: weight,
      isSys: true,
      advertisingContent: JSON.stringify(content),
    }
  })
}

export const controls: Handlers = {
  /** `only` lists names of `SAMPLES`; without it all are on offer. Those in `lasting` run for ten minutes. */
  playerAdverts({ world, body: { only, lasting } }) {
    // Anything that isn't an array clears the setting, so a call with an empty body restores the
    // defaults.
    offer(world).only = Array.isArray(only) ? only : undefined
    offer(world).lasting = Array.isArray(lasting) ? lasting : undefined
  },
}
