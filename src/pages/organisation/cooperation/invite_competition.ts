/*
 * Turns the partner rows of an organisation into possible templates and leads from there to a
 * share card with the invitation. With no usable row the card is opened at once; otherwise the
 * sheet asks first and may call back more than once. Both ways meet in _showInvitation, with or
 * without a template. The template's ids travel in one query string, which serves the web address
 * and the card's scene alike.
 */
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { ShareInviteModel } from '@/models/content/share_invite_model'
import { Comp, CompData, MatComp, SeasonDataModel } from '@/models/match/mat_comp'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { openShareCard } from '@/pages/share_cards/open_share_card'
import { RequestURLCached } from '@/request/request_url_cached'
import { InviteComSheetView } from './invite_com_sheet_view'

const APPLICATION_PAGE = 'tovaweb/index.html#/pages/CompetitionApplication/CompetitionApplication'
const SHARED = 68
const INVITATION = 7
const OF_ORGANISER = 3

/** A row without its competition can't be a template. */
function _choiceOf({ competitionInfo: info }: OrganiDetailModel): CompData[] {
  // An empty array makes flatMap drop the row, so choices can be shorter than partners.
  if (!info) return []
  const { competitionID, seasonID, seasonName, sportType, competitionName: name } = info
  const { startDate, endDate, logo: competitionLogo, state, address: cityName } = info
  // Rebuilds the flat row in the nested shape that the sheet's cards take. With isSelected false
  // throughout, the sheet opens with nothing picked.
  return [
    CompData.of({
      competition: Comp.of({ sportType, competitionID, seasonID, seasonName, name }),
      season: SeasonDataModel.of({ startDate, endDate, competitionLogo, state }),
      cityName,
      isSelected: false,
    }),
  ]
}

/** Offers the organisation's competitions as templates, then shows the invitation to share. */
export function inviteCompetition(partners: readonly OrganiDetailModel[], id: number | undefined): void {
  const choices = partners.flatMap(_choiceOf)
  const show = (template?: CompData) => _showInvitation(template, id)
  // Inviting without a template from the sheet passes undefined to show, which is the same as this
  // direct call.
  if (choices.length === 0) show()
  else InviteComSheetView.show(({ competitionData }) => show(competitionData), MatComp.of({ list: choices }))
}

/** The address holds no token: whoever scans it signs in themselves. */
export function invitationQuery(template: CompData | undefined, id: number | undefined): string {
  if (!template?.competition) return ''
  const { seasonID, competitionID, sportType } = template.competition
  // With season 3, competition 12, organisation 5 and sport 0 this gives
  // seasonID=3&compTemplateID=12&registerOrgID=5&sportType=0. The organisation is the inviting
  // one, not a partner.
  return `seasonID=${seasonID}&compTemplateID=${competitionID}&registerOrgID=${id}&sportType=${sportType}`
}

function _showInvitation(template: CompData | undefined, id: number | undefined): void {
  const query = invitationQuery(template, id)
  // The question mark is added only when there is a query. It comes after the # of the page, so
  // the browser keeps the query in the fragment and doesn't send it to the server.
  const shareUrl = RequestURLCached.servers.webUrl + APPLICATION_PAGE + (query && `?${query}`)
  const paramID = template?.competition?.competitionID ?? 0
  openShareCard({
    kind: 'invitation',
    shareUrl,
    userShareEvent: new UserShareEventModel(SHARED, INVITATION, { paramID }),
    shareInvite: ShareInviteModel.of({
      type: OF_ORGANISER,
      compQRContent: shareUrl,
      page: '/pagesComp/CompetitionApplication/CompetitionApplication',
      scene: query,
      compLogo: template?.season?.competitionLogo,
    }),
  })
}
