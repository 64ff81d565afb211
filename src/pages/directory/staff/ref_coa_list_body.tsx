/*
 * Draws the list of referees or coaches on the shared search page. The kind in the props decides
 * the role's name and, with the filter, what the state requests. The filter button opens a drawer
 * in a popup, and the filter it closes with goes to apply, which reloads the list. Each row opens
 * the details of one person.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusNoNetView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { RefereeCoachDataModel } from '@/models/career/referee_coach_data_model'
import { showPopup } from '@/platform/navigator'
import { useViewState } from '@/platform/view_state'
import { CoachJudgePageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { DirectoryPage } from '../frame/directory_page'
import { RefCoaListState, type RefereeCoachSearchParams } from './ref_coa_list_state'
import styles from './staff.module.css'
import { RefCoaListRightDrawerView } from './staff_drawer'

export default function RefCoaListView(props: { kind: number }) {
  const state = useViewState(RefCoaListState, props)
  const { list, roleName, sportType } = state
  const chooseFilter = async () => {
    // readHome sets the home city without setState, so a value taken while drawing could be out of
    // date by the time of the tap.
    const { home, filter } = state
    const drawer = <RefCoaListRightDrawerView {...{ kind: props.kind, roleName, home, filter }} />
    const chosen = await showPopup<RefereeCoachSearchParams>(drawer)
    // A drawer that was swiped away gives no filter, and the list is not reloaded.
    if (chosen) state.apply(chosen)
  }
  return (
    <DirectoryPage state={state} hint={`请输入${roleName}名称`} onFilter={() => void chooseFilter()}>
      <PagedListView
        list={list}
        failed={<CusNoNetView onTap={() => void list.reload()} />}
        renderItem={(person) => <Person person={person} sportType={sportType} />}
      />
    </DirectoryPage>
  )
}

/**
 * The sport comes from the list's filter, not from the person, and goes both into the details
 * route and into the name of the association. Any sport other than football reads as basketball
 * there.
 */
function Person({ person, sportType }: { person: RefereeCoachDataModel; sportType: number }) {
  const { userID, realName, coachID, refereeID } = person
  const open = () => {
    // The route takes the ids as text. The optional calls keep a missing id undefined, where
    // String() would make it the word 'undefined'.
    const ids = { coachID: coachID?.toString(), refereeID: refereeID?.toString() }
    G.pushNamed('/CoachJudgeDetails', CoachJudgePageRouter.of({ userID, sportType, ...ids }))
  }
  // The fallbacks use || so that an empty text, like a missing one, shows as a dash.
  return (
    <article className={styles.row}>
      <CardTap label={realName} onTap={open} />
      <CusImgCacheView
        className={styles.photo}
        url={person.photo}
        w={156}
        h={200}
        imageType={ImgCacheType.playerLogo_300}
        defImagePath={Res.defaultAvatar}
      />
      <div className={styles.texts}>
        <h2 className="ellipsis">{realName}</h2>
        <p className="ellipsis">获证日期：{person.certificateDate || '-'}</p>
        <p className="clamp">
          注册{sportType === SportType.football ? '足' : '篮'}协：{person.organizationName || '-'}
        </p>
      </div>
      <div className={styles.certificate}>
        <b>{person.certificateAbbreviation || '-'}</b>
        <span className="clamp">{person.certificateLevel || '-'}</span>
      </div>
    </article>
  )
}
