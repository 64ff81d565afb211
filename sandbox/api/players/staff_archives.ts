import { type Call, Code, type Handlers, isJson, Params, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { requireUpload } from '../../storage/uploads.ts'
import { dayText } from '../../world/dates.ts'
import { NoticeType } from '../../world/notices.ts'
import type { Certificate, Role, StaffMember } from '../../world/staff.ts'
import { AuthStatus } from '../../world/users.ts'
import { staffPhoto } from './staff.ts'

const TITLES: Record<Role, string> = { coach: '教练', referee: '裁判' }

const storeOf = ({ world }: Call, role: Role) =>
  role === 'coach' ? world.staff.coaches : world.staff.referees

function ownCareer(call: Call, role: Role, sportType: number): StaffMember {
  const member = storeOf(call, role).ofUser(call.requireUser().id, sportType)
  if (!member) throw new Refusal('', Code.wrongPassword)
  return member
}

const certificateImage = ({ origin }: Call, { number, image }: Certificate) =>
  number === undefined ? undefined : image || pictureUrl(origin, 'cover', number)

const certificateJson = (call: Call, certificate: Certificate, at: number) => ({
  certificateID: String(at + 1),
  certificateType: certificate.level,
  hasCertificate: certificate.number !== undefined,
  certificateNumber: certificate.number,
  certificateDate: certificate.date,
  certificateImage: certificateImage(call, certificate),
  trainer: certificate.trainer,
  trainingDate: certificate.trainingDate,
  trainingLocation: certificate.trainingLocation,
})

function yearsSince(day: string | undefined): string | undefined {
  const years = day && new Date().getFullYear() - Number(day.slice(0, 4))
  return years ? `${years}年` : undefined
}

function archiveJson(call: Call, role: Role) {
  const member = ownCareer(call, role, call.requireInt('SportType'))
  const info = {
    realName: member.name,
    photo: staffPhoto(call, member),
    height: member.height,
    weight: member.weight,
    cityID: member.cityId,
    career: yearsSince(member.settledOn),
    settleDate: member.settledOn,
    isAudit: member.isApproved,
    maxCertificateLevel: member.certificates[0]?.level ?? -1,
  }
  const id = String(member.id)
  const certificates = member.certificates.map((one, at) => certificateJson(call, one, at))
  return role === 'coach'
    ? { cocahInfo: { ...info, coachID: id, unit: member.unit }, cocahCertificateList: certificates }
    : { refereeInfo: { ...info, refereeID: id }, refereeCertificateList: certificates }
}

/** What was shown before may come back; anything else must have been uploaded. */
const picture = (call: Call, given: string | undefined, shown: readonly unknown[]) =>
  given && shown.includes(given) ? given : requireUpload(call, given)

function certificateOf(call: Call, row: unknown, old: readonly Certificate[]): Certificate {
  const form = new Params(isJson(row) ? row : {})
  const level = form.requireInt('certificateType')
  if (!form.flag('hasCertificate')) {
    const [trainer, trainingDate] = [form.requireText('trainer'), form.requireText('trainingDate')]
    return { level, trainer, trainingDate, trainingLocation: form.requireText('trainingLocation') }
  }
  const [number, date] = [form.requireText('certificateNumber'), form.requireText('certificateDate')]
  if (number.includes('*')) throw new Refusal('证书编号格式不正确')
  const shown = old.map((one) => certificateImage(call, one))
  return { level, number, date, image: picture(call, form.text('certificateImage'), shown) }
}

function formOf(call: Call, member?: StaffMember) {
  const old = member?.certificates ?? []
  return {
    height: call.requireInt('height'),
    weight: call.requireInt('weight'),
    cityId: call.requireInt('cityID'),
    photo: picture(call, call.text('photo'), member ? [staffPhoto(call, member)] : []),
    unit: call.text('unit'),
    certificates: call.list('certificates').map((row) => certificateOf(call, row, old)),
  }
}

const start = (role: Role) => (call: Call) => {
  const [user, sportType] = [call.requireUser(), call.requireInt('sportType')]
  if (user.authStatus !== AuthStatus.verified || !user.realName) throw new Refusal('请先完成实名认证')
  const store = storeOf(call, role)
  if (store.ofUser(user.id, sportType)) throw new Refusal(`您已经是该项目的${TITLES[role]}`)
  const { name, idCard } = user.realName
  const person = { userId: user.id, sportType, name, idCard, phone: user.phoneNo }
  store.add({ ...person, ...formOf(call), settledOn: dayText(Date.now()) })
}

/** A career that was rejected is reviewed again. */
const update = (role: Role) => (call: Call) => {
  const member = ownCareer(call, role, call.requireInt('sportType'))
  if (call.text(`${role}ID`) !== String(member.id)) throw new Refusal('只能修改自己的档案')
  Object.assign(member, formOf(call, member), { isApproved: member.isApproved || undefined })
}

export const handlers: Handlers = {
  MyCoach: (call) => archiveJson(call, 'coach'),
  MyReferee: (call) => archiveJson(call, 'referee'),
  StartCoachingCareer: start('coach'),
  StartRefereeCareer: start('referee'),
  CoachCareerUpdate: update('coach'),
  RefereeCareerUpdate: update('referee'),
}

export const controls: Handlers = {
  /** Decides on a user's career: `approved` or not. */
  reviewCareer(call) {
    const role = call.text('role') === 'referee' ? 'referee' : 'coach'
    const user = call.world.users.require(call.requireText('userId'))
    const member = storeOf(call, role).ofUser(user.id, call.requireInt('sportType'))
    if (!member) throw new Refusal('该用户没有此档案')
    member.isApproved = call.flag('approved') ?? true
    const outcome = member.isApproved ? '已通过审核' : '未通过审核，请修改后重新提交'
    call.world.notices.send(user, NoticeType.audit, `你的${TITLES[role]}档案${outcome}`)
  },
}
