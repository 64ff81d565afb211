import type { ComponentProps } from 'react'
import type { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import styles from './form.module.css'

/** The look of a row in the archives' forms. */
export const FORM_ROW: ComponentProps<typeof CusTextFieldRowView> = {
  className: styles.row,
  titleClassName: styles.title,
  textClassName: styles.text,
  textAlign: 'right',
  showBottomBorder: true,
}
