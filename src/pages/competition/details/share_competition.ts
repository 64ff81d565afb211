/*
 * Opens the share menu for a competition with a title, a text and a link made from its detail. The
 * state of the competition chooses the title's ending and the text, and the sport chooses which
 * rankings the text promises. The tab's id goes into the link as the server wrote it.
 */
import { CompStateType } from '@/common/competition_enums'
import { SportType } from '@/common/sport_type'
import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { RequestConstUrl } from '@/request/request_const_url'
import { G } from '@/utils/g'

const SHARE_EVENT = 68
const COMPETITION_SHARE = 7

const TITLE_ENDINGS: Partial<Record<number, string>> = {
  [CompStateType.applying]: '正在火热报名中！',
  [CompStateType.playing]: '正在进行中！',
  [CompStateType.finished]: '精彩回顾！',
}

function _getShareContent({ competitionName, state, sportType, teamCount, matchCount }: CompDetailsModel) {
  // Any sport but football gets the basketball wording.
  const offers = `赛程、积分榜、${sportType === SportType.football ? '红黄牌、射手榜' : '得分王、助攻王、篮板王'}`
  // An unknown count reads as "many": 16 teams without a match count give "16支球队，多场比赛".
  const size = `${teamCount ?? '多'}支球队，${matchCount ?? '多'}场比赛`
  switch (state) {
    case CompStateType.applying:
      return `赛事正在报名中，快来KorvelAPP报名参赛吧！赛事${offers}即将在此全网首发！`
    case CompStateType.playing:
      return `${size}的精彩角逐，${offers}尽在Korvel！`
    case CompStateType.finished:
      return `${size}的精彩回顾，${offers}尽在Korvel！`
    // Other states, and a missing one, have just the name, or a general invitation when there is
    // no name.
    default:
      return competitionName ?? '了解更多赛事信息快来KorvelAPP'
  }
}

/** The link leads to the tab that is shown. */
export function shareCompetition(detail: CompDetailsModel, tabID = '0'): void {
  const { competitionID, sportType, competitionName = '赛事', state = 0 } = detail
  // A page without tabs passes undefined, which the default turns into '0', the id of
  // CompTab.home.
  const query = `competitionid=${competitionID}&sportType=${sportType}&navlocked=false&Firstlevel=${tabID}`
  G.showShareMenu({
    title: competitionName + (TITLE_ENDINGS[state] ?? ''),
    text: _getShareContent(detail),
    url: `${RequestConstUrl.getCompetitionShareUrl()}?${query}`,
    imageUrl: detail.competitionLogo ?? '',
    shareSource: ShareSourceEnum.CompetitionDetail,
    shareSourceDetails: detail,
    menuDisplayStatus: ShareMenuDisplayStatus.of({ showSummaryPoster: sportType === SportType.football }),
    userShareEvent: new UserShareEventModel(SHARE_EVENT, COMPETITION_SHARE, { paramID: competitionID }),
  })
}
