/*
 * Decides which city the head of the home page shows. A saved city appears first; then the server
 * tells where the caller is, and that city is either taken over or offered in a dialog. `_settle`
 * saves a place and shows it, while `_show` only updates the view. Once the device's city is
 * known, this state doesn't ask for it again.
 */
import { UserLocationModel } from '@/models/account/user_location_model'
import { LocationView } from '@/pages/city/location_view'
import { showUnasked } from '@/platform/unasked'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { G } from '@/utils/g'

const WHOLE_COUNTRY = '全国'

/** The city that the server sees the caller in. */
async function _deviceCity(): Promise<UserLocationModel | undefined> {
  const { ok, data } = await new RequestTool().home.cityTxCode()
  if (!ok || !data || typeof data !== 'string') return undefined
  // The code may belong to a city or to a district in its list; either way the city is returned.
  // So 320102 leads to the city with the id 320100.
  const city = (await ConstCityListJson.city)
    .flatMap((province) => province.list ?? [])
    .find((one) => [one, ...(one.list ?? [])].some(({ code }) => code === data))
  if (!city?.name || city.name.includes('Unknown')) return undefined
  return UserLocationModel.of({ city: city.name, cityID: city.id })
}

export class HomeHeadState extends ViewState {
  private _place?: UserLocationModel
  private _isLocated = false
  /** Stands in for a city that nobody has told yet. */
  private readonly _anywhere = UserLocationModel.of({ city: WHOLE_COUNTRY })

  get placeText(): string {
    return LocationView.textOf(this._place)
  }

  async initState() {
    const saved = await LocationView.getHomeSelectedLocationModel()
    if (saved) this._settle(saved)
    await this._locate()
  }

  /** A start that got no answer asks again. */
  didReturn(lacksSomething: boolean) {
    if (lacksSomething) void this._locate()
  }

  async chooseCity(): Promise<void> {
    const place = await LocationView.push()
    if (place) this._show(place)
  }

  private async _locate(): Promise<void> {
    if (this._isLocated) return
    // A failed request counts as no answer and leaves `_isLocated` false, so a later return can
    // ask again.
    const device = await this.latest(_deviceCity().catch(() => undefined))
    this._isLocated = device !== undefined
    // Without an answer a place already shown stays. With none shown, the code goes on and settles
    // on the whole country.
    if (!device && this._place) return
    // The user may have chosen one meanwhile.
    const saved = await LocationView.getHomeSelectedLocationModel()
    const home = this._place === this._anywhere && saved?.city === WHOLE_COUNTRY ? undefined : saved
    // The question comes only if the device's city differs from the home city and from the one
    // last offered. With 杭州 at home, 330200 asks about 宁波市, and 330203 after it is the same city
    // and stays silent.
    if (!home || !device || home.city === device.city) this._settle(home ?? device)
    else if (LocationView.getUserLocationModel()?.city !== device.city) this._offer(device, home)
  }

  /** Once for each city that the phone comes to. */
  private _offer(device: UserLocationModel, home: UserLocationModel): void {
    // Saved before the dialog shows, so even a question left unanswered isn't put again for this
    // city.
    LocationView.saveUserLocationModel(device)
    const answer = (place: UserLocationModel) => () => {
      G.pop()
      this._settle(place, place === device)
    }
    const question = {
      title: `本地城市是否切换到${device.city}`,
      leftBtnText: '取消',
      leftOnTap: answer(home),
      rightBtnText: '切换',
      rightOnTap: answer(device),
    }
    showUnasked(() => G.showCustomDialog(question))
  }

  private _settle(found: UserLocationModel | undefined, resetsAdverts = false): void {
    const place = found?.city && found.city !== 'Unknown' ? found : this._anywhere
    LocationView.saveHomeSelectedLocationModel(place, resetsAdverts)
    this._show(place)
  }

  private _show(place: UserLocationModel): void {
    this.setState(() => {
      this._place = place
    })
  }
}
