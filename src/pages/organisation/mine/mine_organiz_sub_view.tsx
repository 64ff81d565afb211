/*
 * Provides the lists of managed and followed organisations, both drawn with the same Card. Each
 * list has its own request and passes the card a tap handler and an action: a button that unfolds
 * more actions for managed ones, a follow button for followed ones. Card itself only arranges
 * texts and passes these on.
 */
import type { ReactNode } from 'react'
import { FavType } from '@/common/fav_type'
import { CardButton } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useNewFavorites } from '@/components/lists/use_favorites'
import { useUnfolded } from '@/components/lists/use_unfolded'
import { BaseContentItemView } from '@/components/organisation/base_content_item_view'
import { openPartner } from '@/components/organisation/open_partner'
import { regionOf } from '@/components/organisation/organisation_lines'
import { Icon } from '@/components/pictures/icons'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import frame from '../page.module.css'
import styles from './mine_organiz.module.css'

export function ManagedOrganisations() {
  const list = usePagedList<OrganiDetailModel>({
    // The request takes no page number, which fits isWhole: one answer holds the entire list.
    request: () => new RequestTool().organization.myManagerOrganization(),
    isWhole: true,
    keyOf: (one) => one.organizationID,
    isOwn: true,
    shows: 'organization',
  })
  // Open cards are tracked here by organisation ID, the same ID that identifies the rows, and not
  // inside the cards. The list also reports pulls to it.
  const unfolded = useUnfolded()
  return (
    <PagedListView
      className={frame.card}
      list={list}
      onPull={unfolded.onPull}
      renderItem={(one) => (
        <ManagedCard
          organisation={one}
          isOpen={unfolded.has(one.organizationID)}
          onTapMore={() => unfolded.toggle(one.organizationID)}
        />
      )}
    />
  )
}

export function FollowedOrganisations() {
  const list = usePagedList<OrganiDetailModel>({
    // Unlike the managed list, this one is fetched page by page.
    request: ({ page }) => new RequestTool().organization.myFollowOrganization(page),
    keyOf: (one) => one.organizationID,
    isOwn: true,
  })
  useNewFavorites(list, FavType.organization)
  // The follow button is given the ID as text. The optional call leaves a missing ID undefined
  // instead of failing on it.
  return (
    <PagedListView
      className={frame.card}
      list={list}
      renderItem={(one) => (
        <Card
          organisation={one}
          onTap={() => G.pushNamed('/organizationDetails', one)}
          action={
            <FollowBtniew
              className={styles.follow}
              favoriteID={one.organizationID?.toString()}
              favType={FavType.organization}
              sportType={one.sportType}
              text="取消关注"
              unText="+ 关注"
            />
          }
        />
      )}
    />
  )
}

interface CardProps {
  organisation: OrganiDetailModel
  action: ReactNode
  onTap: () => void
}

/**
 * A region or phone number that is null or undefined shows as "-", so a missing number reads
 * 联系电话：-. An empty string is not replaced and leaves nothing after the colon.
 */
function Card({ organisation, action, onTap }: CardProps) {
  return (
    <BaseContentItemView
      title={organisation.name}
      logo={organisation.logo}
      first={`所在地区：${regionOf(organisation) ?? '-'}`}
      second={`联系电话：${organisation.contactNumber ?? '-'}`}
      action={action}
      onTap={onTap}
    />
  )
}

interface ManagedProps {
  organisation: OrganiDetailModel
  /** Its actions are shown. */
  isOpen: boolean
  /**
   * Asks the owner of the list to flip isOpen, since the card can't change it itself.
   */
  onTapMore: () => void
}

/**
 * The actions are a sibling of the card, not its child, so a tap on one of them doesn't bubble
 * into the card's own tap.
 */
function ManagedCard({ organisation, isOpen, onTapMore }: ManagedProps) {
  // Used by both the card and the 管理 action, so the two lead to the same page with the same
  // organisation.
  const manage = () => G.pushNamed('/manageOrganizationHomepage', organisation)
  return (
    <>
      <Card
        organisation={organisation}
        onTap={manage}
        action={
          <CardButton className={styles.more} aria-label="更多" aria-expanded={isOpen} onTap={onTapMore}>
            <Icon name="more" />
          </CardButton>
        }
      />
      {isOpen && (
        <nav className={styles.actions}>
          <CusIconBtn
            arrange="vertical"
            icon={Res.iconTeamHome}
            interval={8}
            text="主页"
            onTap={() => openPartner(organisation)}
          />
          <CusIconBtn arrange="vertical" icon={Res.iconMgr} interval={8} text="管理" onTap={manage} />
        </nav>
      )}
    </>
  )
}
