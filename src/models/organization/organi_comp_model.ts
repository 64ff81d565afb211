import { type Fields, Model, real, records, text } from '@/platform/model'

/** One season of a competition that an organisation runs. */
export class OrganiCompModel extends Model {
  competitionID?: number
  seasonID?: number
  competitionName?: string
  halfTime?: number
  scoringCommandMode?: number
  matchMode?: number
  sportType?: number

  static fields: Fields<OrganiCompModel> = {
    competitionID: real,
    seasonID: real,
    competitionName: text,
    halfTime: real,
    scoringCommandMode: real,
    matchMode: real,
    sportType: real,
  }
}

/** An organisation's competitions of one season. */
export class TagsOrganizationCompetitions extends Model {
  /** The season's id. */
  tag?: string
  competitions?: OrganiCompModel[]

  static fields: Fields<TagsOrganizationCompetitions> = {
    tag: text,
    competitions: records(() => OrganiCompModel).omitEmpty(),
  }
}
