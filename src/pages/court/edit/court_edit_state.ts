/*
 * Holds the form behind adding a court or changing one, from loading to saving. With an id in args
 * the loader fetches the court and _fill spreads it over court, cover, gallery, groups and the
 * service flags; without one the form starts empty. The view's edits then change these same
 * fields. onSubmit gathers them again, checks them, uploads local pictures, sends the record and
 * closes with the saved court. The uploads have to come before the request, because it carries
 * their addresses.
 */
import { StadiumService } from '@/common/constants/stadium_service'
import { SportType } from '@/common/sport_type'
import { Loader } from '@/components/lists/loader'
import { pickLinked } from '@/components/pickers/pickers'
import { UserLocationModel } from '@/models/account/user_location_model'
import type { CityModel } from '@/models/config/city_model'
import {
  CourtServiceDataModel,
  StadiumDataModel,
  type StadiumDetailsDataModel,
  StadiumFieldModel,
} from '@/models/court/stadium_data_model'
import { Struct } from '@/platform/model'
import { whileHere } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { EditStadiumResult } from '@/routes/entity/court_routers'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { findAlike } from '@/service/find_sent'
import { PubShareInstance } from '@/service/pub_share_instance'
import { sendOnce } from '@/service/send_once'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'

/** A picture of the form: one just picked, or one that came with the court. */
export class StadiumGalleryModel extends Struct {
  file?: string
  url?: string
  /**
   * True means that file still has to be uploaded; false means that url is used as it stands.
   */
  isLocal = false
}

const MOST_PHOTOS = 9

/** Records of old versions spell what is missing. */
const _replaceNULLStr = (text: string | undefined) => text?.replaceAll('null', '') ?? ''

/**
 * Looks through the user's own courts, type 0, for one that matches in name and address detail, so
 * that sending again can notice an earlier success.
 */
async function _isAdded({ addressDetail, name }: Partial<StadiumDataModel>): Promise<boolean> {
  const request = (page: number) => new RequestTool().stadium.myStadiumList(page, 0)
  return (await findAlike(request, { addressDetail, name })) !== undefined
}

export class CourtEditState extends BasicUmengState<{ args?: number }> {
  court = new StadiumDataModel()
  /**
   * A court being changed has no title until _fill puts in its name.
   */
  title = this.props.args === undefined ? '添加新球场' : ''
  location?: UserLocationModel
  cover = new StadiumGalleryModel()
  gallery: StadiumGalleryModel[] = []
  groups: StadiumFieldModel[] = []
  /**
   * CourtServiceView flips selected on these very objects, so they are kept for the form's whole
   * life and _fill just resets their flags.
   */
  readonly services = StadiumService.serviceList.map((name) => CourtServiceDataModel.of({ name }))
  /** Of the court to be changed: there is no form without it, or saving would add a second court. */
  readonly loader =
    this.props.args === undefined
      ? undefined
      : this.part(
          new Loader<StadiumDetailsDataModel>({
            request: () => new RequestTool().stadium.stadiumInfo(this.props.args),
            isEdited: 'stadium',
            onLoaded: (details) => this._fill(details),
          }),
        )
  private _cityRows = [0, 0, 0]

  getName(): string {
    return 'CourtEditView'
  }

  initState(): void {
    // Asks for the city list early. A failure is swallowed here because showCityPicker awaits the
    // list itself and reports it.
    void ConstCityListJson.city.catch(() => {})
  }

  private _fill({
    stadium = new StadiumDataModel(),
    btbFields = [],
    fbFields = [],
  }: StadiumDetailsDataModel) {
    const { address, provinceName, cityName, districtName, thumbnail, gallerys = [], tags = '' } = stadium
    this.court = stadium
    this.title = stadium.name ?? ''
    this.cover = StadiumGalleryModel.of({ url: thumbnail })
    this.gallery = gallerys.map((url) => StadiumGalleryModel.of({ url }))
    // Without a district the location stays undefined, and onSubmit then asks for the address.
    if (districtName) {
      const place = { province: provinceName, city: cityName, district: districtName }
      this.location = UserLocationModel.of({ address, ...place })
    }
    this.groups = [...btbFields, ...fbFields]
    // Whole names are compared after splitting, and onSubmit rebuilds tags from these flags alone.
    for (const service of this.services) service.selected = tags.split(',').includes(service.name)
  }

  async showCityPicker(): Promise<void> {
    const load = () => ConstCityListJson.city
    const cities = await whileHere(this.run(load, { failure: '城市列表加载失败' }))
    if (!cities) return
    const childrenOf = ({ list }: CityModel) => list
    const picked = await pickLinked({
      title: '地区选择',
      items: cities,
      label: ({ name }) => name,
      childrenOf,
      depth: 3,
      initial: this._cityRows,
    })
    if (!picked?.length) return
    // Level 0 is the provinces, and level n + 1 the children of pick n, so levels[at] is the list
    // in which picked[at] was shown. Picking the third province, its first city and that city's
    // fifth district gives the rows [2, 0, 4].
    const levels = [cities, ...picked.map((one) => childrenOf(one) ?? [])]
    this._cityRows = picked.map((one, at) => levels[at].indexOf(one))
    const [province = '', city = '', district = ''] = picked.map(({ name }) => name)
    const address = province + city + district
    this.location = Object.assign(this.location ?? new UserLocationModel(), {
      province,
      city,
      district,
      address,
    })
    // Comes last because change redraws; the location above was altered outside setState.
    this.change({ address })
  }

  change(values: Partial<StadiumDataModel>): void {
    this.setState(() => Object.assign(this.court, values))
  }

  // Pictures

  async chooseCover(): Promise<void> {
    const [file] = (await FileTool.chooseImage({ limitCount: 1 })) ?? []
    if (file) this.setState(() => (this.cover = StadiumGalleryModel.of({ file, isLocal: true })))
  }

  async addPhotos(): Promise<void> {
    // With 7 pictures in the gallery 2 more can be picked; the cover does not count.
    const limitCount = MOST_PHOTOS - this.gallery.length
    if (limitCount <= 0) return G.toast(`最多选择${MOST_PHOTOS}张图片`)
    const picked = (await FileTool.chooseImage({ limitCount })) ?? []
    const added = picked.map((file) => StadiumGalleryModel.of({ file, isLocal: true }))
    this.setState(() => (this.gallery = [...added, ...this.gallery]))
  }

  removePhoto(photo: StadiumGalleryModel): void {
    this.setState(() => (this.gallery = this.gallery.filter((one) => one !== photo)))
  }

  // Fields

  /** False when there is such a group already. */
  addGroup(group: StadiumFieldModel): boolean {
    // Sport and scale have to match together: a football and a basketball group of the same scale
    // can stand side by side.
    const isKnown = this.groups.some(
      ({ sportType, fieldScale }) => sportType === group.sportType && fieldScale === group.fieldScale,
    )
    if (isKnown) {
      G.toast(`已存在${group.sportType === SportType.football ? '足球' : '篮球'}${group.getScaleName()}`)
      return false
    }
    this.setState(() => this.groups.push(group))
    return true
  }

  removeGroup(group: StadiumFieldModel): void {
    this.setState(() => (this.groups = this.groups.filter((one) => one !== group)))
  }

  addField(group: StadiumFieldModel): void {
    const { fieldScale, sportType, fields = [] } = group
    const field = StadiumDataModel.of({ name: `${fields.length + 1}号场`, fieldScale, sportType })
    this.setState(() => (group.fields = [...fields, field]))
  }

  /** False deletes the field. One of another size moves to the group of that size. */
  changeField(group: StadiumFieldModel, field: StadiumDataModel, copy: StadiumDataModel | false): void {
    this.setState(() => {
      if (copy && copy.fieldScale === field.fieldScale) {
        // The field keeps its identity and its place in the group; just the name and the price are
        // taken over.
        Object.assign(field, { name: copy.name, price: copy.price })
        return
      }
      // The old field leaves its group first, whether it is deleted or moved. The copy is a
      // different object, so the filter has to look for field.
      group.fields = group.fields?.filter((one) => one !== field)
      if (!copy) return
      const { fieldScale, sportType } = copy
      let target = this.groups.find((one) => one.fieldScale === fieldScale)
      if (!target) {
        target = StadiumFieldModel.of({ fieldScale, sportType })
        this.groups.push(target)
      }
      target.fields = [...(target.fields ?? []), copy]
    })
  }

  // Saving

  async onSubmit(): Promise<void> {
    const { court, location } = this
    court.tags = this.services
      .filter(({ selected }) => selected)
      .map(({ name }) => name)
      .join(',')
    for (const key of ['province', 'city', 'district', 'address'] as const)
      if (location) location[key] = _replaceNULLStr(location[key])
    // Cleaned before the checks below, so that a detail of 'null' counts as blank and is refused.
    this.change({ addressDetail: _replaceNULLStr(court.addressDetail) })
    // Groups may be empty, so it is the fields that are counted.
    const fields = this.groups.flatMap((group) => group.fields ?? [])
    if (!location) return G.toast('请选择球场地址')
    if (isBlank(court.addressDetail)) return G.toast('请输入球场门牌号')
    if (isBlank(court.name)) return G.toast('请输入球场名称')
    if (!court.phones) return G.toast('请输入球场电话')
    if (fields.length === 0) return G.toast('请选择球场规模')
    if (this.gallery.length === 0) return G.toast('请选择球场图片')
    trimTexts(court)
    const prepare = () => this._uploadPictures()
    const send = () => this._save(fields, location)
    // An existing court is uploaded and updated directly. A new one goes through sendOnce, which
    // gets the content, the two steps and _isAdded as a way to find a court that was already
    // added.
    const save = async () => {
      if (court.stadiumID) return (await prepare()) && send()
      const content = () => ({ ...court, location, fields, pictures: [this.cover, ...this.gallery] })
      return sendOnce({
        deed: 'court',
        form: this,
        content,
        prepare,
        send,
        find: (_, sent) => _isAdded(sent),
      })
    }
    // A failed or refused save leaves the form open with its values.
    if (await this.run(save, { failure: '添加球场失败' }))
      this.close(EditStadiumResult.of({ stadium: court }))
  }

  /** Whoever goes back meanwhile saves nothing. */
  private async _uploadPictures(): Promise<true | undefined> {
    const { court } = this
    if (this.cover.isLocal) {
      const url = await this._upload(this.cover)
      if (!this.mounted) return undefined
      if (!url) return void G.toast('封面图上传失败')
      court.thumbnail = url
    }
    // Gathered apart and assigned at the end, so a failed upload leaves court.gallerys as it was.
    // Going one by one keeps the order: local, stored, local makes two uploads and three
    // addresses.
    const gallerys: string[] = []
    for (const photo of this.gallery) {
      const url = photo.isLocal ? await this._upload(photo) : photo.url
      // Checked right after the await, before a toast could appear for a form that is gone.
      if (!this.mounted) return undefined
      if (!url) return void G.toast('球场图片上传失败')
      gallerys.push(url)
    }
    court.gallerys = gallerys
    return true
  }

  private async _save(fields: StadiumDataModel[], location: UserLocationModel): Promise<boolean> {
    const { court } = this
    const request = new RequestTool().stadium
    const save = court.stadiumID ? request.updateStadium : request.addStadium
    // The method was taken off its object, so call has to hand this back to it.
    const reply = await save.call(request, fields, location, court)
    return reply.okOrToast('添加球场失败')
  }

  private _upload({ file = '' }: StadiumGalleryModel): Promise<string | undefined> {
    return FileTool.uploadToOss(file, PubShareInstance.formatStadiumkey(file))
  }
}
