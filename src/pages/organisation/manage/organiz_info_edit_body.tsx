/*
 * Draws the form for an organisation's details: cover, logo, names, introduction and the settings
 * for applicants. Edits go through the state into the loaded model, and each one redraws the form.
 * Pictures take another path: a new choice waits in state.chosen and is shown instead of the
 * stored address until the submit uploads it. Organisation type and certification are only
 * displayed.
 */
import type { ComponentProps } from 'react'
import { ExtensionOrganiType } from '@/common/organization_enums'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { LoaderView } from '@/components/lists/loader_view'
import { OrganisationLogo } from '@/components/organisation/base_content_item_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { OrganConfig, OrganiInfoEditModel } from '@/models/organization/organi_detail_model'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { digitsOnly } from '@/utils/text/phone_number'
import frame from '../page.module.css'
import styles from './organiz_info_edit.module.css'
import { OrganizInfoEditState } from './organiz_info_edit_state'
import { settingLabels } from './setting_labels'

/**
 * Taken from the component itself, so the shared row props below are checked against what it
 * accepts.
 */
type RowProps = ComponentProps<typeof CusTextFieldRowView>

/** No row has an arrow, so none keeps room for one. */
const FLUSH: RowProps = { showIcon: true, customIcon: null }

interface FormProps {
  state: OrganizInfoEditState
  organisation: OrganiInfoEditModel
}

export default function OrganizInfoEditBody(props: { args: number | undefined }) {
  const state = useViewState(OrganizInfoEditState, props)
  return (
    <div className={frame.page} onClickCapture={closeKeyboard}>
      <AppNavBar title="机构信息" />
      <LoaderView loader={state.loader} scrolls>
        {(organisation) => <Form state={state} organisation={organisation} />}
      </LoaderView>
    </div>
  )
}

function Form({ state, organisation }: FormProps) {
  // While a submit runs the whole form is inert, so the user can't alter the model that is being
  // sent, and the button shows the progress.
  const isSubmitting = state.isRunning()
  // Common props of the one-line rows. They are spread first, so what a row sets after them wins.
  const row: RowProps = {
    className: styles.row,
    textClassName: styles.text,
    textAlign: 'right',
    showBottomBorder: true,
    ...FLUSH,
  }
  // Binds an editable row to one field of the model. The computed key builds the change, so typing
  // in the short name calls change({ shortName: value }) and leaves the other fields alone.
  const text = (key: 'name' | 'shortName'): RowProps => ({
    ...row,
    defaultText: organisation[key],
    onChange: (value) => state.change({ [key]: value }),
  })
  // Settings of a kind without labels aren't drawn, since Setting would have no text for them.
  // Filtering makes a new array, so they remain in the model that is submitted. Without configs
  // the result is undefined and the section is left out.
  const configs = organisation.configs?.filter(({ organizationType }) => settingLabels(organizationType))
  return (
    <div inert={isSubmitting}>
      <section className={cx(frame.card, styles.card)}>
        <button
          type="button"
          className={styles.cover}
          aria-label="点击上传机构封面"
          onClick={() => void state.choose('pic')}
        >
          <Cover url={state.chosen.pic || organisation.pic} />
        </button>
        <CusTextFieldRowView
          {...row}
          title="机构Logo："
          isImage
          customImage={
            <div className={styles.logo}>
              <OrganisationLogo url={state.chosen.logo || organisation.logo} size={88} />
            </div>
          }
          onTap={() => void state.choose('logo')}
        />
        <CusTextFieldRowView title="机构名称：" hintText="请输入机构名称" {...text('name')} />
        <CusTextFieldRowView title="机构简称：" hintText="请输入机构简称" {...text('shortName')} />
        <CusTextFieldRowView
          {...row}
          title="机构类型："
          enabled={false}
          defaultText={ExtensionOrganiType.name(organisation.organizationType)}
        />
        <CusTextFieldRowView
          {...row}
          title="认证状态："
          enabled={false}
          defaultText={organisation.isAuth ? '已认证' : '未认证'}
        />
      </section>
      {configs && configs.length > 0 && (
        <section className={cx(frame.card, styles.card)}>
          {configs.map((config) => (
            <Setting key={config.organizationType} state={state} config={config} />
          ))}
        </section>
      )}
      <section className={cx(frame.card, styles.card)}>
        <h2>机构简介</h2>
        <CusTextFieldRowView
          {...FLUSH}
          className={styles.introduction}
          textClassName={styles.text}
          hintText="请输入机构简介"
          maxLength={100}
          minLines={6}
          maxLines={6}
          defaultText={organisation.introduction}
          onChange={(introduction) => state.change({ introduction })}
        />
      </section>
      <Button
        size="large"
        className={styles.submit}
        disabled={isSubmitting}
        onClick={() => state.onSubmit(organisation)}
      >
        {isSubmitting ? '提交中...' : '提交'}
      </Button>
    </div>
  )
}

/**
 * The same prompt serves three cases: no address, a picture that isn't there yet and one that
 * fails to load. The surrounding button therefore keeps a visible invitation to choose a cover.
 */
function Cover({ url }: { url?: string }) {
  const placeholder = (
    <span className={styles.placeholder}>
      <img src={Res.png('default_select_pic')} alt="" />
      点击上传机构封面
    </span>
  )
  // An empty address counts as none, in line with the || in Form, which falls back from the chosen
  // path to the stored one.
  if (!url) return placeholder
  return (
    <CusImgCacheView
      className={styles.picture}
      url={url}
      fit="cover"
      customPlaceholder={placeholder}
      customErrorWidget={placeholder}
    />
  )
}

/** How applicants of one kind are treated. */
function Setting({ state, config }: { state: OrganizInfoEditState; config: OrganConfig }) {
  // The fallback satisfies the lookup's type, which allows a kind without labels. Form has already
  // filtered those out.
  const [allow, audit] = settingLabels(config.organizationType) ?? []
  // A missing value shows as not ticked. The first tap then stores true, because the handlers
  // negate the default: undefined becomes false, and !false is true.
  const { cooperationAllow = false, humanAudit = false } = config
  // The controls write into this one config object through changeConfig, so settings of other
  // kinds are untouched. The two ticks are independent: switching off the permission leaves the
  // manual check as it was. The code field limits its text to 4 characters and passes it through
  // digitsOnly.
  return (
    <fieldset className={styles.setting}>
      <Tick
        label={allow}
        name="允许"
        checked={cooperationAllow}
        onTap={() => state.changeConfig(config, { cooperationAllow: !cooperationAllow })}
      />
      <Tick
        label={audit}
        name="需要人工确认"
        checked={humanAudit}
        onTap={() => state.changeConfig(config, { humanAudit: !humanAudit })}
      />
      <CusTextFieldRowView
        {...FLUSH}
        className={styles.code}
        textClassName={styles.text}
        title="验证码"
        hintText="请输入验证码"
        textAlign="right"
        maxLength={4}
        formatter={digitsOnly}
        defaultText={config.accessPassWord}
        onChange={(accessPassWord) => state.changeConfig(config, { accessPassWord })}
      />
    </fieldset>
  )
}

interface TickProps {
  /**
   * Optional because it comes from a lookup that may find nothing.
   */
  label?: string
  name: string
  checked: boolean
  onTap: () => void
}

/**
 * Holds no state of its own: it shows checked as given and leaves the flip to onTap. The
 * accessible name joins label and name, since with several settings on the page the button text 允许
 * alone would not tell which one it belongs to. The image has an empty alt because aria-pressed
 * already carries the state.
 */
function Tick({ label, name, checked, onTap }: TickProps) {
  return (
    <div className={styles.line}>
      <span>{label}</span>
      <button type="button" aria-pressed={checked} aria-label={`${label} ${name}`} onClick={onTap}>
        <img src={Res.png(checked ? 'v_choosed' : 'v_choose')} alt="" />
        {name}
      </button>
    </div>
  )
}
