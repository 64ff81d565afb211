/*
 * Draws the home tab of a coach or a referee from the person that the page state has loaded.
 * LoaderView deals with the phases of the load and calls the function inside it with the person.
 * The cards below are laid out in a fixed order, and the licence and organisation cards leave
 * themselves out when their data is missing. If there is neither experience nor an organisation
 * nor an association, a notice of no data takes the place of them all.
 */
import { BkbCoachLv, BkbJudgeLv, FtbCoachLv, FtbJudgeLv } from '@/common/certificate_levels'
import { SportType } from '@/common/sport_type'
import { CareerExperView } from '@/components/cards/career_exper_view'
import { CusTBarGradientCardView } from '@/components/cards/gradient_cards'
import { CusNoDataView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type {
  CoachJudgeDetailDataModel,
  OrganizationModel,
} from '@/models/career/coach_judge_detail_data_model'
import { Res } from '@/utils/look/res'
import type { CoachJudgeDetailState } from './coach_judge_detail_state'
import styles from './staff.module.css'

type Person = CoachJudgeDetailDataModel

/** The licence, experience and organisations of a coach or a referee. */
export function CoachView({ state }: { state: CoachJudgeDetailState }) {
  // The role comes from the page state, so the title and the kind of the experience card follow
  // how the page was opened, even for someone who is both.
  const { isReferee, staffID, loader } = state
  // A licence alone doesn't count as content: a person with a certificate level but without the
  // three other parts gets the notice of no data.
  return (
    <LoaderView loader={loader} scrolls failed="暂无数据">
      {(person: Person) =>
        person.experience || person.organization || person.association ? (
          <div className={styles.home}>
            <CoachLicenseView person={person} />
            <div className={styles.experience}>
              <CareerExperView
                title={isReferee ? '执裁经历' : '执教经历'}
                sportType={state.props.args.sportType}
                staffID={staffID}
                kind={isReferee ? 'referee' : 'coach'}
                statistics={person.experience}
                embedded
              />
            </div>
            <CoachOrgItemView organization={person.organization} />
            <CoachOrgItemView organization={person.association} isAssociation />
          </div>
        ) : (
          <CusNoDataView height={700} bgColor="transparent" />
        )
      }
    </LoaderView>
  )
}

/**
 * Goes by the role and sport on the person, which the page state hands over with setExtraInfo
 * after the details arrive.
 */
function CoachLicenseView({ person }: { person: Person }) {
  const { maxCertificateLevel, maxCertificateDate = '', isReferee, sportType } = person
  // Compared with undefined and not tested for truth, so a level of 0 still goes on to the lookup.
  if (maxCertificateLevel === undefined) return null
  // The role picks a pair of level tables, and the sport picks one of the pair: a basketball
  // referee ends up with BkbJudgeLv. A level that isn't found there is shown as "-".
  const [football, other] = isReferee ? [FtbJudgeLv, BkbJudgeLv] : [FtbCoachLv, BkbCoachLv]
  const level = (sportType === SportType.football ? football : other).getLevel(maxCertificateLevel)
  return (
    <section className={styles.license} style={{ backgroundImage: `url(${Res.getPng('coach_license_bg')})` }}>
      <img src={Res.png(isReferee ? 'coach_judge' : 'coach_foot')} alt="" />
      <div>
        <h2 className="ellipsis">{level?.title ?? '-'}</h2>
        <p>获证日期: {maxCertificateDate}</p>
      </div>
    </section>
  )
}

interface OrganizationProps {
  organization?: OrganizationModel
  /** The one that the person is registered with, not where they work. */
  isAssociation?: boolean
}

/**
 * One card serves two uses. For an association the last line gives the date of registration; for a
 * workplace it gives the association that the workplace is registered with. Either one reads as
 * blank after its label when the server leaves it out.
 */
function CoachOrgItemView({ organization, isAssociation }: OrganizationProps) {
  if (!organization) return null
  const { logo, name, areaName, regAssociation, regDate } = organization
  return (
    <CusTBarGradientCardView title={isAssociation ? '注册协会' : '任教机构'}>
      <div className={styles.facts}>
        <CusImgCacheView
          url={logo}
          w={126}
          h={126}
          fit="contain"
          defImagePath={Res.png('default_home_team')}
        />
        <div>
          <h3 className="clamp">{name}</h3>
          <p className="ellipsis">所在地区：{areaName}</p>
          <p className="ellipsis">
            {isAssociation ? `注册时间：${regDate ?? ''}` : `注册协会：${regAssociation ?? ''}`}
          </p>
        </div>
      </div>
    </CusTBarGradientCardView>
  )
}
