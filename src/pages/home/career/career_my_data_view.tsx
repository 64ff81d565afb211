/*
 * Shows the user's totals for one sport and two buttons leading to their videos. The sport picks
 * which five figures are listed, and the archive supplies them, while the video counts come from
 * the separate summary statistics. Either source may be missing, in which case zeros stand in and
 * the layout keeps its shape.
 */
import { SportType } from '@/common/sport_type'
import { CusCareerCardView } from '@/components/cards/cus_career_card_view'
import type { ArchiveDataModel } from '@/models/career/archive_data_model'
import type { VideosStatistics } from '@/models/career/my_career_model'
import { MyDataView } from '@/pages/career/my_data_view'
import { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './my_data.module.css'

/**
 * The tab of the player page that both video buttons open; subTabIndex then tells them apart.
 */
const VIDEOS_TAB = 2

interface Props {
  sportType: number
  archive: ArchiveDataModel | undefined
  videos: VideosStatistics | undefined
}

/**
 * Any sport other than basketball gets the football figures. The archive is partial so that an
 * empty object will do: it gives the same five labels with undefined values, which the list shows
 * as 0. Labels serve as React keys and must differ within a sport.
 */
function _figures(sportType: number, archive: Partial<ArchiveDataModel>): [string, number | undefined][] {
  const { total, assisted } = archive
  return sportType === SportType.basketball
    ? [
        ['出场', total],
        ['得分', archive.score],
        ['助攻', assisted],
        ['篮板', archive.totalBoards],
        ['盖帽', archive.blocks],
      ]
    : [
        ['出勤', total],
        ['进球', archive.goalNum],
        ['助攻', assisted],
        ['黄牌', archive.yellowCard],
        ['红牌', archive.redCard],
      ]
}

export function CareerMyDataView({ sportType, archive, videos }: Props) {
  // The default for count works although other parameters follow it, because passing undefined
  // triggers it: without statistics the button reads "0个视频".
  const half = (title: string, count = 0, icon: string, subTabIndex: number) => (
    <button
      type="button"
      onClick={() => {
        const playerID = archive?.playerID
        // The player page needs an id, so without an archive a tap does nothing. Comparing with
        // undefined, not testing for truth, lets an id of 0 through.
        if (playerID === undefined) return
        const tabIndex = VIDEOS_TAB
        G.pushNamed(
          'playerDetails',
          PlayerDetailsPageRouter.of({ sportType, playerID, tabIndex, subTabIndex }),
        )
      }}
    >
      <span>
        <b>{title}</b>
        {count}个视频
      </span>
      <img src={Res.png(icon)} alt="" />
    </button>
  )
  return (
    <CusCareerCardView
      title="我的数据"
      suffixText="更多数据"
      onSuffixTap={() => MyDataView.startMyself(sportType)}
    >
      <dl className={styles.figures}>
        {_figures(sportType, archive ?? {}).map(([label, value = 0]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd className="ellipsis">{value}</dd>
          </div>
        ))}
      </dl>
      <div className={styles.videos}>
        {half('精彩镜头', videos?.excitingShots, 'icon_good_shotsindex', 0)}
        {half('我的回放', videos?.myPlayback, 'icon_collect_shotsindex', 1)}
      </div>
    </CusCareerCardView>
  )
}
