/*
 * Draws the top of an organisation's page: a cover and, once the record is there, a card with its
 * logo, name, facts and introduction. The number of fans comes from `useRelation` by the
 * organisation's id and not from the record, so the two can arrive at different times.
 */
import type { ReactNode } from 'react'
import { FavType } from '@/common/fav_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { CusLimitDisplayTextView } from '@/components/text/cus_limit_display_text_view'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { useRelation } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { OrganisationLogo } from './base_content_item_view'
import styles from './organisation.module.css'
import { regionOf } from './organisation_lines'

/**
 * `action` and `children` stand inside the card, so they too are missing until there is an
 * organisation.
 */
interface Props {
  /** Without one, only the cover is there. */
  organisation?: OrganiDetailModel
  /** Decides on the cover of an organisation that has none. */
  sportType?: number
  /** Beside the name. */
  action?: ReactNode
  /** More on the white card. */
  children?: ReactNode
}

/** The top of an organisation's page: the header of a `CollapsingView`. */
export function OrganisationHead({ organisation, sportType, action, children }: Props) {
  // The hook has to run without an organisation as well, then with an undefined id. A count that
  // isn't known shows as 0.
  const { count: fans = 0 } = useRelation({ type: FavType.organization, id: organisation?.organizationID })
  const ground = SportTool.getTeamDetailBg(sportType)
  // The escaped spaces are non-breaking, since plain ones would collapse into one. An unknown
  // region shows as '-'. The introduction uses `||` so that an empty text, too, gives way to
  // '暂无简介'.
  return (
    <header className={styles.head}>
      <CusImgCacheView className={styles.cover} url={organisation?.pic} fit="cover" defImagePath={ground} />
      {organisation && (
        <section className={styles.card}>
          <div className={styles.names}>
            <OrganisationLogo url={organisation.logo} size={103} />
            <div className={styles.texts}>
              <div className={styles.title}>
                <h2 className="clamp">{organisation.name}</h2>
                {action}
              </div>
              <p className={styles.facts}>
                {organisation.isAuth && (
                  <span className={styles.mark}>
                    <img src={Res.png('icon_crown_orange')} alt="" />
                    已认证
                  </span>
                )}
                <span className="ellipsis">
                  粉丝：{fans}
                  {'\u00a0\u00a0\u00a0'}所在地：{regionOf(organisation) ?? '-'}
                </span>
              </p>
            </div>
          </div>
          <CusLimitDisplayTextView
            className={styles.introduction}
            text={`简介：${organisation.introduction || '暂无简介'}`}
            maxLines={1}
            shrinkIcon={<Icon name="down" />}
            expandIcon={<Icon name="up" />}
            btnColor="#56565a"
            tapTextToToggle
          />
          {children}
        </section>
      )}
    </header>
  )
}
