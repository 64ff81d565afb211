/*
 * Draws one certificate of the staff form: the rows for level and proof, then one of two groups of
 * fields. Those who have the certificate give its picture, number and date; otherwise the details
 * of the training are asked for. Nothing is kept here: values come from the block and its record,
 * and each change goes to the state together with the block it belongs to.
 */
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { FORM_ROW } from '../form_row'
import { type CertificateBlock, proofText } from './certificate_block'
import { PhotoBox } from './photo_box'
import styles from './staff_edit.module.css'
import type { StaffEditState } from './staff_edit_state'
import { levelsOf } from './staff_roles'

interface Props {
  state: StaffEditState
  block: CertificateBlock
  /**
   * Counted from zero, while the headings count from one: 0 is shown as 证书信息1. After a removal the
   * later blocks move up and are numbered anew.
   */
  at: number
}

export function CertificateView({ state, block, at }: Props) {
  const { kind, sportType } = state.props
  const { certificateType, hasCertificate } = block.record
  // For rows that open a picker when tapped and can't be typed into.
  const picked = { ...FORM_ROW, enabled: false, showIcon: true }
  // The first block has no delete button. An open question of proof is shown blank instead of as
  // 无, because `problem` treats undefined as unanswered and false as an answer; the training
  // fields show in both cases.
  return (
    <section aria-label={`证书信息${at + 1}`}>
      <header className={styles.title} data-costs>
        <h3>证书信息{at + 1}</h3>
        {at > 0 && (
          <button
            type="button"
            aria-label={`删除证书信息${at + 1}`}
            onClick={() => state.removeCertificate(block)}
          >
            <img src={Res.png('icon_praetor_del')} alt="" />
          </button>
        )}
      </header>
      <CusTextFieldRowView
        {...picked}
        title="最高证书等级*"
        defaultText={levelsOf(kind, sportType).getLevel(certificateType)?.title}
        onTap={() => void state.pickLevel(block)}
      />
      <CusTextFieldRowView
        {...picked}
        title="是否有证*"
        defaultText={hasCertificate === undefined ? '' : proofText(hasCertificate)}
        onTap={() => void state.pickProof(block)}
      />
      {hasCertificate ? <Papers state={state} block={block} /> : <Training state={state} block={block} />}
    </section>
  )
}

/**
 * These fields are the ones `problem` asks for when `hasCertificate` is true.
 */
function Papers({ state, block }: Omit<Props, 'at'>) {
  const { certificateImage, certificateDate } = block.record
  // A newly picked photo hides the stored one. The hint lies on the placeholder and goes away as
  // soon as there is either picture.
  const url = block.photo ?? certificateImage
  const { certificateHint } = state.role
  // The number is read from the block, not from its record, because the block gives it out masked
  // until it is changed.
  return (
    <>
      <PhotoBox
        className={styles.certificate}
        label={certificateHint}
        url={url}
        placeholder={Res.png('default_praetor_certificate_grade_bg')}
        onTap={() => void state.showPhotoPicker(block)}
      >
        {!url && <span>{certificateHint}</span>}
      </PhotoBox>
      <CusTextFieldRowView
        {...FORM_ROW}
        title="证书编号*"
        hintText="请输入"
        defaultText={block.number}
        onChange={(number) => state.changeNumber(block, number)}
      />
      <CusTextFieldRowView
        {...FORM_ROW}
        enabled={false}
        showIcon
        title="获证日期*"
        defaultText={TimeTool.formatDate(certificateDate, 'yyyy.MM')}
        onTap={() => void state.pickCertificateDate(block)}
      />
    </>
  )
}

/**
 * The counterpart of `Papers`, for false and for undefined. Switching the proof swaps the rows,
 * but what the record holds for the other group isn't cleared here.
 */
function Training({ state, block }: Omit<Props, 'at'>) {
  // Role and sport change just the wording: whatever `place` says, the row writes
  // `trainingLocation`.
  const labels = state.role.training(state.props.sportType)
  // The date comes ready as text from the block, unlike the certificate's date, which is formatted
  // while drawing.
  return (
    <>
      <CusTextFieldRowView
        {...FORM_ROW}
        title={`${labels.trainer}*`}
        hintText="请输入"
        defaultText={block.record.trainer}
        onChange={(trainer) => state.changeCertificate(block, { trainer })}
      />
      <CusTextFieldRowView
        {...FORM_ROW}
        enabled={false}
        showIcon
        title={`${labels.date}*`}
        defaultText={block.trainingDate}
        onTap={() => void state.pickTrainingDate(block)}
      />
      <CusTextFieldRowView
        {...FORM_ROW}
        title={`${labels.place}*`}
        hintText="请输入"
        defaultText={block.record.trainingLocation}
        onChange={(trainingLocation) => state.changeCertificate(block, { trainingLocation })}
      />
    </>
  )
}
