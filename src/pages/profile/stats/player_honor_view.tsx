/*
 * Loads a footballer's record and shows three yearly figures above the card of placings. The
 * loader view calls its child with the record, so the rendering part can rely on having one.
 */
import { CusCardView } from '@/components/containers/containers'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import type { FtbPlayerHonorModel } from '@/models/player/player_honors'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import styles from './honors.module.css'
import { HonorCard } from './player_honor_time_line_view'

/** A footballer's figures of this year, and the placings. */
export function PlayerHonorView({ data }: { data: PlayerDetailsPageRouter }) {
  const { playerID, embedded } = data
  const loader = useLoader({
    // When embedded, the player's id is left out of the request and only the flag is passed on.
    request: () => new RequestTool().player.fbPlayerHonors(embedded ? undefined : playerID, embedded),
  })
  return <LoaderView loader={loader}>{(record) => <Honors record={record} />}</LoaderView>
}

function Honors({ record }: { record: FtbPlayerHonorModel }) {
  // A missing figure counts as 0, while missing placings are passed on as undefined and become an
  // empty list in the card.
  const { attendance = 0, goal = 0, assists = 0, honors } = record
  // The order of these keys is the order on screen. The year below each figure is read from the
  // device's clock, not from the record.
  const figures = { 年度出勤记录: attendance, 年度进球记录: goal, 年度助攻记录: assists }
  return (
    <div className={styles.page}>
      <CusCardView
        title="个人记录"
        titleSize={34}
        titleColor="#101010"
        titleWeight={700}
        className={styles.records}
      >
        <div className={styles.figures}>
          {Object.entries(figures).map(([label, figure]) => (
            <div key={label}>
              <b>
                {figure}
                <small>次</small>
              </b>
              <p>{label}</p>
              <p>{new Date().getFullYear()}</p>
            </div>
          ))}
        </div>
      </CusCardView>
      <HonorCard honors={honors} />
    </div>
  )
}
