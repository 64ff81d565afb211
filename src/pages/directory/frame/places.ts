import { UserLocationModel } from '@/models/account/user_location_model'
import { LocationView } from '@/pages/city/location_view'
import { HomeLocationRouter } from '@/routes/entity/page_routers'

/** The home city, where a directory's filter begins. */
export async function homePlace(): Promise<UserLocationModel> {
  const saved = await LocationView.getHomeSelectedLocationModel()
  return saved?.city && saved.city !== 'Unknown' ? saved : UserLocationModel.of({ city: '全国' })
}

/** A city for this list only. Nothing when the user goes back. */
export async function choosePlace(): Promise<UserLocationModel | undefined> {
  const place = await LocationView.push(HomeLocationRouter.of({ savesHomeCity: false }))
  if (place) place.cityID = await LocationView.getPublishCityID(place)
  return place
}
