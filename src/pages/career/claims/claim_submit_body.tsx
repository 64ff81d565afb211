/*
 * Draws the form in which the user backs a claim or an appeal with pictures. Pictures, texts and
 * progress live in the state object; this component draws them and passes the taps on. While the
 * state is running, the form is inert and the button disabled, so a second submission can't be
 * started from here and the pictures stay as they are during the upload. The progress display lies
 * outside the inert part and can still be tapped, which hides it without stopping the upload.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { PubGridView } from '@/components/forms/pub_grid_view'
import { UploadProgress } from '@/components/forms/upload_progress'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import type { ClaimPageRouter } from '@/routes/entity/team_routers'
import { Res } from '@/utils/look/res'
import { ClaimSubmitState } from './claim_submit_state'
import styles from './claims.module.css'

/**
 * The grid gets this as its upper bound. The lower bound of one picture is checked by `submit`.
 */
const MOST_PICTURES = 10

export default function ClaimSubmitView(props: { args: ClaimPageRouter }) {
  const state = useViewState(ClaimSubmitState, props)
  const { title, notice } = state.texts
  return (
    <div className={styles.page}>
      <AppNavBar title={title} />
      <CusIconBtn className={styles.notice} icon={<Icon name="error" />} interval={10} text={notice} />
      <main className={styles.form} inert={state.isRunning()}>
        <p>
          请提交可证明此条数据归属的相关资料(例如比赛现场照片、个人身着球衣照片、球员本人照片、比赛数据等)，资料越多越详尽，越有利于通过审核获得该数据。
        </p>
        <div className={styles.pictures}>
          <PubGridView
            pictures={state.pictures}
            layout="dotted"
            maximum={MOST_PICTURES}
            pickImages={(count) => state.pickPictures(count)}
            deleteIcon="pub_del_red_img"
            addLabel={
              <span className={styles.add}>
                <img src={Res.png('claim_add_img')} alt="" />
                点击上传图片
              </span>
            }
          />
        </div>
        <Button size="large" wide disabled={state.isRunning()} onClick={() => void state.submit()}>
          提交
        </Button>
      </main>
      <UploadProgress progress={state.progress} onTap={() => state.hideProgress()} />
    </div>
  )
}
