/*
 * Draws the form for a new or existing court on top of a CourtEditState, which holds the court,
 * its pictures, services and field groups and does the saving. Text rows send it partial changes,
 * while pictures and groups go through methods of their own. When the state has a loader, the form
 * waits inside the LoaderView until there is something to fill it with; otherwise it is shown at
 * once. Groups and fields are edited in sheets and dialogs, whose answers end up in the same
 * state.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { StadiumDataModel, StadiumFieldModel } from '@/models/court/stadium_data_model'
import { showSheet } from '@/platform/navigator'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { phoneOnly } from '@/utils/text/phone_number'
import { CourtPlaceView } from '../fields/court_place_view'
import { FieldEditViewDialog, StadiumAddViewDialog } from '../fields/field_sheets'
import styles from './court_edit.module.css'
import { CourtEditState, type StadiumGalleryModel } from './court_edit_state'
import { CourtServiceView } from './court_service_view'

type Props = { state: CourtEditState }

/**
 * Shared by the text rows. `as const` keeps the alignment the literal 'right'; widened to string,
 * it would be refused by a prop that allows only certain words.
 */
const ROW = { className: styles.row, textClassName: styles.text, textAlign: 'right' as const }

export default function CourtEditView(props: { args?: number }) {
  const state = useViewState(CourtEditState, props)
  // Taps are caught in the capture phase, before the tapped element handles them, so the keyboard
  // is dealt with even if that element stops the event.
  return (
    <div className={styles.page} onClickCapture={closeKeyboard}>
      <AppNavBar title={state.title} />
      {state.loader ? (
        <LoaderView loader={state.loader}>{() => <Form state={state} />}</LoaderView>
      ) : (
        <Form state={state} />
      )}
    </div>
  )
}

/**
 * While the state has something running, the fields are inert: they take neither taps nor focus,
 * so the user can't alter in the form what is just being sent. The address row can't be typed in;
 * a tap on it opens the city picker. Photos have their index in the key because the same picture
 * may be in the gallery twice.
 */
function Form({ state }: Props) {
  const { court } = state
  return (
    <>
      <main className={styles.scroll}>
        <div className={styles.form} inert={state.isRunning()}>
          <CusTextFieldRowView
            {...ROW}
            title="球场地址"
            enabled={false}
            showIcon
            maxLines={2}
            defaultText={court.address}
            onTap={() => void state.showCityPicker()}
          />
          <CusTextFieldRowView
            {...ROW}
            title="门牌号"
            hintText="详细地址，例xxx路xxx1层101室"
            defaultText={court.addressDetail}
            onChange={(addressDetail) => state.change({ addressDetail })}
          />
          <CusTextFieldRowView
            {...ROW}
            title="球场名称"
            hintText="请输入球场名称"
            defaultText={court.name}
            onChange={(name) => state.change({ name })}
          />
          <CusTextFieldRowView
            {...ROW}
            title="球场电话"
            hintText="请输入球场电话"
            defaultText={court.phones}
            formatter={phoneOnly}
            onChange={(phones) => state.change({ phones })}
          />
          <section className={styles.coverRow}>
            <h2>球场封面图</h2>
            <button type="button" aria-label="选择封面图" onClick={() => void state.chooseCover()}>
              <Picture picture={state.cover} />
            </button>
          </section>
          <Fields state={state} />
          <section>
            <h2>球场服务</h2>
            <div className={styles.services}>
              {state.services.map((service) => (
                <CourtServiceView key={service.name} service={service} />
              ))}
            </div>
          </section>
          <section>
            <h2>球场图片</h2>
            <div className={styles.photos}>
              <button
                type="button"
                className={styles.add}
                aria-label="添加图片"
                onClick={() => void state.addPhotos()}
              >
                <img src={Res.png('ic_camera')} alt="" />
              </button>
              {state.gallery.map((photo, at) => (
                <div key={`${photo.file ?? photo.url}${at}`} data-costs>
                  <Picture picture={photo} />
                  <button type="button" aria-label="删除图片" onClick={() => state.removePhoto(photo)}>
                    <img src={Res.searchDelete} alt="" />
                  </button>
                </div>
              ))}
            </div>
          </section>
        </div>
      </main>
      <Button size="large" className={styles.submit} onClick={() => void state.onSubmit()}>
        提交
      </Button>
    </>
  )
}

/**
 * A file chosen on the device wins over an address, so a picture can be seen before it has been
 * uploaded. The fallback image differs too, depending on whether the picture is local.
 */
function Picture({ picture }: { picture: StadiumGalleryModel }) {
  return (
    <CusImgCacheView
      url={picture.file ?? picture.url}
      w={Number.POSITIVE_INFINITY}
      h={Number.POSITIVE_INFINITY}
      fit="cover"
      defImagePath={picture.isLocal ? Res.noData1 : Res.png('icon_stadium_default')}
    />
  )
}

function Fields({ state }: Props) {
  const showStadiumAddDialog = () => {
    // The sheet closes only if the state takes the group. When `addGroup` declines, it stays open
    // and the user can choose again.
    const onDone = (group: StadiumFieldModel) => {
      if (state.addGroup(group)) G.pop()
    }
    void showSheet(<StadiumAddViewDialog onDone={onDone} />)
  }
  const showFieldEditDialog = async (group: StadiumFieldModel, field: StadiumDataModel) => {
    const answer = await showSheet<StadiumDataModel | false>(<FieldEditViewDialog field={field} />)
    // Undefined means that the sheet was left without an answer, and the field stays as it is.
    // False is an answer of its own and has to reach `changeField`, so a plain test for truth
    // would lose it.
    if (answer !== undefined) state.changeField(group, field, answer)
  }
  // Reached by a long press on a group, which is easily done by accident, so nothing is removed
  // before the user confirms.
  const askToRemove = (group: StadiumFieldModel) => {
    // The pop takes away the dialog; only then does the group disappear from the form beneath.
    const rightOnTap = () => {
      G.pop()
      state.removeGroup(group)
    }
    G.showCustomDialog({ costs: true, contentText: '删除该球场', rightOnTap })
  }
  // A plain function, not a component, used for both kinds of add button: the one in the heading
  // with an icon of 36, and a smaller one of 28 in each group.
  const addButton = (text: string, iconSize: number, onTap: () => void) => (
    <CusIconBtn
      icon={Res.png('add_circle_blue')}
      iconSize={iconSize}
      interval={8}
      text={text}
      onTap={onTap}
    />
  )
  return (
    <section className={styles.fields}>
      <header>
        <h2>球场规模</h2>
        {addButton('添加场地', 36, showStadiumAddDialog)}
      </header>
      {state.groups.map((group) => {
        // Used twice, as the title and in the text of the add button, so that both name the same
        // size.
        const scale = group.getScaleName()
        // The key needs sport and size together, as both sports can have a group of 5. It relies
        // on each pair occurring once among the groups; two alike would confuse React about which
        // is which.
        return (
          <CourtPlaceView
            key={`${group.sportType}-${group.fieldScale}`}
            sportType={group.sportType}
            title={scale}
            fields={group.fields}
            trailing={addButton(`添加${scale}`, 28, () => state.addField(group))}
            onTap={(field) => void showFieldEditDialog(group, field)}
            onLongPress={() => askToRemove(group)}
          />
        )
      })}
    </section>
  )
}
