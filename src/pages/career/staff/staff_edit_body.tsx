/*
 * Lays out the form for a staff archive: fixed identity rows, city, measures, photo and the list
 * of certificates. The state owns all values, and this component draws them and passes the changes
 * on. The role decides the title, whether there is a row for the unit, and the button's text for a
 * new archive. While the state is running, the card and the button for adding are inert, so the
 * form can't change during a save.
 */
import { useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import form from '../form.module.css'
import { FORM_ROW } from '../form_row'
import { CertificateView } from './certificate_view'
import { PhotoBox } from './photo_box'
import styles from './staff_edit.module.css'
import { type StaffEditProps, StaffEditState } from './staff_edit_state'

/** Starts a career as a coach or a referee, or changes its archive. */
export default function StaffEditBody(props: StaffEditProps) {
  const state = useViewState(StaffEditState, props)
  // Wraps nothing but the certificate blocks, so its last child is the newest one.
  const certificates = useRef<HTMLDivElement>(null)
  const { role, identity, certificates: blocks } = state
  const addCertificate = () => {
    state.addCertificate()
    // The new block has to be in the DOM before it can be scrolled to, so this waits for the next
    // frame. The optional calls cover a page that has closed by then.
    requestAnimationFrame(() =>
      certificates.current?.lastElementChild?.scrollIntoView({ behavior: 'smooth' }),
    )
  }
  // The key picks both the text shown and the field that is changed, so the two can't come apart.
  // The unit takes the place of the row's icon.
  const measure = (key: 'height' | 'weight', title: string, unit: string) => (
    <CusTextFieldRowView
      {...FORM_ROW}
      title={title}
      hintText="请输入"
      defaultText={state[key]}
      showIcon
      customIcon={<span className={form.unit}>{unit}</span>}
      onChange={(text) => state.change({ [key]: text })}
    />
  )
  // These rows have neither `onTap` nor `onChange`: the user can see the identity but not change
  // it here. Without an identity their text is undefined.
  const fixed = { ...FORM_ROW, textClassName: form.fixed, enabled: false }
  // The button for adding sits in the bar, outside the card, and therefore needs its own `inert`.
  // The photo box prefers a newly picked photo to the archive's; a new archive has neither and
  // leaves the placeholder. The blocks are keyed by their id, so if the second of three is
  // removed, the third keeps its own fields and what was typed into them.
  return (
    <div className={form.page} onClickCapture={closeKeyboard}>
      <AppNavBar
        title={role.formTitle}
        actions={
          <Button look="text" className={styles.add} inert={state.isRunning()} onClick={addCertificate}>
            添加证书
          </Button>
        }
      />
      <main className={form.scroll}>
        <div className={form.card} inert={state.isRunning()}>
          <CusTextFieldRowView {...fixed} title="真实姓名*" defaultText={identity?.realName} />
          <CusTextFieldRowView {...fixed} title="身份证号*" defaultText={identity?.idCard} />
          <CusTextFieldRowView {...fixed} title="联系电话*" defaultText={identity?.bindMobile} />
          <CusTextFieldRowView
            {...FORM_ROW}
            title="所属城市*"
            enabled={false}
            showIcon
            defaultText={state.cityName}
            onTap={() => void state.showCityPicker()}
          />
          {measure('height', '身高*', 'cm')}
          {measure('weight', '体重*', 'kg')}
          {role.hasUnit && (
            <CusTextFieldRowView
              {...FORM_ROW}
              title="所属单位*"
              hintText="请输入"
              defaultText={state.unit}
              onChange={(unit) => state.change({ unit })}
            />
          )}
          <h3 className={styles.photoTitle}>照片*</h3>
          <PhotoBox
            className={styles.photo}
            label="选择照片"
            url={state.photo ?? state.props.archive?.info.photo}
            placeholder={Res.png('default_praetor_head_bg')}
            onTap={() => void state.showPhotoPicker()}
          >
            <img src={Res.png('img_praetor_pick')} alt="" />
          </PhotoBox>
          <div ref={certificates}>
            {blocks.map((block, at) => (
              <CertificateView key={block.id} state={state} block={block} at={at} />
            ))}
          </div>
          <Button
            size="large"
            className={form.save}
            disabled={state.isRunning()}
            onClick={() => void state.btnCommit()}
          >
            {state.isNew ? role.startButton : '提交'}
          </Button>
        </div>
      </main>
    </div>
  )
}
