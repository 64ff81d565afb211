/*
 * Draws one agency as a card with its logo, name, certification, fans, city and competitions. Taps
 * on the card open the partner and taps on a competition open that competition. When an
 * organization is passed in, the card also carries the button for cooperating with this agency,
 * which gets the whole record along with its id, kind and sport.
 */
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CooperationButton } from '@/components/organisation/cooperation_button'
import { openPartner } from '@/components/organisation/open_partner'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { useRelation } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import styles from './agencies.module.css'

interface Props {
  data: OrganiDetailModel
  /** Adds the button by which it starts, confirms or ends the cooperation. */
  organization?: OrganiPageRouter
}

export function CooperAgencyItemView({ data, organization }: Props) {
  // A record without competitions is treated like one with an empty list, and the strip below the
  // head is then left out altogether.
  const { competitions = [] } = data
  // The fan count is read from the shared relation of this agency and not from the record itself,
  // and shows 0 as long as none is known there.
  const { count: fans = 0 } = useRelation(data.thing)
  // CardTap stands beside the content and not around it, so the cooperation and competition
  // buttons are not nested inside another control. Keep it that way when adding buttons to the
  // card.
  return (
    <article className={styles.row}>
      <div className={styles.card}>
        <CardTap label={data.name} onTap={() => openPartner(data)} />
        <div className={styles.head}>
          <CusImgCacheView
            className={styles.logo}
            url={data.logo}
            w={88}
            h={88}
            defImagePath={Res.homeDefaultImg}
          />
          <div className={styles.texts}>
            <h2 className="ellipsis">{data.name}</h2>
            <p>
              <span className={styles.badge} data-certified={data.isAuth}>
                <Icon name="shield" />
                {data.isAuth ? '已认证' : '未认证'}
              </span>
              <span>粉丝:{fans}</span>
              {data.cityName && (
                <CusIconBtn
                  className={styles.place}
                  icon={Res.position}
                  iconSize={22}
                  interval={4}
                  text={data.cityName}
                />
              )}
            </p>
          </div>
          {organization && (
            <CooperationButton
              className={styles.cooperate}
              organization={organization}
              kind={data.organizationType}
              id={data.organizationID}
              sportType={data.sportType}
              record={data}
            />
          )}
        </div>
        {competitions.length > 0 && (
          <div className={styles.competitions}>
            {competitions.map((competition, at) => (
              <CardButton key={at} className={styles.competition} onTap={() => openCompetition(competition)}>
                <span className="clamp">{competition.name}</span>
              </CardButton>
            ))}
          </div>
        )}
      </div>
    </article>
  )
}
