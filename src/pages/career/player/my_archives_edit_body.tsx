/*
 * Draws the player's archive as a form once the loader has it. Rows for free text write each
 * change through the state into the loaded archive; the other rows can't be typed into and open a
 * wheel, the city picker or the photo picker. A new photo is the exception: the state keeps its
 * path apart from the archive until saving. The save button hands the archive back to the state,
 * which checks and sends it.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { ArchiveDataModel } from '@/models/career/archive_data_model'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { digitsOnly } from '@/utils/text/phone_number'
import form from '../form.module.css'
import { FORM_ROW } from '../form_row'
import styles from './my_archives_edit.module.css'
import { FEET, type MyArchivesEditProps, MyArchivesEditState, READY } from './my_archives_edit_state'

export default function MyArchivesEditView(props: MyArchivesEditProps) {
  const state = useViewState(MyArchivesEditState, props)
  // The click is caught in the capture phase, so `closeKeyboard` runs ahead of the handler of the
  // row or button that was tapped.
  return (
    <div className={styles.page} onClickCapture={closeKeyboard}>
      <AppNavBar title="球员信息" titleColor="#fff" bgColor="transparent" brightness="dark" />
      <LoaderView loader={state.loader}>{(archive) => <Form state={state} archive={archive} />}</LoaderView>
    </div>
  )
}

/**
 * The helpers below are plain functions that return elements. As components defined in here they
 * would be new types on each render, and React would mount the rows again and lose the state of
 * the field being typed in.
 */
function Form({ state, archive }: { state: MyArchivesEditState; archive: ArchiveDataModel }) {
  // Just fields that can take the typed text as it is; numbers and choices go through the pickers.
  type TypedKey = 'playerName' | 'profession' | 'shirtNo'
  // `defaultText` and the change use the same key, so a row can't show one field and write
  // another. The shirt number alone passes a formatter.
  const typed = (title: string, key: TypedKey, formatter?: typeof digitsOnly) => (
    <CusTextFieldRowView
      {...FORM_ROW}
      title={title}
      hintText="请输入"
      showIcon
      formatter={formatter}
      defaultText={archive[key]}
      onChange={(text) => state.change({ [key]: text })}
    />
  )
  // Typing is switched off and the tap opens the picker. `onTap` has no use for the promise, hence
  // the `void`.
  const picked = (title: string, text: string | undefined, hintText: string, onTap: () => Promise<void>) => (
    <CusTextFieldRowView
      {...FORM_ROW}
      title={title}
      hintText={hintText}
      enabled={false}
      showIcon
      defaultText={text}
      onTap={() => void onTap()}
    />
  )
  // The key's type is taken from `showPicker`, so a row for which the state has no wheel doesn't
  // compile.
  const wheel = (
    title: string,
    key: Parameters<typeof state.showPicker>[0],
    text: string | undefined,
    hintText = '请输入',
  ) => picked(title, text, hintText, () => state.showPicker(key))
  // The archive holds a number and the row shows its text: 2 gives 右脚, while a missing or unknown
  // value gives a dash.
  const foot = FEET.find(({ value }) => value === archive.useFoot)?.text ?? '-'
  // A newly picked photo goes before the stored one. Missing ages are shown as 0, and the row for
  // the foot appears for football alone.
  return (
    <main className={form.scroll}>
      <div className={form.card} inert={state.isRunning()}>
        <CusTextFieldRowView
          {...FORM_ROW}
          title="球员头像"
          isImage
          showIcon
          customImage={
            <CusImgCacheView
              className={styles.photo}
              url={state.photo ?? archive.photo}
              w={120}
              h={120}
              borderRadius={60}
              fit="cover"
              imageType={ImgCacheType.userLogo}
              defImagePath={Res.defaultAvatar}
            />
          }
          onTap={() => void state.showPhotoPicker()}
        />
        {typed('球员姓名', 'playerName')}
        {wheel('身高(cm)', 'height', archive.height, '请选择')}
        {wheel('体重(kg)', 'weight', archive.weight, '请选择')}
        {wheel('球员状态', 'playerState', READY)}
        {wheel('球龄', 'ballAge', String(archive.ballAge ?? 0))}
        {wheel('年龄', 'age', String(archive.age ?? 0))}
        {state.props.args.sportType === SportType.football && wheel('惯用脚', 'useFoot', foot)}
        {picked('地区', archive.areaName, '请选择', () => state.showCityPicker())}
        {typed('职业', 'profession')}
        {wheel('位置', 'position', archive.position, '请选择')}
        {typed('球衣号', 'shirtNo', digitsOnly)}
        <h3 className={styles.profileTitle}>简介</h3>
        <CusTextFieldRowView
          {...FORM_ROW}
          className={styles.profile}
          textAlign="left"
          hintText="请输入"
          minLines={3}
          maxLines={99}
          defaultText={archive.profile}
          onChange={(profile) => state.change({ profile })}
        />
        <Button
          size="large"
          className={form.save}
          disabled={state.isRunning()}
          onClick={() => void state.btnSave(archive)}
        >
          保存
        </Button>
      </div>
    </main>
  )
}
