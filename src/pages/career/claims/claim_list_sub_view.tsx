/*
 * Loads the claimable records of one sport and shows them in up to three sections: open ones,
 * those claimed by others and the user's own. One helper turns the reply into sections, and both
 * the test for emptiness and the drawing go through it, so they can't disagree on what there is to
 * show. A claim event for the same sport makes the loader fetch again.
 */
import { Fragment, useEffect } from 'react'
import { ClaimSubmitUpdateModel } from '@/common/events'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { Icon } from '@/components/pictures/icons'
import type { ClaimListDataModel } from '@/models/career/claim_list_data_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { ClaimItemV, ClaimSection } from './claim_item_view'
import styles from './claims.module.css'

/**
 * The array order is the order on the page. A list that is undefined counts as empty, so a reply
 * may leave any of the three out.
 */
const _sectionsOf = ({ list = [], listOther = [], listBind = [] }: ClaimListDataModel) => [
  { section: ClaimSection.open, items: list },
  {
    section: ClaimSection.others,
    items: listOther,
    banner: '以下数据已经被其他人认领，如果确认是您的数据，请选择申诉。',
  },
  { section: ClaimSection.own, items: listBind, banner: '以下数据已绑定到当前账号。' },
]

export function ClaimListSubV({ sportType }: { sportType: number }) {
  const loader = useLoader<ClaimListDataModel>({
    request: () => new RequestTool().user.userReqClaimPlayers(sportType),
    isOwn: true,
    // One record in any section is enough to show the page, even if it is the user's own.
    isEmpty: (lists) => _sectionsOf(lists).every(({ items }) => items.length === 0),
  })
  // What `on` returns is handed to React as the cleanup, which runs before the effect subscribes
  // again for another loader or sport.
  useEffect(
    () =>
      G.eventBus.on(ClaimSubmitUpdateModel, (claimed) => {
        // The lists of both sports can be mounted together; a claim in sport 1 must not reload the
        // list of sport 0.
        if (claimed.sportType === sportType) void loader.refreshQuietly()
      }),
    [loader, sportType],
  )
  // A section without items drops out together with its banner.
  return (
    <LoaderView loader={loader} failed="暂无数据">
      {(lists) => (
        <>
          <CusIconBtn
            className={styles.warning}
            icon={<Icon name="error" />}
            interval={10}
            maxLines={2}
            text="平台禁止假冒他人认领数据，请谨慎操作。"
          />
          <main className={styles.list}>
            {_sectionsOf(lists)
              .filter(({ items }) => items.length > 0)
              .map(({ section, items, banner }) => (
                <Fragment key={section}>
                  {banner && (
                    <p className={styles.banner} data-section={section}>
                      {banner}
                    </p>
                  )}
                  {items.map((item, at) => (
                    <ClaimItemV key={at} section={section} item={item} />
                  ))}
                </Fragment>
              ))}
          </main>
        </>
      )}
    </LoaderView>
  )
}
