/*
 * Draws the user's archive as a coach or a referee of one sport. Both roles share one card, and
 * the table of staff roles supplies what differs between them: labels, levels and whether there is
 * a unit. Until there is an archive, the card invites the user to start, which goes through the
 * real-name check. Edits go to the view state, which loads the archive again afterwards.
 */
import { FactCard } from '@/components/cards/fact_card'
import { CusTBarGradientCardView } from '@/components/cards/gradient_cards'
import { CusLoadingView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import type { CoachCerCommandModel } from '@/models/career/staff_archives'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { hasStaffArchive } from '@/service/player_archive'
import { TimeTool } from '@/utils/text/time_tool'
import { levelsOf, maskNumber, STAFF_ROLES, type StaffArchive } from '../staff/staff_roles'
import { StartCareerView } from '../start_career_view'
import styles from './archives.module.css'
import { EditButton } from './edit_button'
import { type StaffArchiveProps, StaffArchiveState } from './staff_archive_state'

/**
 * The kind is left out because each of the two exported views sets its own.
 */
type Props = Omit<StaffArchiveProps, 'kind'>

export const MyArchivesSubCoachView = (props: Props) => <StaffArchiveCard kind="coach" {...props} />
export const MyArchivesSubPraetorView = (props: Props) => <StaffArchiveCard kind="referee" {...props} />

function StaffArchiveCard(props: StaffArchiveProps) {
  const state = useViewState(StaffArchiveState, props)
  // Called for its subscription alone: whether the user has a staff archive is asked again when
  // the user model changes.
  useProvider(UserModelNoti)
  const { loader } = state
  const { kind, sportType } = props
  if (loader.phase === 'loading') return <CusLoadingView />
  if (!hasStaffArchive(kind, sportType)) {
    return <StartCareerView sportType={sportType} onTap={() => state.checkRealAuth()} />
  }
  // Without certificates the whole section is left out, so no empty box remains under the facts.
  return (
    <LoaderView loader={loader} failed="暂无数据" scrolls>
      {(archive) => (
        <div className={styles.cards}>
          <Info state={state} archive={archive} />
          {archive.certificates.length > 0 && (
            <section className={styles.certificates}>
              {archive.certificates.map((certificate, at) => (
                <Certificate key={at} number={at + 1} certificate={certificate} {...props} />
              ))}
            </section>
          )}
        </div>
      )}
    </LoaderView>
  )
}

/**
 * Three cases: undefined is still under review, true has passed and false was refused. Undefined
 * must be tested first, as it would otherwise read as refused.
 */
const _audit = (isAudit: boolean | undefined) =>
  isAudit === undefined ? '审核中' : isAudit ? '审核通过' : '审核不通过'

function Info({ state, archive }: { state: StaffArchiveState; archive: StaffArchive }) {
  const { kind, sportType } = state.props
  const { info, unit } = archive
  const { career, hasUnit } = STAFF_ROLES[kind]
  // Handing over the archive marks this as an edit; the same method without one starts a career.
  const edit = () => void state.toArchiveEditView(archive)
  // The unit's row exists only for roles that have one. An unknown level gives an undefined title
  // rather than an error.
  const rows: [string, string | undefined][] = [
    ...(hasUnit ? [['所属单位：', unit] as [string, string | undefined]] : []),
    ['入驻时间：', info.settleDate],
    ['最高证书等级：', levelsOf(kind, sportType).getLevel(info.maxCertificateLevel)?.title],
  ]
  // The unit of measure is added only to a value that is there: 180 becomes "180cm", while a
  // missing height stays undefined instead of turning into "undefinedcm".
  return (
    <FactCard
      photo={info.photo}
      name={info.realName}
      columns={[
        [
          [career, info.career],
          ['认证状态：', _audit(info.isAudit)],
        ],
        [
          ['身高：', info.height ? `${info.height}cm` : undefined],
          ['体重：', info.weight ? `${info.weight}kg` : undefined],
        ],
      ]}
      rows={rows}
      onPhotoTap={edit}
      action={<EditButton onTap={edit} />}
    />
  )
}

interface CertificateProps extends StaffArchiveProps {
  /**
   * The place in the list, counted from 1, for the title. It is not the certificate's own number,
   * which is shown masked.
   */
  number: number
  certificate: CoachCerCommandModel
}

function Certificate({ kind, sportType, number, certificate }: CertificateProps) {
  const { hasCertificate, certificateNumber, certificateDate } = certificate
  const labels = STAFF_ROLES[kind].training(sportType)
  // A record without a certificate describes a training, so its date is the training's, under the
  // same label.
  const date = hasCertificate ? certificateDate : certificate.trainingDate
  // A certificate has three rows: level, number and date. A training has four: level, trainer,
  // date and place. The labels serve as React keys below, so they must differ within one card.
  const rows = [
    ['等级:', levelsOf(kind, sportType).getLevel(certificate.certificateType)?.title],
    hasCertificate
      ? ['证书编号:', maskNumber(certificateNumber)]
      : [`${labels.trainer}:`, certificate.trainer],
    ['获证日期:', TimeTool.formatDate(date, 'yyyy-MM-dd')],
    ...(hasCertificate ? [] : [[`${labels.place}:`, certificate.trainingLocation]]),
  ]
  return (
    <CusTBarGradientCardView
      title={`证书信息${number}`}
      titleSize={34}
      gradientWidth={74}
      gradientHeight={12}
      className={styles.certificate}
    >
      <dl>
        {rows.map(([label, value]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </CusTBarGradientCardView>
  )
}
