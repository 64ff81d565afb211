/*
 * Draws the form for registering an organisation. Two local builders make the row props: text for
 * fields that are typed and choice for those filled by a picker. Both show values from state.form,
 * and every edit goes back to the state, which changes that object and redraws. During a submit
 * the form is inert and the button is disabled.
 */
import type { ComponentProps } from 'react'
import { ExtensionOrganiType, type OrganiType } from '@/common/organization_enums'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { useViewState } from '@/platform/view_state'
import { phoneOnly } from '@/utils/text/phone_number'
import styles from './organiz_enter.module.css'
import { OrganizEnterState, sportName } from './organiz_enter_state'

type RowProps = ComponentProps<typeof CusTextFieldRowView>

export default function OrganizEnterBody(props: { args?: OrganiType }) {
  const state = useViewState(OrganizEnterState, props)
  const { form } = state
  const isSubmitting = state.isRunning()
  // The limit is optional: the name passes 150 and the contact 5, while the phone number passes
  // none and relies on its formatter.
  const text = (key: 'name' | 'contacts' | 'contactNumber', maxLength?: number): RowProps => ({
    className: styles.row,
    textAlign: 'right',
    textClassName: styles.text,
    showBottomBorder: true,
    defaultText: form[key],
    maxLength,
    onChange: (value) => state.change({ [key]: value }),
  })
  // A row that can't be typed into and takes its value from a picker. Without onTap the icon goes
  // too, so a fixed value doesn't look as if it could be changed.
  const choice = (value: string | undefined, onTap?: () => void): RowProps => ({
    className: styles.row,
    textAlign: 'right',
    textClassName: styles.text,
    showBottomBorder: true,
    enabled: false,
    defaultText: value,
    showIcon: onTap !== undefined,
    onTap,
  })
  const kind = ExtensionOrganiType.name(form.organizationType)
  // The kind can be chosen only if the page was opened without one. The test is against undefined,
  // so a kind with the value 0 would also count as given.
  return (
    <>
      <AppNavBar title="机构入驻" />
      <div className={styles.form} inert={isSubmitting} onClickCapture={closeKeyboard}>
        <CusTextFieldRowView title="机构名称*" hintText="请输入机构名称" {...text('name', 150)} />
        <CusTextFieldRowView
          title="机构类型*"
          hintText="请选择机构类型"
          {...choice(kind, props.args === undefined ? () => void state.chooseKind() : undefined)}
        />
        <CusTextFieldRowView
          title="比赛类型*"
          hintText="请选择比赛类型"
          {...choice(sportName(form.sportType), () => void state.chooseSport())}
        />
        <CusTextFieldRowView title="联系人*" hintText="请输入联系人" {...text('contacts', 5)} />
        <CusTextFieldRowView
          title="联系电话*"
          hintText="请输入联系电话"
          formatter={phoneOnly}
          {...text('contactNumber')}
        />
        <CusTextFieldRowView
          title="所在地区*"
          hintText="请选择所在地区"
          {...choice(form.areaName, () => void state.chooseArea())}
        />
        <p>*提交后，1个工作日内与您联系</p>
        <Button size="large" wide disabled={isSubmitting} onClick={() => state.onSubmit()}>
          {isSubmitting ? '提交中...' : '提交'}
        </Button>
      </div>
    </>
  )
}
