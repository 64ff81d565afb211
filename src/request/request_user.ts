/*
 * Sends the requests around the user's account: signing in, the phone number and profile, follows,
 * careers, orders and uploads. Most methods only shape a body and read the reply into a model,
 * while changes run through shared private steps. The sign-in methods and `register` end in
 * `_signIn`, which puts the user into `UserModelNoti` before the caller sees the reply. Changes to
 * the user's record pass through `_changeUser`, which reads the record again to find out what
 * became of a lost answer, and once more after success. `CacheUserTool.user` is the shared state:
 * its tokens are carried over into profiles that arrive without them.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ClaimSubmitUpdateModel, FollUserEBModel, HomeCareerEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { SportType as Sport } from '@/common/sport_type'
import { FansDataModel, MyDataModelFollow, MyIsFavModel } from '@/models/account/follow_models'
import { RealNameAuthModel } from '@/models/account/login_models'
import { MyAssetsModel } from '@/models/account/my_assets_model'
import { UserDataModel } from '@/models/account/user_data_model'
import { ArchiveDataModel } from '@/models/career/archive_data_model'
import { ClaimListDataModel } from '@/models/career/claim_list_data_model'
import type { CoachCerCommandModel } from '@/models/career/staff_archives'
import type { UserRequestClaimModel } from '@/models/career/user_request_claim_model'
import { FindPlazaModel } from '@/models/content/feed_models'
import { AliOssUploadConfig } from '@/models/content/publish_models'
import { MineMatchDataModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { UserMatOrderModel } from '@/models/match/user_mat_order_model'
import { FuncFeeOrderAndExpireInfoModel } from '@/models/wallet/func_fee_models'
import { StadiumVideoOrderDataModel } from '@/models/wallet/stadium_video_order_data_model'
import { GraphValidateCode } from '@/pages/login/graph_validate_code_dialog'
import { Platform } from '@/platform/host'
import { parseStr } from '@/platform/loose'
import type { Json } from '@/platform/model'
import { whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { UserModelNoti } from '@/provider/user_model_noti'
import { hasPlayerArchive, hasStaffArchive, type StaffKind } from '@/service/player_archive'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { changing } from './changes_settled'
import { askFollowed, type Followed, learnFollowed, sendFollow } from './follows'
import { SESSION_ENDED } from './http_client'
import { Reply } from './reply'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'

/** The states of a real-name check that has gone through, at least to the reviewers. */
const AUTHENTICATED = [1, 2]
/** The title of the page with the account's data. */
const PROFILE = '个人信息'
/**
 * Shared by the match lists and the fee query, so a new wording shows in all of them.
 */
const LIST_FAILED = '列表查询失败'

/**
 * These names are the app's own. Each method maps them to what its endpoint takes, which differs
 * even between similar endpoints: `Phoneno` in one, `phoneno` in another.
 */
interface PhoneCode {
  phone: string
  /** That the phone got. */
  code: string
}

/** Of WeChat or QQ. */
interface ExternalAccount {
  /**
   * Goes out as `Openid` when signing in with WeChat, `openid` when binding WeChat and `UserID`
   * when signing in with QQ.
   */
  openid: string
  token: string
}

/**
 * Without a sport, `sportType` goes on as undefined and isn't replaced by a default.
 */
interface InSport {
  sportType?: number
}

/** A measure goes as it was typed or as it was read. */
type Measure = number | string | undefined

/**
 * What coaches and referees have in common. Most of these fields are spread into the request body
 * under their own names, so renaming one here also renames what is sent.
 */
interface StaffCareer {
  sportType: Id
  photo: Text
  weight: Measure
  height: Measure
  certificates: CoachCerCommandModel[]
  cityID: Id | string
}

/**
 * 2 on iOS and 1 elsewhere. `register` sends a fixed 1 and `verifyUserPhone` sends 3 on iOS, so
 * neither can use this without changing what the server gets.
 */
function _client(): number {
  return Platform.isIOS ? 2 : 1
}

/** Profiles come without the tokens, which the user's own record must keep. */
function _profile(reply: Reply): UserDataModel | undefined {
  const user = reply.one(UserDataModel)
  const { id, accessToken, refreshToken } = CacheUserTool.user ?? {}
  // With user 7 signed in, a profile with id 7 gets the cached tokens, while one with id 8 is
  // returned as it came. The tokens are written onto the parsed profile, not onto the cached user.
  return user && user.id === id ? Object.assign(user, { accessToken, refreshToken }) : user
}

export class RequestUser extends RequestGroup {
  // Signing in. When the reply is `ok`, the user is signed in.

  /** `password` can be an SMS code, as `type` says. */
  login(body: { account: string; password: string; type: number }) {
    const form = spelled(body, 'Account', 'Password', 'Type')
    return this._signIn(this.post('UserLogin', { ...form, Client: _client() }))
  }

  /**
   * The body goes out as the caller built it: no `Client` is added here, unlike in the password,
   * WeChat and QQ sign-ins.
   */
  oneKeyLogin(body: Json) {
    return this._signIn(this.post('UserLoginQuick', body))
  }

  wechatLogin({ openid, token }: ExternalAccount) {
    const body = { Openid: openid, AccessToken: token, Client: _client() }
    return this._signIn(this.post('UserWechatLogin', body))
  }

  qqLogin({ openid, token }: ExternalAccount) {
    const body = { AccessToken: token, UserID: openid, Client: _client() }
    return this._signIn(this.post('UserQQLogin', body))
  }

  appleIDLogin(body: Json) {
    return this._signIn(this.post('UserAppleLogin', body))
  }

  /**
   * Even if the account was made, a lost answer leaves no user to sign in with. So the number is
   * looked up, and if it is taken, `taken` tells the user to go back and sign in. That reply holds
   * no user, so `_signIn` ends it as a refusal.
   */
  register({ phone, code }: PhoneCode) {
    const body = { Phoneno: phone, VerCode: code, Client: 1 }
    const sending = this.post('UserRegister', body, { place: '该号码能否登录' })
    const isTaken = () => this.verifyUserPhone(phone)
    const taken = new Reply({ code: 0, msg: '该号码已注册，请返回登录' })
    return this._signIn(this.settle(sending, isTaken, taken), '注册失败')
  }

  /** The new token is `data.token`. */
  UserRefreshToken() {
    return this.post('UserRefreshToken', undefined, { quiet: true })
  }

  // The phone number and the password

  /** Opens the captcha. Once it is passed the SMS code is asked for, and `callback` hears the reply's code. */
  showGraphValidateCode(callback: ((code: number) => void) | undefined, codeType: number, phone: string) {
    return GraphValidateCode.show(callback, codeType, phone)
  }

  /** `randstr` and `ticket` come from the captcha. Shows the outcome and answers its code. */
  async loadSmsCode({
    phone,
    ...captcha
  }: {
    codeType: number
    phone: string
    randstr: string
    ticket: string
  }) {
    const body = { Phoneno: phone, ...spelled(captcha, 'CodeType', 'Randstr', 'Ticket') }
    const reply = await this.post('SendVerifyCode', body, { place: '短信' })
    // `okOrToast` has already shown a refusal, so this toast is for success alone and the user
    // sees one message per request.
    if (reply.okOrToast('获取验证码失败')) G.toast(reply.msg ?? '获取验证码成功')
    // A reply without a code is answered as 0.
    return reply.code ?? 0
  }

  verifyCode({ codeType, phone, code }: PhoneCode & { codeType: number }) {
    return this.post('ValidPhoneCode', { CodeType: codeType, Phoneno: phone, VerCode: code })
  }

  /** Whether the number belongs to an account. Fails when the server doesn't tell. */
  async verifyUserPhone(Phoneno: string | undefined) {
    const reply = await this.post('VerifyUserPhone', { Phoneno, Client: Platform.isIOS ? 3 : 1 })
    // A boolean in `data` counts whatever the reply's code is. Without one, `accepted` makes a
    // refusal fail, and an accepted reply means false.
    return typeof reply.data === 'boolean' ? reply.data : reply.accepted().data === true
  }

  /**
   * No record shows whether a password was changed, so a lost answer isn't looked up as it is for
   * the phone number. `place` names what the user can try instead: signing in with the new
   * password.
   */
  resetPassword({ phone, code, password }: PhoneCode & { password: string }) {
    const body = { NewPwd: password, Phoneno: phone, VerCode: code }
    return this.post('UserResetPwd', body, { place: '新密码能否登录' })
  }

  async userBindingPhone({ phone, code }: PhoneCode) {
    const body = { Phoneno: phone, VerCode: code }
    const sending = this.post('UserBindingPhone', body, { place: PROFILE })
    // A lost answer counts as done when the record, read again, holds the number just sent.
    return (await this._changeUser(sending, ({ phoneNo }) => phoneNo === phone)).orRefusal('绑定失败')
  }

  async changeBindPhone({ phone, code }: PhoneCode) {
    // This endpoint gets its keys with a small first letter, unlike the other phone requests.
    const body = { phoneno: phone, verCode: code }
    const sending = this.post('UserPhoneChangeBinding', body, { place: PROFILE })
    return (await this._changeUser(sending, ({ phoneNo }) => phoneNo === phone)).orRefusal('改绑失败')
  }

  // The account

  async detail() {
    const reply = await this.post('UserInfo')
    // Goes through `_profile`, so that the result still has the session's tokens and can stand in
    // for the signed-in user.
    return reply.hasData ? _profile(reply) : undefined
  }

  updateDetail(user: UserDataModel) {
    // The photo and the sex also go out as `avatar` and `gender`. They come after the spread, so
    // they win over equal keys from `toJson`.
    const body = { ...user.toJson(), avatar: user.photo, gender: user.sex }
    const sending = this.post('UserInfoUpdate', body, { place: PROFILE })
    // After a lost answer the saved record has to equal the sent one in full, order of fields
    // included. One differing field makes the update count as not done.
    return this._changeUser(sending, (saved) => JSON.stringify(saved) === JSON.stringify(user))
  }

  bindWechat({ openid, token }: ExternalAccount) {
    const body = { openid, AccessToken: token, Client: String(_client()) }
    // Has to be read before the request goes out. The check compares the id from before with the
    // one in the reread record, and a difference means that the binding took.
    const old = CacheUserTool.user?.wechatUnionid
    const sending = this.post('UserWeChatBind', body, { place: PROFILE })
    return this._changeUser(sending, ({ wechatUnionid }) => wechatUnionid !== old)
  }

  /** Applies for closing the account, which ends the session; accepted with `status` 1. */
  userDestory() {
    const sending = this.post('UserWrittenOff', undefined, { place: '能否重新登录' })
    const ask = () => this.post('UserInfo', undefined, { asksSession: true })
    // Closing the account ends the session, so after a lost answer a record request that comes
    // back with `SESSION_ENDED` shows that the closing took.
    return this.settle(sending, async () => (await ask()).code === SESSION_ENDED)
  }

  /** The daily check-in. */
  userSign() {
    const sending = this.post('UserSign', undefined, { place: '任务中心' })
    // The flag covers the whole day, so a check-in made earlier today also counts as done.
    return this._changeUser(sending, ({ todaySign }) => todaySign)
  }

  async myAssets() {
    const reply = await this.post('myAssets')
    // A refusal gives undefined without telling the user; the caller decides what to show.
    return reply.ok ? reply.one(MyAssetsModel) : undefined
  }

  // The real-name check

  async userGetValidation() {
    return (await this.post('UserGetValidation')).one(RealNameAuthModel)
  }

  userOcrSign() {
    return this.post('UserOcrSign', { ocrType: '1' })
  }

  userGetFaceID(body: Json) {
    return this.post('UserGetFaceID', body)
  }

  userValidation(body: Json) {
    const sending = this.post('UserValidation', body, { place: '身份认证' })
    // A record without a status counts as 0, which isn't among the authenticated states, so a
    // missing field never passes for a finished check.
    return this._changeUser(sending, ({ authStatus = 0 }) => AUTHENTICATED.includes(authStatus))
  }

  // Other users, follows and favourites

  async getUserPerson(userID: Text, { isQuiet = false } = {}) {
    const reply = await this.post('UserPerson', { userID })
    // `isQuiet` only decides whether a refusal is shown; the answer is undefined either way. The
    // user's own profile can be asked for here too and keeps its tokens through `_profile`.
    return (isQuiet ? reply.ok : reply.okOrToast()) ? _profile(reply) : undefined
  }

  async getUserFans(body: { userID: Text; minTime: Text }) {
    return (await this.post('UserFans', spelled(body, 'MinTime'))).orTell().page(FansDataModel)
  }

  async getUserFlows(body: { userID: Text; minTime: Text }) {
    return (await this.post('UserFlows', spelled(body, 'MinTime'))).orTell().page(FansDataModel)
  }

  async getMyFollow({ minTime }: { minTime?: string } = {}) {
    const reply = await this.post('MyFollow', { MinTime: minTime, FollowType: 2 })
    const follows = reply.orTell().page(MyDataModelFollow)
    // The list also tells the rest of the app whom the user follows, so reading a page here has an
    // effect beyond its return value.
    learnFollowed(follows.list, reply)
    return follows
  }

  async getMyIsFavorite(Ids: string[], FavoriteType: FavType, { sportType }: InSport = {}) {
    const reply = await askFollowed(this.client, Ids, { type: FavoriteType, sportType })
    const states = reply.list(MyIsFavModel)
    // Type and sport are filled in from the request, since it asks about one type in one sport and
    // only the id and the state are taken from each row.
    const news = states?.map(({ id, isFavorite }) => ({ type: FavoriteType, id, sportType, is: isFavorite }))
    // The time of asking goes along because the states are those of that moment, not of the
    // reply's arrival. Without a list nothing is learnt, and the caller gets undefined.
    Provider.of(Relations).learn(news ?? [], reply.askedAt)
    return states
  }

  /** Answers whether it worked. */
  async userFavoriteCreate(id: Text, type: FavType, { sportType }: InSport = {}) {
    const followed = await this._follow({ type, id, sportType }, true)
    // Recorded only once the follow has worked. `userFavoriteDelete` records nothing.
    if (followed) UserActivityEventUtil.followed(id, type, sportType)
    return followed
  }

  userFavoriteDelete(id: Text, type: FavType, { sportType }: InSport = {}) {
    return this._follow({ type, id, sportType }, false)
  }

  async getMineCollection(favoriteType: number, { minTime, page }: { minTime?: string; page?: number } = {}) {
    const reply = await this.post('MyFavorite', { favoriteType, minTime, page })
    return reply.page(FindPlazaModel)
  }

  // The player's career

  getMyCareerData(sportType: Id) {
    return this.post('MyCareerData', { sportType })
  }

  async getMineArcHives(sportType: Id) {
    // Keeps only the archive. A caller that has to tell "no player" from another failure needs the
    // code, and so `getMineArcHives2`.
    return (await this.getMineArcHives2(sportType)).one(ArchiveDataModel)
  }

  /** Code 401 says that the user is no player of that sport. */
  getMineArcHives2(SportType: Id) {
    return this.post('MyPlayer', { SportType })
  }

  /** Asks for the player's name first. Answers the reply's code; 0 without a name. */
  async createPlayerLife(SportType: Id) {
    // The dialog's code is loaded on demand and may not be handed over. Then, as with an empty or
    // cancelled name, nothing is sent and the answer is 0.
    const dialog = await whileHere(import('@/pages/career/career_open_input_name_dialog'))
    const PlayerName = await dialog?.CareerOpenInputNameDialog.show()
    if (!PlayerName) return 0
    const creating = this._startCareer('player', SportType, 'PlayerCreated', { SportType, PlayerName })
    // `loadingShow` runs right here, while the request is under way, and what it returns is called
    // once the request ends, whether it worked or not.
    const reply = await creating.finally(G.loadingShow())
    // Read after the wait, so that a user who has signed out in the meantime isn't put back.
    const { user } = CacheUserTool
    if (reply.okOrToast('操作失败') && user) {
      // `_changeUser` doesn't wait for its last reload, so the flag is set by hand to make the new
      // player count at once. Other sports set no flag here.
      if (SportType === Sport.football) user.isFbPlayer = true
      if (SportType === Sport.basketball) user.isBtbPlayer = true
      // It is the same object, but changing its fields doesn't pass through `UserModelNoti`; the
      // assignment does.
      Provider.of(UserModelNoti).user = user
    }
    return reply.code ?? 0
  }

  playerUpdate(sportType: Id, archive: ArchiveDataModel) {
    // Just these archive fields are sent, each under the endpoint's spelling. A field added to the
    // model isn't saved until it is listed here too.
    const body = {
      SportType: sportType,
      PlayerID: archive.playerID,
      Name: archive.playerName,
      Height: archive.height,
      Weight: archive.weight,
      PlayerState: archive.playerState,
      BallAge: archive.ballAge,
      Age: archive.age,
      UseFoot: archive.useFoot,
      AreaID: archive.areaID,
      Profile: archive.profile,
      Photo: archive.photo,
      Position: archive.position,
      ShirtNo: archive.shirtNo,
      Profession: archive.profession,
    }
    return this.change('player', archive.playerID, 'PlayerUpdate', body, { isRenamed: true })
  }

  async getMyAllMatch(body: Ids<'matchStatus' | 'sportType'> & { minTime: unknown }) {
    const reply = await this.post('MyAllMatch', body)
    // A page that can't be read is replaced by an empty model below, so callers need no check for
    // undefined.
    const page = reply.orTell(LIST_FAILED).orToast(reply.one(MineMatchDataModel), LIST_FAILED)
    return page ?? new MineMatchDataModel()
  }

  async userReqClaimPlayers(SportType: Id) {
    const reply = await this.post('UserReqClaimPlayers', { SportType })
    // Undefined stands for a refusal, which the caller can thus tell from a page without claims.
    return reply.ok ? reply.page(ClaimListDataModel) : undefined
  }

  userReqClaim(claim: UserRequestClaimModel) {
    const { sportType, reqProof = [] } = claim
    // The proofs travel as one JSON string inside the body: `['a']` goes out as `["a"]`, and a
    // claim without proofs sends `[]`. The key stands after the spread so that it replaces any
    // `ReqProof` from `toJson`.
    const body = { ...claim.toJson(), ReqProof: JSON.stringify(reqProof) }
    const sending = this.post('UserReqClaim', body, { place: '数据认领' })
    return this.announce(sending, () => ClaimSubmitUpdateModel.of({ sportType }))
  }

  // The careers of coaches and referees

  getCoachJudgeID(body: Ids<'sportType'> & { userID: Text }) {
    return this.post('UserCoachAndRefereeID', spelled(body, 'userId'))
  }

  getMyCoach(SportType: Id) {
    return this.post('MyCoach', { SportType })
  }

  getMyReferee(SportType: Id) {
    return this.post('MyReferee', { SportType })
  }

  /** `unit` is the employer. */
  coachingCareerUpdate(
    isNew: boolean,
    coachID: Id | string,
    { unit, cityID, ...career }: StaffCareer & { unit: Text },
  ) {
    // A new career has no id yet, so `coachID` is ignored, and the user's record is read again
    // because it tells who has a career. An update needs the id and goes out without that reload.
    return isNew
      ? this._startCareer('coach', career.sportType, 'StartCoachingCareer', { ...career, unit, cityID })
      : this.change('coach', coachID, 'CoachCareerUpdate', { ...career, coachID, unit, cityID })
  }

  /**
   * Works as for coaches, but without an employer. `refereeID` counts only when `isNew` is false.
   */
  refereeCareerUpdate(isNew: boolean, refereeID: Id | string, { cityID, ...career }: StaffCareer) {
    return isNew
      ? this._startCareer('referee', career.sportType, 'StartRefereeCareer', { ...career, cityID })
      : this.change('referee', refereeID, 'RefereeCareerUpdate', { ...career, refereeID, cityID })
  }

  async getStaffCareerMatchList(body: Ids<'sportType'> & { staffID: Id | string; staffTypes: number[] }) {
    const reply = await this.post('StaffCareerMatchList', spelled(body, 'staffId'))
    return reply.orTell(LIST_FAILED).orToast(reply.list(MatInfoDataModel), LIST_FAILED) ?? []
  }

  // Orders

  async funcFeeOrderAndExpireInfo(body: Ids<'sportType'> & { matchID: Text }) {
    const reply = await this.post('FuncFeeOrderAndExpireInfo', spelled(body, 'matchId'))
    return reply.orToast(reply.one(FuncFeeOrderAndExpireInfoModel), LIST_FAILED)
  }

  async getMineMatchLiveOrders(Page: number) {
    const reply = await this.post('QueryMyMatchOrders', { Page })
    // A refusal fails here, while an accepted reply without `orders` is simply an empty list. So
    // an empty result never hides a refusal.
    return reply.accepted().list(UserMatOrderModel, 'orders') ?? []
  }

  async getStadiumVideoOrder(Page: number) {
    return (await this.post('GetStadiumVideoOrder', { Page })).accepted().rows(StadiumVideoOrderDataModel)
  }

  // Uploads

  /** `path` is the key of the object to be written. */
  async GetAliOssConfig(path: string) {
    return (await this.post('GetAssumeRole', { path })).one(AliOssUploadConfig)
  }

  async getTXUploadSignature(classID: string) {
    const reply = await this.post('UploadSignature', { classId: classID })
    return reply.orToast(parseStr(reply.map?.signature))
  }

  /**
   * Every way of signing in ends here. The user is stored before the reply is returned, so a
   * caller that sees `ok` can already rely on the signed-in user.
   */
  private async _signIn(sending: Promise<Reply>, failure = '登录失败'): Promise<Reply> {
    const reply = await sending
    if (!reply.ok) return reply.orRefusal(failure)
    const user = reply.one(UserDataModel)
    // A reply can be `ok` and still hold no usable user. An empty `Reply` takes its place, since
    // passing on the original would tell the caller that the sign-in worked.
    if (!user?.id) return new Reply().orRefusal(failure)
    Provider.of(UserModelNoti).user = user
    return reply
  }

  /**
   * Three layers around one request: the change itself, the event for the home page, and the
   * reload of the user. `kind` also picks the check that settles a lost answer.
   */
  private _startCareer(kind: 'player' | StaffKind, sportType: Id, endpoint: string, body: Json) {
    const sending = this.change(kind, undefined, endpoint, body)
    const announced = this.announce(sending, () => new HomeCareerEBModel())
    // The check looks the archive up by sport instead of using the record passed to it. It relies
    // on `_changeUser` running it only after the reload has finished.
    return this._changeUser(announced, () =>
      kind === 'player' ? hasPlayerArchive(sportType) : hasStaffArchive(kind, sportType),
    )
  }

  /** For what changes the user's record. Read again, it also tells what has become of a lost answer. */
  private async _changeUser(
    sending: Promise<Reply>,
    isDone: (user: UserDataModel) => unknown,
  ): Promise<Reply> {
    // The function runs when the answer is lost. False means that the change didn't take, and
    // nothing means that it can't be told: if '138' was sent and the record still says '139', the
    // binding has failed.
    const reply = await this.settle(changing('profile', sending), async () => {
      const user = await G.reloadUser()
      // Without a record the outcome stays open, and the reload is made up for when the network is
      // back.
      if (!user) NetStateTool.whenOnline(() => void G.reloadUser())
      return user && isDone(user)
    })
    // Not awaited, so the caller gets its reply without delay but may still see the old record for
    // a moment.
    if (reply.ok) void G.reloadUser()
    return reply
  }

  private async _follow(thing: Followed, isFavorite: boolean) {
    const { ok } = await sendFollow(this.client, thing, isFavorite, { PublishDate: null })
    // Fired after following and unfollowing alike, but only for users; other things that can be
    // followed cause no event.
    if (ok && thing.type === FavType.user) G.eventBus.fire(new FollUserEBModel())
    return ok
  }
}
