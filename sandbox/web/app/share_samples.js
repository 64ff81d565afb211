/*
 * Builds buttons that send the app sample data for its share posters and invitations. The match
 * and the competition are loaded first, since their names, logo and dates fill the samples. Each
 * button then posts one message, whose numeric type comes from the button's place in its list.
 */
import { api, button, post } from './kit.js'

/** What the app draws as a poster with a code: by the channel `getQrCode`, and as invitations. */
export async function shareSamples({ matchID, competitionID, picture }) {
  const [match, competition] = await Promise.all([
    api('MatchInfo', { MatchID: matchID, sportType: 0 }),
    api('CompetitionDetail', { CompetitionID: competitionID, SportType: 0 }),
  ])
  // The page's own query and hash are cut off, so the link opens the competition's page and not
  // this one.
  const shareUrl = `${location.href.split(/[?#]/)[0]}#/pagesComp/CompetitionDetails/index?competitionID=${competitionID}&sportType=0`
  // Order matters: the position becomes `qrcodeType`, from 0 for the first entry to 4 for the
  // last.
  const codes = {
    球队卡: { teamLogo: picture, teamName: match.homeTeamName, sportType: 0 },
    比赛海报: match,
    赛事卡: competition,
    直播间卡: { roomName: `${match.competitionName}直播间`, coverPhoto: picture },
    授权码: { title: '打点授权', compTitle: match.competitionName, validity: '今晚 20:00 ' },
  }
  const invitation = {
    page: 'pagesComp/CompetitionDetails/index',
    scene: `competitionID=${competitionID}&sportType=0`,
    sportType: 0,
    competitionID,
    compName: competition.competitionName,
    compLogo: competition.competitionLogo,
    compCover: new URL(`/storage/cover/${encodeURIComponent(competition.competitionName)}.svg`, picture).href,
    compStartDate: competition.startDate,
    compEndDate: competition.endDate,
    teamName: match.homeTeamName,
    teamLogo: picture,
    teamPlayerSum: 12,
    gzhQRContent: `${shareUrl}&from=gzh`,
    compQRContent: shareUrl,
  }
  // All four invitations share one model and differ in `type` alone, 0 to 3 by label.
  const invite = (type) => ({ url: shareUrl, title: '邀请函', inviteModel: { ...invitation, type } })
  return [
    ...Object.entries(codes).map(([label, data], qrcodeType) =>
      button(label, () => post('getQrCode', { qrcodeType, shareUrl, data })),
    ),
    ...['随队参赛', '报名赛事', '关注赛事', '入驻赛事'].map((label, type) =>
      button(label, () => post('showShareMenu', invite(type))),
    ),
  ]
}
