/*
 * Lists the users the signed-in user has blocked and lets each be removed after a confirmation.
 * The removal is sent first, and the row disappears only once the server has confirmed it, so the
 * list needs no reload and no rollback.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { ShieldDataModel } from '@/models/account/report_models'
import { rootNavigator } from '@/platform/navigator'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import styles from './settings.module.css'

export default function BlacklistV() {
  const shields = usePagedList<ShieldDataModel>({
    request: async () => (await new ShieldReqService().getShieldList()) ?? [],
    isWhole: true,
    worksOffline: true,
    isOwn: true,
  })

  // The empty default keeps the word 'undefined' out of the messages when a user has no nickname.
  const removeShield = ({ userID, nickname = '' }: ShieldDataModel) =>
    G.showCustomDialog({
      costs: true,
      title: '移除黑名单',
      contentText: `是否将用户【${nickname}】移除黑名单？`,
      rightOnTap() {
        // Taken before the request, because another route may be on top by the time the reply
        // arrives.
        const dialog = rootNavigator.top
        void shields.run(async () => {
          // A failed request counts as a refusal, so both end in the same message.
          const isGone = await new ShieldReqService().deleteShieldUser(userID).catch(() => false)
          G.toast(isGone ? `【${nickname}】移除成功` : `【${nickname}】移除失败`)
          // The dialog and the row stay after a failure, so the user can try again.
          if (!isGone) return
          rootNavigator.close(dialog)
          shields.remove((shield) => shield.userID === userID)
        })
      },
    })

  return (
    <>
      <AppNavBar title="黑名单" titleColor="#fff" bgColor="var(--theme)" brightness="dark" />
      <PagedListView
        list={shields}
        pullDown={false}
        renderItem={(shield) => (
          <article className={styles.shield}>
            <UserAvatar user={{ photo: shield.userPhoto }} size={74} />
            <div className={styles.who}>
              <h2 className="ellipsis">{shield.nickname}</h2>
              <time>{shield.shieldTime}</time>
            </div>
            <Button look="outlined" className={styles.remove} onClick={() => removeShield(shield)}>
              移除黑名单
            </Button>
          </article>
        )}
      />
    </>
  )
}
