/*
 * Lists the watched matches under headings for their days, and lets them be deleted. _load
 * flattens the days into rows; once these are in the list, _refreshScores fetches current values,
 * writes them into the same row objects and into the table, and answers the matches that aren't
 * over, which useLiveScores then follows. Deleting goes through EditMenu, whose reload takes the
 * same path again.
 */
import { Fragment, useState } from 'react'
import { MatStateType } from '@/common/match_status'
import { PagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { Selection } from '@/components/lists/selection'
import { SelectableRow } from '@/components/lists/selection_view'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { HistDelModel, HistoryMatchInfo, type HistoryMatchModel } from '@/models/match/history_match_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { RequestHistory } from '@/request/request_history'
import { RequestTool } from '@/request/request_tool'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { EditMenu } from './edit_menu'
import styles from './watch_history.module.css'

/**
 * A row keeps the day it came from and its place there, so the flat list can still draw headings
 * and rounded groups. Its info is changed in place by _refreshScores.
 */
export interface WatchedMatch {
  /** Its id and its sport. */
  id: `${number}:${number}`
  info: HistoryMatchInfo
  day: HistoryMatchModel
  isFirst: boolean
  isLast: boolean
}

/**
 * Just these fields are compared and copied; the rest of a stored match stays as it was. They are
 * compared with ===, so a field that holds an object would count as changed after each load and be
 * saved each time.
 */
const REFRESHED = [
  'date',
  'homeScoreAll',
  'awayScoreAll',
  'status',
  'matchStatus',
  'isFavorite',
  'isHaveCollectVideo',
  'isHaveRecord',
  'hasLive',
  'isOnline',
] as const

/**
 * Stored and fetched matches get their key in the same way, which lets them be paired. Match 15 of
 * sport 1 is '15:1' and differs from '15:2'. A missing number counts as 0.
 */
const _idOf = ({ matchID = 0, sportType = 0 }: Pick<HistoryMatchInfo, 'matchID' | 'sportType'>) =>
  `${matchID}:${sportType}` as const

async function _load(): Promise<{ items: WatchedMatch[]; hasMore: boolean }> {
  const days = await new RequestHistory().getHistoryMatch()
  // A day with three matches marks its first row isFirst and its third isLast; a single match is
  // both. A day without matches gives no row, and so no heading.
  const items = days.flatMap((day) =>
    (day.historyMatchInfos ?? []).map((info, at, { length }) => ({
      id: _idOf(info),
      info,
      day,
      isFirst: at === 0,
      isLast: at === length - 1,
    })),
  )
  // The whole history comes in one load, so there is no further page.
  return { items, hasMore: false }
}

/**
 * Brings scores and states up to date, on the screen and in the table. A row keeps its day. Answers the matches that
 * aren't over.
 */
async function _refreshScores(rows: readonly WatchedMatch[], list: PagedList<WatchedMatch>) {
  if (rows.length === 0) return undefined
  const known = rows.map(({ info }) => info)
  // A failed request isn't reported: no row finds a match, the stored values stay on the screen,
  // and the answer is undefined.
  const matches = await new RequestTool().match.matchListByIds(known).catch(() => undefined)
  // Fetched matches are turned into HistoryMatchInfo first, so both sides of the comparison have
  // the same form. Without an answer the map is empty.
  const fresh = new Map(matches?.map((match) => [_idOf(match), HistoryMatchInfo.fromJson(match.toJson())]))
  for (const { id, info } of rows) {
    const match = fresh.get(id)
    // Rows that got no match or no new value are passed over, which saves a write to the table.
    if (!match || REFRESHED.every((name) => match[name] === info[name])) continue
    for (const name of REFRESHED) Object.assign(info, { [name]: match[name] })
    // A match that was deleted meanwhile must not come back.
    void new WatchHistoryReqService().saveMatch(info, { editUpdateTime: false, isInsert: false })
  }
  // The rows were changed in place, which the list can't notice by itself, so it is told to
  // redraw.
  list.setState()
  return matches?.filter(({ matchStatus }) => matchStatus !== MatStateType.end)
}

/** What was opened from it, or from there, is now the last that was watched. */
class WatchedMatches extends PagedList<WatchedMatch> {
  didPopNext() {
    void this.refreshQuietly()
  }
}

export function WatchHistoryMatchView({ selection }: { selection: Selection<WatchedMatch['id']> }) {
  const { isEditing } = useListen(selection)
  // Undefined until a refresh has answered, and again after one that failed or had no rows.
  const [goingOn, setGoingOn] = useState<MatInfoDataModel[]>()
  useLiveScores(goingOn)
  // onLoaded refers to the list that this very statement creates. That works because it runs only
  // after the asynchronous load, when the constant is set; the written type is needed as it can't
  // be inferred from itself.
  const list: WatchedMatches = useViewState<WatchedMatches['props'], WatchedMatches>(WatchedMatches, {
    request: _load,
    keyOf: ({ id }) => id,
    worksOffline: true,
    onLoaded: (rows) => void _refreshScores(rows, list).then(setGoingOn),
  })
  const service = new WatchHistoryReqService()
  return (
    <>
      <PagedListView
        list={list}
        renderPinned={({ day }) => <CustomMatchTimeTitle day={day} />}
        renderItem={(row) => (
          <Fragment>
            {row.isFirst && <CustomMatchGroupTime day={row.day} />}
            <Match row={row} selection={selection} />
          </Fragment>
        )}
      />
      {isEditing && list.items.length > 0 && (
        <EditMenu
          selection={selection}
          deleteAll={() => service.deleteMatch()}
          deleteChosen={(ids) => {
            // The service deletes by match and sport, so the ids are looked up among the loaded
            // rows: '15:1' leads to matchID 15 and sportType 1. A chosen id whose row has left the
            // list is passed over.
            const chosen = list.items.filter(({ id }) => ids.includes(id))
            return service.deleteMatchById(
              chosen.map(({ info: { matchID, sportType } }) => HistDelModel.of({ matchID, sportType })),
            )
          }}
          reload={() => list.refresh()}
        />
      )}
    </>
  )
}

const _label = ({ headDate = '', headWeek = '' }: HistoryMatchModel) => `${headDate}  ${headWeek}`

function CustomMatchGroupTime({ day }: { day: HistoryMatchModel }) {
  return (
    <h2 className={styles.day}>
      <span>{_label(day)}</span>
    </h2>
  )
}

/** Lies over the list and names the day that is at its top. */
function CustomMatchTimeTitle({ day }: { day: HistoryMatchModel }) {
  return <div className={styles.floatingDay}>{_label(day)}</div>
}

function _matchOf(info: HistoryMatchInfo): MatInfoDataModel {
  // The id here belongs to the stored row, so it is taken out before the rest is read as a match;
  // otherwise it could pass for an id of the match.
  const { id: _rowID, ...json } = info.toJson()
  return MatInfoDataModel.fromJson(json)
}

interface MatchProps {
  row: WatchedMatch
  selection: Selection<WatchedMatch['id']>
}

function Match({ row: { id, info, isFirst, isLast }, selection }: MatchProps) {
  // Built from info on each render, so the card and the opened page get the values that
  // _refreshScores wrote there.
  const match = _matchOf(info)
  return (
    <SelectableRow
      ring
      selection={selection}
      id={id}
      label={`${info.homeTeamName ?? ''} 对 ${info.awayTeamName ?? ''}`}
      className={cx(styles.match, isFirst && styles.first, isLast && styles.last)}
    >
      <MatCardView match={match} showDate onTap={() => openMatch(match)} />
    </SelectableRow>
  )
}
