/*
 * Draws the form for editing an existing team. LoaderView shows the form once ModifyTeamInfoState
 * has loaded the team, and the rows read from and write to that loaded record, which state.save()
 * then sends as it is. Small helpers build the props of the rows: text() for a text field, shirt()
 * for a colour, paragraph for the long texts. A newly chosen logo is the exception, as it stays in
 * the state as a path until saving.
 */
import type { ComponentProps } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { LoaderView } from '@/components/lists/loader_view'
import { PlayerShirtColor } from '@/components/match_card/player_shirt_color'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamModel } from '@/models/team/team_model'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { digitsOnly, phoneOnly } from '@/utils/text/phone_number'
import styles from './modify_team_info.module.css'
import { type ModifyTeamInfoProps, ModifyTeamInfoState } from './modify_team_info_state'

type RowProps = ComponentProps<typeof CusTextFieldRowView>

export default function ModifyTeamInfoBody(props: ModifyTeamInfoProps) {
  const state = useViewState(ModifyTeamInfoState, props)
  // The attribute is left out until the team is there, because React omits one that is undefined.
  return (
    <div className={styles.page} data-form={state.loader.phase === 'ready' || undefined}>
      <AppNavBar title="修改资料" />
      <LoaderView loader={state.loader} scrolls>
        {(team) => <Form state={state} team={team} />}
      </LoaderView>
    </div>
  )
}

/**
 * Saving makes the whole form inert, so the record can't be edited while it is being sent. The row
 * for the joining code takes up to six digits and is drawn just for football and basketball.
 */
function Form({ state, team }: { state: ModifyTeamInfoState; team: TeamModel }) {
  const isSaving = state.isRunning()
  const row: RowProps = {
    className: styles.row,
    titleClassName: styles.title,
    textClassName: styles.text,
    textAlign: 'right',
    showIcon: true,
  }
  // The keys of TeamModel that hold text, so that text('teamName') compiles and a key with a
  // number doesn't. The -? takes the optional mark off; with it, undefined would slip into the
  // union.
  type TextKey = {
    [K in keyof TeamModel]-?: TeamModel[K] extends string | undefined ? K : never
  }[keyof TeamModel]
  // Binds a row to one field of the team. It is spread before a row's own props where these must
  // win: the date and city rows then set enabled={false} and open a picker, while their text still
  // comes from the record.
  const text = (key: TextKey): RowProps => ({
    ...row,
    defaultText: team[key],
    onChange: (value) => state.change({ [key]: value }),
  })
  // A missing colour counts as 0 for both the picture and its description, and a code without a
  // name is described as 白色.
  const shirt = (side: 'homeClothesColor' | 'awayClothesColor'): RowProps => ({
    ...row,
    isImage: true,
    customImage: (
      <img
        className={styles.shirt}
        src={PlayerShirtColor.getShirtColorImg(String(team[side] ?? 0))}
        alt={PlayerShirtColor.getShirtTextMap().get(team[side] ?? 0) ?? '白色'}
      />
    ),
    onTap: () => void state.chooseShirt(side, team),
  })
  // Has to be spread after text(), whose row props would otherwise align the text to the right and
  // show the icon. The field grows from one line to six and takes 100 characters.
  const paragraph: RowProps = { maxLength: 100, minLines: 1, maxLines: 6, textAlign: 'left', showIcon: false }
  return (
    <div inert={isSaving}>
      <section className={styles.card}>
        <CusIconBtn
          className={styles.logo}
          icon={<Logo team={team} chosen={state.logo} />}
          text="点击上传队徽"
          arrange="vertical"
          interval={18}
          onTap={() => void state.chooseLogo()}
        />
        <CusTextFieldRowView title="球队名称" {...text('teamName')} />
        <CusTextFieldRowView title="球队简称" {...text('shortName')} />
        <CusTextFieldRowView title="球队领队" {...text('teamLeader')} />
        <CusTextFieldRowView title="领队电话" {...text('teamLeaderContact')} formatter={phoneOnly} />
        <CusTextFieldRowView
          title="成立时间"
          {...text('establishDate')}
          enabled={false}
          onTap={() => void state.chooseDate(team)}
        />
        <CusTextFieldRowView
          title="所在城市"
          {...text('areaName')}
          enabled={false}
          onTap={() => void state.choosePlace(team)}
        />
        <CusTextFieldRowView title="主场球服" {...shirt('homeClothesColor')} />
        <CusTextFieldRowView title="客场球服" {...shirt('awayClothesColor')} />
        <CusTextFieldRowView title="球队主场" {...text('stadium')} />
        <CusTextFieldRowView title="球队官网" {...text('website')} />
        <CusTextFieldRowView title="联系地址" {...text('address')} />
      </section>
      {SportTool.isFootOrBasket(team.sportType) && (
        <section className={styles.card}>
          <CusTextFieldRowView
            title="入队验证码"
            {...text('entryCode')}
            formatter={digitsOnly}
            maxLength={6}
          />
        </section>
      )}
      <h2 className={styles.heading}>球队简介</h2>
      <section className={styles.card}>
        <CusTextFieldRowView {...text('profile')} {...paragraph} hintText="快来编辑你的球队简介~" />
      </section>
      <h2 className={styles.heading}>球队特点</h2>
      <section className={styles.card}>
        <CusTextFieldRowView {...text('characteristic')} {...paragraph} hintText="快来添加你的球队特点~" />
      </section>
      <Button size="large" className={styles.save} disabled={isSaving} onClick={() => state.save(team)}>
        {isSaving ? '提交中...' : '保存'}
      </Button>
    </div>
  )
}

/**
 * The newly chosen photo comes before the stored logo, so the choice is seen before it is
 * uploaded. With || an empty address also leads to the default picture.
 */
function Logo({ team, chosen }: { team: TeamModel; chosen?: string }) {
  return (
    <CusImgCacheView
      url={chosen || team.teamLogo || Res.png('default_select_pic_2')}
      sportType={team.sportType}
      w={236}
      h={236}
      fit="cover"
      imageType={ImgCacheType.sportTeamCircle}
      className={styles.picture}
    />
  )
}
