/*
 * Keeps the tabs' last data as JSON in the preferences, one key for each kind of content, and
 * turns it back into models when read. The key tables are shared by the save methods, the getters
 * and `removeAll`, so a key added to them is also forgotten on a change of server. Lists go
 * through two helpers that read a missing list as empty and store an empty one by removing its
 * key. Match days are the exception, since their key depends on the menu.
 */
import { MatMenuType } from '@/common/match_menus'
import { CityModel } from '@/models/config/city_model'
import {
  FindActivityModel,
  FindPlazaModel,
  FindTopContentModel,
  GroupDataModel,
} from '@/models/content/feed_models'
import { MatComp } from '@/models/match/mat_comp'
import { MatDataModel } from '@/models/match/mat_data_model'
import type { Model, ModelClass } from '@/platform/model'
import { preferences } from '@/platform/preferences'
import { readList, readOne } from '@/request/reply'
import { RequestURLCached } from '@/request/request_url_cached'
import { JsonTool } from '@/utils/files/json_tool'

/**
 * A menu without an entry here has no key: saving it does nothing and reading it gives an empty
 * list.
 */
const MATCH_KEYS: Record<number, string | undefined> = {
  [MatMenuType.hot]: 'TBarMatchHot',
  [MatMenuType.football]: 'TBarMatchFB',
  [MatMenuType.basketball]: 'TBarMatchBB',
}

/**
 * `removeAll` goes through these values, so a key listed here is cleared even if no getter below
 * reads it.
 */
const KEYS = {
  competitions: 'TBarMatchCompetition',
  findTop: 'TBFindTopContent',
  findPlaza: 'TBFindPlaza',
  findLive: 'TBFindLive',
  findData: 'TBFindData',
  findActivities: 'TBFindActivity',
  cities: 'CityDataCache',
  adverts: 'ADVERT_DATA_LIST_KEY',
}

const HOME_FILES = ['homeRecommendData', 'homeRecommendAttentionCompetitionData', 'homeRecommendHotLiveData']

/**
 * What `readList` can't give becomes an empty list, so callers can loop over the result without a
 * check.
 */
function _savedList<M extends Model>(type: ModelClass<M>, key: string): M[] {
  return readList(type, preferences.getJson(key)) ?? []
}

/**
 * An empty or missing list removes the key, so that an older list doesn't come back at the next
 * read.
 */
function _saveList(key: string, list: Model[] | undefined): void {
  if (list?.length) preferences.setJsonSoon(key, list)
  else preferences.remove(key)
}

/** The last good copy of what the tabs showed, for when the device is offline. */
export class AppBarCacheTool {
  /** Only the recommended, football and basketball menus are kept. */
  matchSave(days: MatDataModel[], menu: number): void {
    // Unlike the lists saved through `_saveList`, an empty array of days is written as it is and
    // replaces the days kept before.
    const key = MATCH_KEYS[menu]
    if (key) preferences.setJsonSoon(key, days)
  }

  getMatch(menu: number): MatDataModel[] {
    const key = MATCH_KEYS[menu]
    return key ? _savedList(MatDataModel, key) : []
  }

  matchCompetitionSave(competitions: MatComp): void {
    preferences.setJsonSoon(KEYS.competitions, competitions)
  }

  getMatchCompetition(): MatComp | undefined {
    return readOne(MatComp, preferences.getJson(KEYS.competitions))
  }

  findTopContentSave(content: FindTopContentModel): void {
    preferences.setJsonSoon(KEYS.findTop, content)
  }

  getFindTopContent(): FindTopContentModel | undefined {
    // This model brings its own parser, so it is read with `getParsed` and not through `readOne`.
    return preferences.getParsed(KEYS.findTop, FindTopContentModel.fromJsonDecode)
  }

  findPlazaSave(plaza: FindPlazaModel): void {
    preferences.setJsonSoon(KEYS.findPlaza, plaza)
  }

  getFindPlaza(): FindPlazaModel | undefined {
    return readOne(FindPlazaModel, preferences.getJson(KEYS.findPlaza))
  }

  findLiveSave(groups: GroupDataModel[]): void {
    _saveList(KEYS.findLive, groups)
  }

  getFindLive(): GroupDataModel[] {
    return _savedList(GroupDataModel, KEYS.findLive)
  }

  findFindActivitySave(activities: FindActivityModel[]): void {
    _saveList(KEYS.findActivities, activities)
  }

  getFindActivity(): FindActivityModel[] {
    return _savedList(FindActivityModel, KEYS.findActivities)
  }

  cityDataCacheSave(cities: CityModel[] | undefined): void {
    _saveList(KEYS.cities, cities)
  }

  getCityDataCache(): CityModel[] {
    return _savedList(CityModel, KEYS.cities)
  }

  /** Forgets what came from the present server, before the app moves to another. */
  async removeAll(): Promise<void> {
    // One table is keyed by menu numbers and the other by names, so neither overwrites the other's
    // entries in the merged object.
    for (const key of Object.values({ ...MATCH_KEYS, ...KEYS })) if (key) preferences.remove(key)
    // A file that can't be deleted rejects its own promise only: the others are still deleted, and
    // the domains are still cleared afterwards.
    await Promise.allSettled(HOME_FILES.map((name) => JsonTool.delJsonFile(name)))
    RequestURLCached.clearAppDomainsExceptDefault()
  }
}
