/*
 * Holds the form in which a coach or a referee starts or changes a career archive. Pickers and
 * text fields write into this state through setState, and nothing is saved on the server until
 * btnCommit has checked the fields, trimmed the certificate records and started _save. _save
 * uploads the photos first, because the request carries what the photo upload returned, and it
 * closes the page only on an ok reply. What differs between the two kinds comes from the
 * STAFF_ROLES entry for the kind.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { pickCity, pickDate, pickOne } from '@/components/pickers/pickers'
import type { RealNameAuthModel } from '@/models/account/login_models'
import type { CoachCerCommandModel } from '@/models/career/staff_archives'
import { RequestTool } from '@/request/request_tool'
import { ConstCityListJson } from '@/service/const_city_list_json'
import type { StaffKind } from '@/service/player_archive'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { uploadLogo } from '@/utils/media/upload_logo'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { CertificateBlock, proofText } from './certificate_block'
import { levelsOf, STAFF_ROLES, type StaffArchive } from './staff_roles'

/**
 * Accepts "180" but not "0", "075", "17.5" or an empty text, so Number() in _save yields a
 * positive whole number.
 */
const WHOLE_NUMBER = /^[1-9]\d*$/

export interface StaffEditProps {
  kind: StaffKind
  sportType: number | undefined
  /** Without it the form starts a career. */
  archive?: StaffArchive
}

export class StaffEditState extends BasicUmengState<StaffEditProps> {
  readonly role = STAFF_ROLES[this.props.kind]
  identity?: RealNameAuthModel
  cityName = ''
  /**
   * With || a stored 0 becomes an empty field, just like a missing value, and _problem then asks
   * for it.
   */
  height = String(this.props.archive?.info.height || '')
  weight = String(this.props.archive?.info.weight || '')
  unit = this.props.archive?.unit ?? ''
  /** The path of a newly picked photo. */
  photo?: string
  /** Copies: who leaves without saving has changed nothing. */
  certificates = this.props.archive?.certificates.map((one) => new CertificateBlock(one.clone())) ?? [
    new CertificateBlock(),
  ]
  /**
   * The request sends this id, but _problem tests cityName. An archive whose city name has not
   * loaded therefore can't be saved until the name arrives or the user picks a city.
   */
  private _cityID = this.props.archive?.info.cityID

  getName(): string {
    return this.props.kind === 'coach' ? 'MyArchivesCoachEditView' : 'MyArchivesPraetorEditView'
  }

  /**
   * Neither load is awaited, so the form can be filled in before the answers come.
   */
  initState(): void {
    void this._loadIdentity()
    void this._loadCityName()
  }

  /**
   * Runs both loads again if something was lacking. A city name that is already set stays, since
   * _loadCityName checks for it.
   */
  didReturn(lacksSomething: boolean): void {
    if (lacksSomething) this.initState()
  }

  get isNew(): boolean {
    return this.props.archive === undefined
  }

  /**
   * The type lets in just the three text fields. Certificates change through changeCertificate,
   * which works on their own records.
   */
  change(values: Partial<Pick<StaffEditState, 'height' | 'weight' | 'unit'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  async showCityPicker(): Promise<void> {
    const picked = await pickCity({ title: '地区选择', cityID: this._cityID })
    const id = Number.parseInt(picked?.city.id ?? '', 10)
    // A cancelled pick, a province picked in place of a city and an id that is not a number leave
    // the former choice as it was.
    if (!picked || picked.city === picked.province || Number.isNaN(id)) return
    this.setState(() => {
      // Id and name change in one step, so the city shown is the one that is sent.
      this._cityID = id
      this.cityName = `${picked.province.name}-${picked.city.name}`
    })
  }

  /** For the person, or for a certificate. */
  async showPhotoPicker(target: { photo?: string } = this): Promise<void> {
    const path = await FileTool.chooseOneImageOrVideo()
    if (path) this.setState(() => (target.photo = path))
  }

  // Certificates

  addCertificate(): void {
    this.setState(() => this.certificates.push(new CertificateBlock()))
  }

  removeCertificate(block: CertificateBlock): void {
    // Compares by identity, so a second block with the same contents stays.
    this.setState(() => (this.certificates = this.certificates.filter((one) => one !== block)))
  }

  changeCertificate({ record }: CertificateBlock, values: Partial<CoachCerCommandModel>): void {
    // Changes the record in place; _save later sends these same record objects.
    this.setState(() => Object.assign(record, values))
  }

  changeNumber(block: CertificateBlock, number: string): void {
    this.setState(() => (block.number = number))
  }

  async pickLevel(block: CertificateBlock): Promise<void> {
    const level = await pickOne({
      title: '证书等级选择',
      items: levelsOf(this.props.kind, this.props.sportType).levels,
      label: ({ title }) => title,
      selected: (one) => one === block.level,
    })
    if (!level) return
    // The block keeps the whole level so that the picker can mark it next time, while the record
    // gets just its value.
    block.level = level
    this.changeCertificate(block, { certificateType: level.value })
  }

  async pickProof(block: CertificateBlock): Promise<void> {
    const selected = (one: boolean) => one === block.proof
    const proof = await pickOne({ title: '是否有证', items: [true, false], label: proofText, selected })
    // false is a real answer here, "no certificate", so the test is for undefined; !proof would
    // drop that answer.
    if (proof === undefined) return
    block.proof = proof
    this.changeCertificate(block, { hasCertificate: proof })
  }

  async pickCertificateDate(block: CertificateBlock): Promise<void> {
    const date = await pickDate()
    if (date) this.changeCertificate(block, { certificateDate: TimeTool.formatYYYYMMDD(date) })
  }

  async pickTrainingDate(block: CertificateBlock): Promise<void> {
    const date = await pickDate()
    if (!date) return
    block.trainingDate = TimeTool.formatYYYYMMDD(date)
    this.changeCertificate(block, { trainingDate: block.trainingDate })
  }

  // Saving

  async btnCommit(): Promise<void> {
    // The person's own fields come before the certificates, and one problem is shown at a time.
    // With an empty certificate list there is nothing to find, and saving goes on.
    const problem = this._problem ?? this.certificates.find((block) => block.problem)?.problem
    if (problem) return G.toast(problem)
    for (const { record } of this.certificates) trimTexts(record)
    await this.run(() => this._save(), { failure: '保存失败，请重试' })
  }

  /**
   * Returns the text for the first field that fails, or undefined if none does. The unit counts
   * only for a role with hasUnit, and a photo may be newly picked or already in the archive.
   */
  private get _problem(): string | undefined {
    const [height, weight] = [this.height.trim(), this.weight.trim()]
    if (!this.cityName) return '所属城市不能为空'
    if (!height) return '身高不能为空'
    if (!WHOLE_NUMBER.test(height)) return '身高只能是整数'
    if (!weight) return '体重不能为空'
    if (!WHOLE_NUMBER.test(weight)) return '体重只能是整数'
    if (this.role.hasUnit && isBlank(this.unit)) return '所属单位不能为空'
    return this.photo || this.props.archive?.info.photo ? undefined : '头像不能为空'
  }

  /** Whoever goes back during the uploads saves nothing. */
  private async _save(): Promise<void> {
    const { role, certificates } = this
    const { archive, sportType } = this.props
    // Without a new pick the archive's photo is sent again as it is, with no upload.
    const photo = this.photo ? await this._uploadPhoto(this.photo) : archive?.info.photo
    if (!photo) return G.toast('保存头像失败')
    const saved = await Promise.all(certificates.map((block) => block.savePhoto(role.certificatePrefix)))
    // The certificate photos upload side by side. A single false among the results, or a page left
    // in the meantime, stops here before the save request goes out.
    if (saved.includes(false) || !this.mounted) return
    const reply = await role.save(this.isNew, archive?.id, {
      sportType,
      photo,
      weight: Number(this.weight),
      height: Number(this.height),
      certificates: certificates.map(({ record }) => record),
      unit: this.unit.trim(),
      cityID: this._cityID,
    })
    G.toast(reply.ok ? '保存成功' : `保存失败：${reply.msg ?? ''}`)
    if (reply.ok) this.close()
  }

  /**
   * The key is the folder, the id and the suffix: id "52" in CoachAvatar gives "CoachAvatar/52"
   * plus the suffix, which is added without a separator. A new career has no id yet, so the
   * current milliseconds take its place.
   */
  private _uploadPhoto(path: string): Promise<string | undefined> {
    const id = this.props.archive?.id ?? Date.now()
    const key = `${this.role.photoFolder}/${id}${FileTool.getFileSuffix(path)}`
    return uploadLogo(path, key, ImgCacheType.playerLogo_300)
  }

  private async _loadIdentity(): Promise<void> {
    // A failed request falls back to the identity already held, so a repeated load does not clear
    // it.
    const identity = await this.latest(new RequestTool().user.userGetValidation().catch(() => this.identity))
    this.setState(() => (this.identity = identity))
  }

  private async _loadCityName(): Promise<void> {
    if (this._cityID === undefined) return
    // If the list can't be loaded, the loop has nothing to go through and the name stays empty.
    const provinces = await ConstCityListJson.city.catch(() => [])
    for (const province of provinces) {
      const city = province.list?.find(({ id }) => id === String(this._cityID))
      // The name is tested again here because the user may have picked a city while the list was
      // loading; that pick wins.
      if (city && !this.cityName) this.setState(() => (this.cityName = `${province.name}-${city.name}`))
    }
  }
}
