/*
 * Draws one player record of the claim list with the button that fits its section and status. The
 * section decides first: an own record has no button and one claimed by somebody else can be
 * disputed. For the rest, the status of the item chooses between claiming, waiting and applying
 * again. The ways on lead to the same submit page, told apart by the kind they pass.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusTxtBtn } from '@/components/buttons/cus_txt_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { ClaimListItemDataModel } from '@/models/career/claim_list_data_model'
import { ClaimPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './claims.module.css'

/** Free to claim, claimed by somebody else, and the user's own already. */
export const ClaimSection = { open: 0, others: 1, own: 2 } as const

interface Props {
  section: number
  item: ClaimListItemDataModel
}

export function ClaimItemV({ section, item }: Props) {
  const { playerName, photo, competitionName, areaName, teamName } = item
  return (
    <article className={styles.item}>
      <CusImgCacheView
        url={photo}
        w={184}
        h={246}
        borderRadius={12}
        fit="cover"
        imageType={ImgCacheType.playerLogo_300}
        defImagePath={Res.defaultBestPlayer}
        defFit="cover"
      />
      <div className={styles.texts}>
        <header>
          <h2 className="ellipsis">{playerName}</h2>
          <Button section={section} item={item} />
        </header>
        <p className="clamp">联赛：{competitionName}</p>
        <p className="ellipsis">地区：{areaName}</p>
        <p className="ellipsis">球队：{teamName}</p>
      </div>
    </article>
  )
}

function Button({ section, item }: Props) {
  const shape = { width: 135, height: 56, textSize: 26 }
  // The kind is 0 for a claim and 1 for a dispute; a new application repeats the refused one's
  // reqType.
  const launch = (kind: number | undefined) =>
    void G.pushNamedCallBack('/claimSubmitPage', ClaimPageRouter.of({ kind, item }))
  if (section === ClaimSection.own) return null
  if (section === ClaimSection.others) {
    return (
      <CusTxtBtn {...shape} text="申诉" textColor="var(--theme)" bgColor="#fff" onTap={() => launch(1)} />
    )
  }
  const plate = (text: string, color: string, onTap?: () => void) => (
    <CusTxtBtn {...shape} text={text} textColor="#fff" bgColor={color} borderColor={color} onTap={onTap} />
  )
  const explain = () =>
    void G.showCustomDialog({
      title: '拒绝理由',
      contentText: item.reason ?? '',
      leftBtnText: '重新申请',
      // The dialog has to be popped before the submit page is pushed, or the pop would take away
      // that page instead.
      leftOnTap: () => {
        G.pop()
        launch(item.reqType)
      },
    })
  switch (item.validateSataus) {
    case 0:
      return plate('认领', 'var(--theme)', () => launch(0))
    case 1:
      return plate('审核中', '#FF4309', () => G.toast('审核工作人员正在努力核对中…'))
    case 3:
      return plate('被拒绝', '#A0AED7', explain)
    // Looks like status 0 but has no tap handler; an undefined status also ends here.
    default:
      return plate('认领', 'var(--theme)')
  }
}
