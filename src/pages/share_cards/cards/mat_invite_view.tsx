/*
 * Draws an invitation in three variants. `invite.type` selects the texts, the inviter and the
 * content of the first code; the layout stays the same, except that an organiser's invitation
 * leaves out the competition's cover and name. Two codes close the card: a QR code drawn here from
 * a text, and an applet code loaded as a picture from `appletCodeUrl`.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusProgressView } from '@/components/lists/empty_views'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { ShareInviteModel } from '@/models/content/share_invite_model'
import { appletCodeUrl } from '@/utils/files/applet_code'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { StringTool } from '@/utils/text/string_tool'
import styles from './mat_invite_view.module.css'
import { QRCodeCenterImgView } from './qr_code_center_img_view'

/**
 * Both codes are shown at this size, so that they match. The applet picture is requested with a
 * width of its own, 340.
 */
const CODE_SIZE = 260
/** What three and two lines hold. */
const COMPETITION_LENGTH = 54
/**
 * Applies to a team's name and to a user's nickname alike.
 */
const INVITER_LENGTH = 26

/**
 * Shared by the team and the competition variant, since both lead to a registration.
 */
const REGISTERING = '使用微信扫码，在线填写报名材料'
/**
 * The three sets need the same keys, because the view reads whichever set was chosen without
 * asking for its kind.
 */
const TEAM = {
  title: '随队参赛邀请函',
  hint: REGISTERING,
  invites: '邀请随队参与本次赛事',
  code: '公众号报名',
  appletCode: '小程序报名',
}
const COMPETITION = {
  title: '赛事报名',
  hint: REGISTERING,
  invites: '邀请您参与本次赛事',
  code: '扫码关注比赛',
  appletCode: '小程序报名',
}
/**
 * Has a hint of its own: the organiser applies to manage a competition instead of registering for
 * one.
 */
const ORGANISER = {
  title: '赛事入驻邀请函',
  hint: '扫码填写赛事申请，使用Korvel管理赛事',
  invites: '邀请您入驻赛事',
  code: '扫码管理赛事',
  appletCode: '小程序管理赛事',
}

/** The invitation of a team's players (type 0), to a competition (1) or of an organiser (3). */
export function MatInviteView({ shareInvite: invite }: { shareInvite: ShareInviteModel }) {
  const isOfTeam = invite.type === 0
  const isOfOrganiser = invite.type === 3
  // Type 0 gives the team's texts and 3 the organiser's. Other values, a missing type among them,
  // fall through to the competition's.
  const texts = isOfTeam ? TEAM : isOfOrganiser ? ORGANISER : COMPETITION
  // Read once per render from the cache and not subscribed to, so a later change of user does not
  // redraw the card by itself.
  const { user } = CacheUserTool
  const inviter = isOfTeam
    ? { name: invite.teamName, picture: invite.teamLogo, about: `共${invite.teamPlayerSum ?? 0}人` }
    : { name: user?.nickName, picture: user?.photo, about: '邀请方' }
  // The first code holds `gzhQRContent` for a team and `compQRContent` for the others, with the
  // competition's logo in its middle either way. A missing `scene` or `page` goes to
  // `appletCodeUrl` as an empty text. The applet code's placeholder is marked `aria-busy` and its
  // error picture `data-missing`, so the two states can be told apart in the page.
  return (
    <article className={styles.page}>
      <h1>{texts.title}</h1>
      <p>{texts.hint}</p>
      <div className={styles.card}>
        {!isOfOrganiser && (
          <div className={styles.competition}>
            <CusImgCacheView url={invite.compCover} w={200} h={120} fit="cover" defImagePath={Res.noData1} />
            <h2>{StringTool.shorten(invite.compName, COMPETITION_LENGTH)}</h2>
          </div>
        )}
        <div className={styles.inviter}>
          <CusImgCacheView
            url={inviter.picture}
            w={120}
            h={120}
            fit="cover"
            borderShape="circle"
            defImagePath={isOfTeam ? SportTool.getTeamLogo(invite.sportType) : Res.defaultAvatar}
          />
          <h3>
            {StringTool.shorten(inviter.name, INVITER_LENGTH)}
            <small>{inviter.about}</small>
          </h3>
          <p>{texts.invites}</p>
        </div>
        <div className={styles.codes}>
          <figure>
            <QRCodeCenterImgView
              qrData={isOfTeam ? invite.gzhQRContent : invite.compQRContent}
              centerImgUrl={invite.compLogo}
              qrSize={CODE_SIZE}
              qrPadding={16}
              centerImgSize={56}
            />
            <figcaption>{texts.code}</figcaption>
          </figure>
          <figure>
            <CusImgCacheView
              url={appletCodeUrl({ width: 340, scene: invite.scene ?? '', page: invite.page ?? '' })}
              w={CODE_SIZE}
              h={CODE_SIZE}
              alt="小程序码"
              customPlaceholder={
                <div aria-busy>
                  <CusProgressView />
                </div>
              }
              customErrorWidget={<img className={styles.missing} src={Res.noData1} alt="" data-missing />}
            />
            <figcaption>{texts.appletCode}</figcaption>
          </figure>
        </div>
      </div>
      <img className={styles.logo} src={Res.launchLogo} alt="Korvel" />
    </article>
  )
}
