/*
 * Draws the form for a new team: logo, name, sport, place and, for football and basketball, a code
 * for joining. Typed text goes straight into CreateTeamState through change(), while the logo,
 * sport and place open pickers through the state's methods. The checks are made in state.submit(),
 * so the button can be pressed with an incomplete form and the state tells what is missing.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { digitsOnly } from '@/utils/text/phone_number'
import { openInsurance } from '@/utils/web/open_insurance'
import styles from './create_team.module.css'
import { type CreateTeamProps, CreateTeamState } from './create_team_state'

/**
 * Spread first in each row, so that a prop after it wins: the name row turns the icon off again
 * with showIcon={false}.
 */
const ROW = { className: styles.row, textClassName: styles.text, showBottomBorder: true, showIcon: true }

/**
 * The sport and place rows have enabled={false} and an onTap, so their text comes from a picker
 * and not from typing. The code row takes up to four digits and is drawn just for football and
 * basketball; choosing a sport clears its value.
 */
export default function CreateTeamBody(props: CreateTeamProps) {
  const state = useViewState(CreateTeamState, props)
  // Read again at each drawing, because the state changes this one team object in place and
  // doesn't replace it.
  const { teamName, sportType, areaName, entryCode } = state.team
  // Submitting shows no overlay, so this flag is what blocks a second tap: it makes the logo and
  // the fields inert and changes the button. The title bar stays usable, and the state copes with
  // someone going back.
  const isSubmitting = state.isRunning()
  return (
    <div className={styles.page}>
      <div className={styles.head} style={{ backgroundImage: `url(${Res.userTitleBackground})` }}>
        <AppNavBar
          title="创建球队"
          titleColor="#fff"
          titleWeight={700}
          bgColor="transparent"
          brightness="dark"
        />
        <button
          type="button"
          className={styles.logo}
          inert={isSubmitting}
          onClick={() => void state.chooseLogo()}
        >
          <CusImgCacheView
            url={state.logo ?? Res.png('default_select_pic')}
            w={172}
            h={172}
            fit="cover"
            borderShape="circle"
            defBgColor="#f3f3f3"
          />
          <span className="ellipsis">{teamName || '点击上传球队LOGO'}</span>
        </button>
      </div>
      <div className={styles.form} inert={isSubmitting}>
        <CusTextFieldRowView
          {...ROW}
          hintText="请输入球队名称（15字以内）"
          defaultText={teamName}
          maxLength={15}
          showIcon={false}
          onChange={(text) => state.change({ teamName: text })}
        />
        <CusTextFieldRowView
          {...ROW}
          enabled={false}
          hintText="选择球类"
          defaultText={SportTool.getSportName(sportType)}
          onTap={() => void state.chooseSport()}
        />
        <CusTextFieldRowView
          {...ROW}
          enabled={false}
          hintText="球队所在位置"
          defaultText={areaName}
          onTap={() => void state.choosePlace()}
        />
        {SportTool.isFootOrBasket(sportType) && (
          <CusTextFieldRowView
            {...ROW}
            hintText="入队验证码"
            defaultText={entryCode}
            formatter={digitsOnly}
            maxLength={4}
            onChange={(text) => state.change({ entryCode: text })}
          />
        )}
        <Button size="large" className={styles.submit} disabled={isSubmitting} onClick={() => state.submit()}>
          {isSubmitting ? '提交中...' : '创建球队'}
        </Button>
      </div>
      {G.insuranceUrl && (
        <button type="button" className={styles.insurance} onClick={() => openInsurance(G.insuranceUrl)}>
          <img src={Res.png('ic_baoxian2')} alt="" />
          运动保险
          <Icon name="forward" />
        </button>
      )}
    </div>
  )
}
