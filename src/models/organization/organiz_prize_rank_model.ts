/*
 * Holds a prize ranking as named groups, each with its list of ranked teams. Reading an
 * `OrganizPrizeRankModel` builds a `GroupRank` for each entry, and an empty list is left out when
 * the group is written.
 */
import { type Fields, Model, real, records, text } from '@/platform/model'

export class GroupRank extends Model {
  rank?: number
  rankName?: string
  sportType?: number
  teamID?: number
  teamName?: string

  static fields: Fields<GroupRank> = {
    rank: real,
    rankName: text,
    sportType: real,
    teamID: real,
    teamName: text,
  }
}

/** One group of an organisation's prize ranking. */
export class OrganizPrizeRankModel extends Model {
  groupName?: string
  groupRank?: GroupRank[]

  static fields: Fields<OrganizPrizeRankModel> = {
    groupName: text,
    groupRank: records(() => GroupRank).omitEmpty(),
  }
}
