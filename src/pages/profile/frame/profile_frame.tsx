/*
 * Draws the common shape of a profile page: a collapsing header with the person's card, and below
 * it either tabs or a replacement. The caller supplies the contents as ready nodes and owns the
 * selected index. Both the tab bar and the swiped views report a change through the same callback,
 * and they stay together because both are given that index. The collapse progress goes into the
 * app bar's model.
 */
import { Fragment, type ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { PictureBar } from '@/components/collapsing/picture_bar'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { TeamDetailAppBarModel } from '@/provider/app_bar_models'
import { Res } from '@/utils/look/res'
import styles from './profile_frame.module.css'

interface Props {
  /** Until it is, and when it can't be, the card says nothing about the person. */
  isLoaded: boolean
  /**
   * Basketball has its own background; any other value, undefined included, gets the football one.
   */
  sportType: number | undefined
  /**
   * Appears twice, on the card and in the bar, and is blank in both when missing.
   */
  name: string | undefined
  photo: string | undefined
  /**
   * A missing or empty one is replaced by the line saying that no signature is set.
   */
  signature: string | undefined
  /**
   * The caller creates this model and should keep the same one between renders, since the collapse
   * progress is stored in it.
   */
  appBar: TeamDetailAppBarModel
  /**
   * May be false, as when people look at their own profile; the wrapper is then drawn empty.
   */
  follow: ReactNode
  /** Beside the name. */
  beside: ReactNode
  counts: ReactNode
  /**
   * The names serve as labels and as React keys, so they must differ within one profile. The order
   * here is what the index counts, from 0.
   */
  tabs: { name: string; view: ReactNode }[]
  index: number
  onTab: (index: number) => void
  /** In place of the tabs. */
  lack?: ReactNode
}

/** The profile of a player, a coach or a referee: a card that slides away above tabs. */
export function ProfileFrame({ sportType, name = '', appBar, tabs, index, onTab, lack, ...card }: Props) {
  // Unlike teams, the people of net sports have no ground of their own.
  const ground = sportType === SportType.basketball ? Res.teamDetailsBasketballBg : Res.teamDetailsFootballBg
  const header = (
    <div className={styles.header}>
      <img className={styles.ground} src={ground} alt="" />
      <section className={styles.card} data-blank={!card.isLoaded}>
        <CusImgCacheView
          className={styles.photo}
          url={card.photo}
          w={180}
          h={180}
          fit="cover"
          borderShape="circle"
          imageType={ImgCacheType.playerLogo_120}
          defImagePath={Res.defaultAvatar}
        />
        <div className={styles.follow}>{card.follow}</div>
        <div className={styles.name}>
          <h2 className="ellipsis">{name}</h2>
          {card.beside}
        </div>
        <p className="ellipsis">{card.signature || '未设置个性签名'}</p>
        <div className={styles.counts}>{card.counts}</div>
      </section>
    </div>
  )
  // The tabs are not rendered at all while lack is given, so their views mount only once it is
  // gone.
  return (
    <div className={styles.page}>
      <CollapsingView
        header={header}
        appBar={<PictureBar title={name} appBar={appBar} />}
        floorOpacity={false}
        topOpacityDist={0.5}
        callback={(progress) => {
          // Written straight into the model that PictureBar also receives, so scrolling sets no
          // state in this component.
          appBar.operator = progress
        }}
      >
        {lack ? (
          <div className={styles.lack}>{lack}</div>
        ) : (
          <>
            <TabBar look="header" tabs={tabs.map((tab) => tab.name)} index={index} onChange={onTab} />
            <CusTabBarV className={styles.views} index={index} onChange={onTab}>
              {tabs.map((tab) => (
                <Fragment key={tab.name}>{tab.view}</Fragment>
              ))}
            </CusTabBarV>
          </>
        )}
      </CollapsingView>
    </div>
  )
}
