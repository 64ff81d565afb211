/*
 * Draws the three menu blocks of the personal page from entry lists built elsewhere. The first two
 * share one grid cell component and differ in icon size and spacing, while the last draws
 * full-width rows with a note. A tap in any of them goes through toRouteName, which applies the
 * sign-in rule before the entry opens.
 */
import { InkWellColumnView } from '@/components/forms/ink_well_column_view'
import { Icon } from '@/components/pictures/icons'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Res } from '@/utils/look/res'
import styles from './cards.module.css'
import { MATCH_MENUS, type MenuEntry, otherMenus, serviceMenus, toRouteName } from './menus'
import { MineCard } from './mine_card'

/**
 * The title doubles as the React key, so two entries of one list must not share a title.
 */
function Cells({ entries, size, gap }: { entries: MenuEntry[]; size: number; gap: number }) {
  return entries.map((entry) => (
    <InkWellColumnView
      key={entry.title}
      className={styles.cell}
      icon={Res.png(entry.icon)}
      label={entry.title}
      w={size}
      paddingTop={gap}
      onTap={() => toRouteName(entry)}
    />
  ))
}

export function MyMatchMenuView() {
  return (
    <section className={styles.sports}>
      <Cells entries={MATCH_MENUS} size={57} gap={20} />
    </section>
  )
}

/**
 * The entries are rebuilt on each render, so those that depend on the user follow a sign-in or
 * sign-out.
 */
export function MyServiceMenuView({ user, onRefresh }: { user?: UserDataModel; onRefresh: () => void }) {
  return (
    <MineCard title="我的服务">
      <div className={styles.services}>
        <Cells entries={serviceMenus(user, onRefresh)} size={46} gap={25} />
      </div>
    </MineCard>
  )
}

export function OtherMenuView({ user }: { user?: UserDataModel }) {
  return (
    <MineCard title="系统相关">
      {otherMenus(user).map((entry) => (
        <button key={entry.title} type="button" className={styles.other} onClick={() => toRouteName(entry)}>
          <img src={Res.png(entry.icon)} alt="" />
          <span>{entry.title}</span>
          <small>{entry.note}</small>
          <Icon name="forward" />
        </button>
      ))}
    </MineCard>
  )
}
