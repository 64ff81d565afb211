/*
 * Describes the lists from which a user picks something of their own to cooperate with an
 * organisation. There is one record of texts and a loader for each of three sorts, and screenFor
 * picks the record. The loaders bring different server rows into the one shape OwnParty, so that a
 * list can show them without knowing the sort. A chosen party then goes through applicationOf,
 * which builds the request and decides who applies to whom.
 */
import { OrganiType } from '@/common/organization_enums'
import { OrganiCooperApplyModel } from '@/models/organization/cooperation'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'

/** Something that the user manages, as the lists of cooperation show it. */
export interface OwnParty {
  /**
   * Taken from the organisation, competition or team id, so it identifies a party only together
   * with kind.
   */
  id?: number
  kind?: number
  name?: string
  logo?: string
  sportType?: number
  /** Toward the organisation: 0 none, 1 linked, 2 waiting, 3 rejected. */
  status: number
  /** Under the name, before and after a cooperation was asked for. */
  details: [before: string, after: string]
}

interface PartyScreen {
  /** In the usage statistics. */
  name: string
  /**
   * A function because the title for organisations is built from the arguments; the other two
   * ignore them.
   */
  title(args: OrganiPageRouter): string
  choose: string
  linked: string
  apply: string
  placeholder: string
  /**
   * A missing status becomes 0 in all three loaders. None of them catches a failure, so a rejected
   * request rejects the load.
   */
  load(args: OrganiPageRouter): Promise<OwnParty[]>
}

/**
 * For sorts whose line under the name stays the same after a cooperation was asked for.
 */
const _both = (text: string): OwnParty['details'] => [text, text]

const ORGANISATIONS: PartyScreen = {
  name: 'CooperOrganizListView',
  title: ({ name = '' }) => `我管理的${name}`,
  choose: '请选择一个机构发起合作',
  linked: '已经合作的机构',
  apply: '发起合作',
  placeholder: Res.defaultAvatar,
  async load({ organizationID, partnerKind }) {
    const { organization } = new RequestTool()
    const rows = await organization.myOrganizationCooperationList({
      targetOrganizationID: organizationID,
      organizationType: partnerKind,
    })
    // The organisation itself may be among those the user manages, and it can't be its own
    // partner.
    return rows
      .filter((row) => row.organizationID !== organizationID)
      .map((row) => ({
        id: row.organizationID,
        kind: row.organizationType,
        name: row.name,
        logo: row.logo,
        sportType: row.sportType,
        status: row.cooperationStatus ?? 0,
        details: _both(`粉丝：${row.fansCount ?? 0}`),
      }))
  },
}

const COMPETITIONS: PartyScreen = {
  name: 'CooperCompListView',
  title: () => '我管理的赛事',
  choose: '请选择一个赛事发起合作',
  linked: '已经合作的赛事',
  apply: '发起合作',
  placeholder: Res.png('default_competition_logo'),
  async load({ organizationID }) {
    const rows = await new RequestTool().organization.myCompetitionCooperationList(organizationID)
    // Here the two details differ: the popularity before, the creation date after. The date falls
    // back to a dash also when formatting gives an empty string, which ?? would let through.
    return rows.map((row) => ({
      id: row.competitionID,
      kind: OrganiType.Competition,
      name: row.name,
      logo: row.logo,
      sportType: row.sportType,
      status: row.cooperationStatus ?? 0,
      details: [`热度：${row.hot ?? 0}`, TimeTool.formatDate(row.createDate, 'yyyy-MM-dd') || '-'],
    }))
  },
}

const TEAMS: PartyScreen = {
  name: 'CooperTeamListView',
  title: () => '我管理的球队',
  choose: '请选择一个球队申请合作',
  linked: '已经合作的球队',
  apply: '申请合作',
  placeholder: Res.png('default_football_team'),
  async load({ organizationID }) {
    const rows = await new RequestTool().organization.myTeamCooperationList(organizationID)
    return rows.map((row) => ({
      id: row.teamID,
      kind: OrganiType.Team,
      name: row.name,
      logo: row.logo,
      sportType: row.sportType,
      status: row.cooperationStatus ?? 0,
      details: _both(`球员：${row.playerCount ?? 0}`),
    }))
  },
}

/**
 * Any kind besides competition and team, undefined included, gets the list of organisations.
 */
export function screenFor(kind: number | undefined): PartyScreen {
  if (kind === OrganiType.Competition) return COMPETITIONS
  return kind === OrganiType.Team ? TEAMS : ORGANISATIONS
}

/** For a team or a player, the server expects the organisation as the applying side. */
export function applicationOf(args: OrganiPageRouter, party: Pick<OwnParty, 'id' | 'kind' | 'sportType'>) {
  const organisation = { id: args.organizationID, kind: args.organizationKind }
  const isReversed = party.kind === OrganiType.Team || party.kind === OrganiType.Player
  // With organisation 5 and team 9, organizationID is 5 and the target 9. With competition 9 it is
  // the other way round: 9 applies to 5. The id and kind swap together, while sportType comes from
  // the party in both cases.
  const [own, target] = isReversed ? [organisation, party] : [party, organisation]
  return OrganiCooperApplyModel.of({
    organizationID: own.id,
    ownOrganizationType: own.kind,
    targetOrganizationID: target.id,
    targetOrganizationType: target.kind,
    sportType: party.sportType,
  })
}
