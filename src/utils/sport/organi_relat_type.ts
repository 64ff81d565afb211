/*
 * Translates between the single number stored with a feed item and the kind and sport it stands
 * for, then uses that to caption the item or open its page. Four tables hold the codes: the table
 * gives the kind, the position in it the sport. Creating an item goes from sport to code by index;
 * showing or opening one goes back by searching the tables. Topics, organizations and circles have
 * codes outside the tables and therefore no sport.
 */
import { OrganiType } from '@/common/organization_enums'
import { SportType } from '@/common/sport_type'
import { openOrganisation } from '@/components/organisation/open_organisation'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

// The related types of each kind of object, by sport.
const MATCH = [0, 1, 31, 33, 35]
/**
 * The order is part of the data: TEAM[3] is 32, so moving an entry would change the sport of items
 * already stored. No code may stand in two tables, as getSportType takes the first that has it.
 */
const TEAM = [3, 6, 30, 32, 34]
/**
 * Competitions and players have codes for the first two sports only.
 */
const COMPETITION = [2, 5]
const PLAYER = [4, 7]

const TOPICS = -1
const ORGANIZATION = 10
const CIRCLE = 20

/**
 * Takes digits only, so '9' gives 9 while 'x', '-3' and a missing text give undefined. Without the
 * test, Number('') would turn an empty text into ID 0.
 */
function _idOf(text = ''): number | undefined {
  return /^\d+$/.test(text) ? Number(text) : undefined
}

/** What a feed item is about. The server codes the kind of object and its sport in one number. */
export class OrganiRelatType {
  static getSportType(relatedType: number): SportType | undefined {
    // For 33 the search finds MATCH and answers its index, 3. A code in none of the tables gives
    // undefined.
    return [MATCH, TEAM, COMPETITION, PLAYER]
      .find((types) => types.includes(relatedType))
      ?.indexOf(relatedType)
  }

  static getMatchRelatedType(sportType?: number): number | undefined {
    // Index -1 does not exist, so a missing sport gives undefined, as does one past the end of the
    // table.
    return MATCH[sportType ?? -1]
  }

  static getTeamRelatedType(sportType?: number): number | undefined {
    return TEAM[sportType ?? -1]
  }

  /** For an object from one of the picker's lists: 2 and 3 hold matches, 4 to 6 teams, 7 to 9 competitions. */
  static getRelatedType(listKind: number, sportType?: number): number | undefined {
    if (listKind < 2 || listKind > 9) return CIRCLE
    if (listKind <= 3) return OrganiRelatType.getMatchRelatedType(sportType)
    if (listKind <= 6) return OrganiRelatType.getTeamRelatedType(sportType)
    // Every sport but football shares the basketball code here, a missing one included: list 8
    // with sport 3 gives 5, which later reads back as basketball.
    return COMPETITION[sportType === SportType.football ? SportType.football : SportType.basketball]
  }

  static getRelatedNameByType(relatedType: number | undefined, item: DisDataModel): string {
    if (relatedType === undefined) return ''
    const related = item.relatedData
    if (relatedType === TOPICS) return item.topicNames?.replaceAll(',', ' ') ?? ''
    if (MATCH.includes(relatedType)) return related?.matchLine ?? ''
    if (COMPETITION.includes(relatedType)) return related?.competitionName ?? ''
    if (TEAM.includes(relatedType)) return related?.teamName ?? ''
    if (relatedType === ORGANIZATION) return related?.organizationName ?? ''
    // Player codes end here with an empty caption, like unknown ones.
    return relatedType === CIRCLE ? (item.srcName ?? '') : ''
  }

  /** Answers what the opened page is closed with; nothing when there is no page to open. */
  static goRelatedDetail(item: DisDataModel): Promise<unknown> | undefined {
    const { relatedType, relatedData: related } = item
    if (relatedType === undefined) return undefined
    const sportType = OrganiRelatType.getSportType(relatedType)
    // Used for teams, players and parent competitions. Matches and competitions take their IDs
    // from relatedData instead.
    const id = _idOf(item.relatedTypeID)

    if (MATCH.includes(relatedType))
      return MatDetailView.startMyselfById({ sportType, matchID: related?.matchID })
    if (COMPETITION.includes(relatedType)) {
      const router = CompPageRouter.of({ sportType, competitionID: related?.competitionID })
      return CompDetailsView2.startMyselfCallback(router)
    }
    if (TEAM.includes(relatedType)) {
      return G.pushNamedCallBack('/teamDetailsV2', TeamDetailsPageRouter.of({ sportType, teamID: id }))
    }
    if (PLAYER.includes(relatedType)) {
      return G.pushNamedCallBack('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID: id }))
    }
    if (relatedType === ORGANIZATION) {
      const { organizationType, organizationName: name } = related ?? {}
      // With relatedID 1 and relatedTypeID '2', a parent competition opens organization 2, and
      // other types open organization 1.
      const organizationID = organizationType === OrganiType.ParentCompetition ? id : item.relatedID
      return openOrganisation(OrganiDetailModel.of({ organizationID, organizationType, name }))
    }
    return relatedType === CIRCLE && item.circle?.circleID
      ? G.pushNamedCallBack('/circle', item.circle.circleID)
      : undefined
  }
}
