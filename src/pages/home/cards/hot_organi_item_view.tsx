/*
 * Lists organisations as numbered rows in a card and opens the one that is tapped. The number is
 * the position in the list, not the item's rank, so the order of items decides what is shown.
 */
import { CusCardView } from '@/components/containers/containers'
import { openOrganisation } from '@/components/organisation/open_organisation'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { cx } from '@/platform/class_names'
import { tryParseInteger } from '@/platform/loose'
import { Res } from '@/utils/look/res'
import styles from './rank_rows.module.css'

export function openOrganization({ contentID = '0', organizationType, title: name }: DisDataModel): void {
  // A missing contentID counts as '0' and is opened as organisation 0; only text that is no
  // integer makes the tap do nothing.
  const organizationID = tryParseInteger(contentID)
  if (organizationID === undefined) return
  void openOrganisation(OrganiDetailModel.of({ organizationID, organizationType, name }))
}

export function HotOrganiItemView({ items }: { items?: DisDataModel[] }) {
  // Without items not even the empty card is drawn.
  if (!items?.length) return null
  // Index 2 is the last with the leading style, so places 1, 2 and 3 stand out.
  return (
    <CusCardView className={styles.organizations}>
      {items.map((item, at) => (
        <button key={at} type="button" className={styles.row} onClick={() => openOrganization(item)}>
          <span className={cx(styles.rank, at < 3 && styles.leading)}>{at + 1}</span>
          <CusImgCacheView
            className={styles.logo}
            url={item.iconUrl}
            defImagePath={Res.homeDefaultImg}
            defFit="cover"
          />
          <b className={cx('ellipsis', styles.name)}>{item.title}</b>
        </button>
      ))}
    </CusCardView>
  )
}
