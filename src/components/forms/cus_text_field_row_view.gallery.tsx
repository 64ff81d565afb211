/*
 * Shows the form row in several forms, with one record as the state behind the editable ones. The
 * `field` helper ties a row to that record by its title, and `picker` holds what the tap-only rows
 * share. The record is printed as JSON under the rows.
 */
import { useState } from 'react'
import { CusDefTeamLogoView } from '@/components/pictures/def_images'
import { Sample } from '@/gallery/sample'
import { G } from '@/utils/g'
import { digitsOnly } from '@/utils/text/phone_number'
import { CusTextFieldRowView as FormRow } from './cus_text_field_row_view'

const picker = { onTap: () => G.toast('打开选择器'), showIcon: true, showBottomBorder: true }

export default function FormRowGallery() {
  const [form, setForm] = useState<Record<string, string>>({})
  // The title is also the key in the record, so the last row can blank the title it shows and
  // still store its text under "简介".
  const field = (title: string) => ({
    title,
    hintText: `请输入${title}`,
    showBottomBorder: true,
    defaultText: form[title],
    onChange: (text: string) => setForm({ ...form, [title]: text }),
  })
  return (
    <Sample title="form">
      <div style={{ background: '#fff' }}>
        <FormRow
          title="队徽"
          isImage
          customImage={<CusDefTeamLogoView width={80} height={80} />}
          {...picker}
        />
        <FormRow {...field('简称')} maxLength={4} textAlign="right" />
        <FormRow {...field('电话')} formatter={digitsOnly} textAlign="right" />
        <FormRow title="城市" enabled={false} hintText="请选择" textAlign="right" {...picker} />
        <FormRow title="主场" enabled={false} defaultText={'江湾体育场'.repeat(9)} {...picker} />
        <FormRow {...field('简介')} title="" minLines={2} maxLines={4} />
      </div>
      <output>{JSON.stringify(form)}</output>
    </Sample>
  )
}
