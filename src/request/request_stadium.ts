/*
 * Lists, shows and edits courts, and asks for their cameras, recordings and clip orders. The court
 * lists share `_courts`, and adding and updating share `_courtBody`, so both send the same fields.
 * The camera methods hand back the raw reply and leave the check to the caller. Ordering a clip is
 * reported to `change` as a change of the wallet, not of a stadium.
 */
import type { UserLocationModel } from '@/models/account/user_location_model'
import { StadiumDataModel, StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import type { Json } from '@/platform/model'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'

/**
 * City, district, address and coordinates come from `location`, the rest from `court`, so moving a
 * court means passing another location. The keys are the endpoint's own names, partly in snake
 * case, and must stay as they are if a model field is renamed.
 */
function _courtBody(fields: StadiumDataModel[], location: UserLocationModel, court: StadiumDataModel) {
  return {
    name: court.name,
    city: location.city,
    district: location.district,
    address: location.address,
    address_detail: court.addressDetail,
    tags: court.tags,
    thumbnail_url: court.thumbnail,
    gallerys: court.gallerys,
    longitude: location.longitude,
    latitude: location.latitude,
    phones: court.phones,
    fields: fields.map((field) => field.toRequestJson()),
  }
}

export class RequestStadium extends RequestGroup {
  stadiumList(body: Ids<'cityID' | 'fieldScale'> & { keywords: Text; page: number; tag: Text }) {
    return this._courts('StadiumList', spelled(body, 'cityId'))
  }

  /** `type` 0 lists the courts that the user manages, any other those followed. */
  myStadiumList(Page: number, type: number) {
    // `type` is not sent; it does no more than pick the endpoint.
    return this._courts(type === 0 ? 'MyManageStadiumList' : 'MyFollowStadiumList', { Page })
  }

  async stadiumInfo(stadiumID: Id) {
    const reply = await this.post('StadiumInfo', { stadium_id: stadiumID })
    // This comes before `orTell`, so the reply is noted whether or not it turns out to be a
    // failure.
    this.noteShown('stadium', stadiumID, reply)
    return reply.orTell('场馆详情获取失败').one(StadiumDetailsDataModel)
  }

  addStadium(fields: StadiumDataModel[], location: UserLocationModel, court: StadiumDataModel) {
    return this.change('stadium', undefined, 'SportStadiumAdd', _courtBody(fields, location, court))
  }

  updateStadium(fields: StadiumDataModel[], location: UserLocationModel, court: StadiumDataModel) {
    // The id is the sole difference from adding. `_courtBody` has no `stadium_id`, so the spread
    // cannot overwrite it.
    return this.change('stadium', court.stadiumID, 'SportStadiumUpdate', {
      stadium_id: court.stadiumID,
      ..._courtBody(fields, location, court),
    })
  }

  removeStadium(stadiumID: Id) {
    // The id is sent as text, here and in `getStadiumEquipments`: 9 becomes '9'. A missing id
    // stays undefined instead of throwing.
    return this.change('stadium', stadiumID, 'StadiumRemove', { stadiumId: stadiumID?.toString() })
  }

  // Cameras

  getStadiumEquipments(stadiumID: Id) {
    return this.post('GetCamera', { stadiumID: stadiumID?.toString() })
  }

  /** The recordings of one day, given as "yyyy-MM-dd". */
  getEquipmentVideos({ day, deviceID }: { day: string; deviceID: Text }) {
    return this.post('GetRecordTime', { startTime: day, deviceId: deviceID })
  }

  /**
   * The start time matters for recordings alone; a live request leaves it out even when one is
   * given.
   */
  getPlayUrl(deviceID: Text, isLive: boolean, startTime?: string) {
    return isLive
      ? this.post('GetLiveUrl', { deviceId: deviceID })
      : this.post('GetTimerRecord', { deviceId: deviceID, startTime })
  }

  /** What a clip costs in tickets. */
  getTicketByVideoTime(body: { startTime: string; endTime: string }) {
    return this.post('GetTicketByVideoTime', body)
  }

  stadiumVideoOrderCreate(
    body: Ids<'stadiumID'> & {
      channelID: Text
      deviceID: Text
      endTime: string
      fieldName: Text
      startTime: string
      title: string
    },
  ) {
    // `title` is not among the names to respell, because the endpoint uses it unchanged.
    return this.change(
      'wallet',
      undefined,
      'StadiumVideoOrderCreate',
      spelled(body, 'StadiumID', 'ChannelId', 'DeviceId', 'EndTime', 'FieldName', 'StartTime'),
      { place: '订单' },
    )
  }

  private async _courts(endpoint: string, body: Json) {
    // The courts sit under the key `list`. Once the reply has passed `orTell`, a missing list
    // becomes an empty one, so callers can go through the result without a check.
    return (await this.post(endpoint, body)).orTell('场馆列表获取失败').list(StadiumDataModel, 'list') ?? []
  }
}
