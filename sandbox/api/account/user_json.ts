/*
 * Builds the JSON of a user in three layers. userJson gives the public fields, ownJson adds the
 * phone number, bindings, roles and details, and signedInJson adds the access token. A field added
 * to an inner layer therefore shows up in the outer ones too.
 */
import type { Call } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { hasCheckedIn } from '../../world/check_ins.ts'
import { timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import { Sport } from '../../world/sports.ts'
import { AuthStatus, type SignedIn, type User } from '../../world/users.ts'

/**
 * 30.5 days in milliseconds. It is added to the current time on each call, so the reported expiry
 * moves along and is never reached.
 */
const VIP_MS_LEFT = 30.5 * 86_400_000

/** A user as the caller sees them. */
export function userJson({ world, origin, user: caller }: Call, user: User) {
  const { id, nickName, sex, level, signature, vipId } = user
  // praiseSum walks all contents on each call and matches authors by object, not by id. Two posts
  // liked by 3 and 4 users give "7", as text.
  return {
    id,
    nickName,
    sex,
    level,
    signature,
    vipId,
    photo: user.photo ?? pictureUrl(origin, 'avatar', nickName),
    lvLabel: `Lv.${level}`,
    lvColor: level >= 10 ? '#FF8A00' : '#0090FF',
    isFavorite: world.follows.has(caller, FavoriteType.user, id),
    praiseSum: String(
      world.contents.all.reduce((sum, one) => sum + (one.author === user ? one.likedBy.size : 0), 0),
    ),
    fansSum: world.follows.to(FavoriteType.user, id).length,
    followManSum: world.follows.by(user, FavoriteType.user).length,
  }
}

/** A user as they see themselves. */
export function ownJson(call: Call, user: User) {
  const { wechat } = user.bindings
  const { coaches, referees } = call.world.staff
  // Turns the lookup into 1 or 0, the form in which the role flags go out.
  const hasRole = (store: typeof coaches, sport: number) => Number(store.ofUser(user.id, sport) !== undefined)
  const hasCareer = (sport: number) => Number(call.world.players.ofUser(user.id, sport) !== undefined)
  // The order of the spreads matters, since later keys replace earlier ones. A new user's photo
  // becomes an empty string although userJson has filled in a picture, and details must come
  // before the fixed fields so that they can't replace them.
  return {
    ...userJson(call, user),
    ...user.details,
    ...(user.isNew && { photo: '' }),
    ...(wechat && {
      wechatUnionid: `union-${wechat.openid}`,
      wechatNickname: wechat.nickname,
      wechatAvatar: pictureUrl(call.origin, 'avatar', wechat.nickname),
    }),
    userName: user.userName,
    phoneNo: user.phoneNo,
    updatedNickname: user.isNew ? 0 : 1,
    authStatus: user.authStatus ?? AuthStatus.none,
    canLive: user.canLive ?? false,
    todaySign: hasCheckedIn(call.world, user),
    roomID: user.roomID,
    isFbPlayer: hasCareer(Sport.football),
    isBtbPlayer: hasCareer(Sport.basketball),
    isFbCoach: hasRole(coaches, Sport.football),
    isBtbCoach: hasRole(coaches, Sport.basketball),
    isFbReferee: hasRole(referees, Sport.football),
    isBtbReferee: hasRole(referees, Sport.basketball),
    vipExpireTime: user.vipId && timeText(Date.now() + VIP_MS_LEFT),
  }
}

export function signedInJson(call: Call, { user, accessToken }: SignedIn) {
  return { ...ownJson(call, user), accessToken }
}
