/*
 * Chooses the addresses that go into shared links. Each getter hands a config key and a hash route
 * to one helper, which reads the shared caches at every call, so a launch reply that comes later
 * changes the next link.
 */
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { settings } from '@/common/settings'
import type { LaunchConfig } from '@/models/config/launch_page_model'
import { RequestURLCached } from './request_url_cached'

/** The entry page of the service's web app. */
export function h5BaseUrl(): string {
  const { h5Url, isTest } = RequestURLCached.apiConfig
  // Joined without a separator, so `webUrl` has to end in a slash. Any `isTest` other than 1 means
  // production.
  return h5Url || `${(isTest === 1 ? settings.test : settings.production).webUrl}tovaweb/index.html`
}

function _shareUrl(key: keyof LaunchConfig & `${string}H5ShareUrl`, path: string): string {
  // The server's address is used whole, without `path`; an empty one counts as missing.
  return StartUpAppCached.launch?.configData?.[key] || h5BaseUrl() + path
}

/** The web pages that shared links open: those that the server names, else the web app's own. */
export class RequestConstUrl {
  static getMatchShareUrl(): string {
    return _shareUrl('matchH5ShareUrl', '#/pagesLive/MatchDetails/index')
  }

  static getLiveShareUrl(): string {
    return _shareUrl('liveH5ShareUrl', '#/pagesLive/LiveRoom/index')
  }

  static getCompetitionShareUrl(): string {
    return _shareUrl('competitionH5ShareUrl', '#/pagesComp/CompetitionDetails/index')
  }

  static getTeamDetailShareUrl(): string {
    return _shareUrl('teamH5ShareUrl', '#/pagesTeam/TeamDetailPro/index')
  }

  static getOrganizationShareUrl(): string {
    return _shareUrl('organizationH5ShareUrl', '#/pagesOrg/Details/index')
  }

  static getCollectReplayShareUrl(): string {
    return _shareUrl('collectReplayH5ShareUrl', '#/pagesLive/Video/index')
  }
}
