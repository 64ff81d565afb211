import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import { Res } from '@/utils/look/res'
import styles from './fact_card.module.css'

export type Fact = [label: string, value: string | undefined]

interface Props {
  photo: string | undefined
  name: string | undefined
  /** The left column, which is wider, and the right one. */
  columns: Fact[][]
  /** Below the columns, each as wide as both. What is missing stays empty. */
  rows?: Fact[]
  /** What a tap on the photo opens. */
  onPhotoTap?: () => void
  /** At the right end of the name's row. */
  action?: ReactNode
}

/** A person's photo and name, and what is known of them. An empty fact reads "-". */
export function FactCard({ photo, name, columns, rows, onPhotoTap, action }: Props) {
  const picture = (
    <CusImgCacheView
      url={photo}
      w={216}
      h={288}
      borderRadius={8}
      fit="cover"
      imageType={ImgCacheType.playerLogo_300}
      defImagePath={Res.defaultBestPlayer}
      defFit="cover"
    />
  )
  return (
    <section className={styles.card}>
      {onPhotoTap ? (
        <button type="button" aria-label="修改照片" onClick={onPhotoTap}>
          {picture}
        </button>
      ) : (
        picture
      )}
      <div className={styles.texts}>
        <header>
          <h2 className="ellipsis">{name || '-'}</h2>
          {action}
        </header>
        <div className={styles.columns}>
          {columns.map((facts, at) => (
            <Facts key={at} facts={facts} missing="-" />
          ))}
          {rows && <Facts facts={rows} />}
        </div>
      </div>
    </section>
  )
}

function Facts({ facts, missing }: { facts: Fact[]; missing?: string }) {
  return (
    <dl>
      {facts.map(([label, value]) => (
        <div key={label}>
          <dt>{label}</dt>
          <dd className="ellipsis">{value || missing}</dd>
        </div>
      ))}
    </dl>
  )
}

const FEET = ['', '左脚', '右脚']

const _with = (unit: string, value: string | number | undefined) =>
  value === undefined || value === '' ? undefined : value + unit

type PlayerFacts = Pick<
  PlayerDetailsDataModel,
  | 'playerState'
  | 'profession'
  | 'areaName'
  | 'age'
  | 'position'
  | 'height'
  | 'ballAge'
  | 'useFoot'
  | 'weight'
  | 'shirtNo'
>

/** The columns of a player's card. */
export function playerFacts(player: PlayerFacts, sportType: number | undefined): Fact[][] {
  const foot: Fact = ['惯用脚：', FEET[player.useFoot ?? 0]]
  return [
    [
      ['个人状态：', player.playerState === 0 ? '随时应战' : undefined],
      ['职业：', player.profession],
      ['区域：', player.areaName],
      ['年龄：', _with('岁', player.age)],
      ['位置：', player.position],
    ],
    [
      ['身高：', _with('cm', player.height)],
      ['球龄：', _with('年', player.ballAge)],
      ...(sportType === SportType.football ? [foot] : []),
      ['体重：', _with('kg', player.weight)],
      ['号码：', _with('号', player.shirtNo)],
    ],
  ]
}
