/*
 * Serves the page of one match: its head, the contents of a tab, the flags of the user, the live
 * text and the challenge series. TABS drives both MatchInfo, which lists the tabs, and
 * MatchDetail, which runs the sections of the one asked for, so a tab hidden for a match cannot be
 * opened either. Those two and MatchUserInfo get their match from unlockedMatch, which checks the
 * competition's password.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { textLiveLines } from '../../games/text_live.ts'
import type { Match } from '../../world/matches.ts'
import { Sport } from '../../world/sports.ts'
import { managesMatch } from '../account/scanned_tokens.ts'
import { sponsorsJson } from '../competitions/home.ts'
import { promotedFeedJson } from '../contents/feeds.ts'
import { ownSupportJson, supportJson } from '../live/support.ts'
import { replaysSection } from '../videos/videos.ts'
import { backgroundSections } from './match_data.ts'
import { matchJson } from './match_json.ts'
import { infoSection, squadSections } from './match_sections.ts'

const FOOTBALL_LINES_PER_PAGE = 20

interface Tab {
  tabType: number
  tabName: string
  shown?: (match: Match) => boolean
  /** What "MatchDetail" answers for it; other tabs have endpoints of their own. */
  sections?: (match: Match, call: Call) => unknown[]
}

const hasTextLive = (match: Match) => match.game.textLiveKind !== undefined

/**
 * The tabs are sent in this order. MatchDetail finds a tab by its tabType, so no two entries may
 * share one.
 */
const TABS: Tab[] = [
  { tabType: 2, tabName: '赛况', sections: dataSections },
  { tabType: 1, tabName: '聊天' },
  { tabType: 10, tabName: '人气榜' },
  { tabType: 5, tabName: '文字直播', shown: hasTextLive },
  { tabType: 3, tabName: '阵容', sections: squadSections },
  { tabType: 4, tabName: '资讯' },
  { tabType: 6, tabName: '信息', sections: (match, call) => [infoSection(match, call)] },
  { tabType: 8, tabName: '回放', sections: replaysSection },
  { tabType: 11, tabName: '商城' },
  { tabType: 9, tabName: '数据', sections: backgroundSections },
]

/**
 * A tab without a test of its own gives undefined here and is kept; a test that answers false
 * still hides it.
 */
const tabsOf = (match: Match) => TABS.filter((tab) => tab.shown?.(match) ?? true)

/** On its poster. */
const mayHavePhoto = (match: Match) => !match.friendly

function dataSections(match: Match, call: Call) {
  const played = match.game.elapsed > 0 ? match.game.sections(call.origin) : []
  // The sports are compared by number, so one numbered above basketball gets the match information
  // added here, and its first tab has content even before the start.
  return match.sportType > Sport.basketball ? [...played, infoSection(match, call)] : played
}

/** The match that the call names, if the caller may see it. */
function unlockedMatch(call: Call): Match {
  const { matches } = call.world
  // The id is tried as a series first, and the last match of that series is taken. Only when there
  // is no such series does it count as the id of a match, together with the sport.
  const id = call.int('MatchID')
  // A live room names a challenge by its series.
  const match = (id && matches.series(id).at(-1)) || matches.require(id, call.int('sportType'))
  call.requirePassword(match.competition.password)
  return match
}

function series(call: Call): Match[] {
  const rounds = call.world.matches.series(call.requireInt('ChallengeMatchID'))
  // An unknown series comes back as an empty list. Refusing it here lets both challenge handlers
  // count on at least one match.
  if (rounds.length === 0) throw new Refusal('擂台赛不存在')
  return rounds
}

export const handlers: Handlers = {
  MatchInfo(call) {
    const match = unlockedMatch(call)
    return {
      ...matchJson(call, match),
      ...supportJson(call, match),
      hasCustomShareImage: mayHavePhoto(match),
      sponsors: match.friendly ? [] : sponsorsJson(call),
      tabs: tabsOf(match).map(({ tabType, tabName }) => ({
        tabId: String(tabType),
        tabType,
        tabName,
        tabMobileType: 0,
      })),
    }
  },

  MatchDetail(call) {
    const match = unlockedMatch(call)
    const tab = tabsOf(match).find(({ tabType }) => tabType === call.requireInt('tabId'))
    if (!tab) throw new Refusal('标签页不存在')
    // A tab with no sections of its own answers an empty list, unlike an unknown tab, which is
    // refused.
    return { modeData: tab.sections?.(match, call) ?? [] }
  },

  MatchUserInfo(call) {
    const match = unlockedMatch(call)
    // Taken from the full record so that the flags agree with those in the lists.
    const { isFavorite, isCompetitionFavorite } = matchJson(call, match)
    return {
      isFavorite,
      isCompetitionFavorite,
      isManager: managesMatch(call, match),
      hasCustomShareImage: mayHavePhoto(match),
      ...ownSupportJson(call, match),
    }
  },

  MatchLivingText(call) {
    const match = call.world.matches.require(call.int('matchId'), call.int('sportType'))
    // The cursor is the sort of the oldest line that the client holds; without one, Infinity lets
    // every line through.
    const before = call.int('sort') ?? Infinity
    const lines = textLiveLines(match.game).filter((line) => line.sort < before)
    // Basketball comes whole: its score trend is drawn from one reply.
    const page = match.sportType === Sport.football ? lines.slice(-FOOTBALL_LINES_PER_PAGE) : lines
    return page.reverse().map((data) => ({ model: 0, action: match.game.textLiveKind, data }))
  },

  MatchDetailCont(call) {
    const match = call.world.matches.require(call.int('MatchID'), call.int('sportType'))
    return promotedFeedJson(call, call.world.contents.about(match))
  },

  MatchCilckCallback(call) {
    call.world.matches.require(call.int('matchID'), call.int('sportType')).hotCount++
  },

  ChallengeMatchList: (call) => ({ matchInfos: series(call).map((match) => matchJson(call, match)) }),
  ChallengeNewestMatch: (call) => ({ matchID: series(call).at(-1)?.id }),
}
