/*
 * Turns teams, players, streamers and ranking entries into one shape of receiver, grouped into the
 * tabs of the gift sheet. The type and id set here are what the sheet's state later puts into the
 * order. matchTabs starts each row with just its team, and the state adds the result of playersOf
 * when the squads arrive.
 */
import type { GiftReceiver } from '@/components/gift/li_chat_gift_model'
import type { LiSourceModel } from '@/models/live/li_source_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { TeamSquadDataModel } from '@/models/team/team_squad_data_model'
import type { GiftSheetArgs } from '../li_chat_gift_view'

export type Receiver = GiftReceiver & { photo?: string }

/** One row of receivers, which remembers its choice while another is shown. */
export interface LiChatGiftTabModel {
  tabName: string
  receivers: Receiver[]
  chosen?: GiftReceiver
}

/** A streamer may run two cameras, and a player stand in two sections. */
function _once(receivers: Receiver[]): Receiver[] {
  // Keeps the first of each id, in order: 7, 9, 7 becomes 7, 9. Entries without an id count as
  // equal to each other.
  return receivers.filter(
    (one, at) => receivers.findIndex(({ sendToID }) => sendToID === one.sendToID) === at,
  )
}

/** The two teams; their players come later. */
export function matchTabs(match: MatDetailModel | undefined): LiChatGiftTabModel[] {
  return (['home', 'away'] as const).map((side) => {
    const name = match?.[`${side}TeamName`]
    const team = {
      sendToType: side,
      sendToID: match?.[`${side}TeamID`]?.toString(),
      sendToName: name ?? '',
      photo: match?.[`${side}TeamPhoto`],
    }
    // The chosen team is the same object as in the row, because the sheet marks it by identity.
    return { tabName: name || (side === 'home' ? '主队' : '客队'), receivers: [team], chosen: team }
  })
}

export function playersOf(
  sections: TeamSquadDataModel[],
  side: 'homePlayers' | 'awayPlayers',
  playerTeamID: number | undefined,
): Receiver[] {
  // A section without players on this side adds nothing.
  const players = sections.flatMap((section) => section[side] ?? [])
  return _once(
    players.map(({ playerID, playerName, playerNo, photo }) => ({
      sendToType: 'player',
      sendToID: playerID?.toString(),
      sendToName: playerName,
      sendToPlayerNo: playerNo,
      playerTeamID,
      photo,
    })),
  )
}

export function streamerTab(sources: LiSourceModel[] = []): LiChatGiftTabModel {
  const receivers = _once(
    sources
      .filter((source) => source.authorUserID)
      .map(({ authorUserID, authorName, authorPhoto }) => ({
        sendToType: 'author',
        sendToID: authorUserID,
        sendToName: authorName,
        photo: authorPhoto,
      })),
  )
  // Without any streamer chosen is undefined, and send asks for a receiver.
  return { tabName: '主播', receivers, chosen: receivers.at(0) }
}

export function competitionTab({
  competitionList = [],
  isTeam,
  toPlayerID,
}: GiftSheetArgs): LiChatGiftTabModel {
  // A competition has no sides, so each of its teams gets the type 'home'.
  const receivers = competitionList.map(
    ({ playerID, playerName, shirtNo, photo }): Receiver => ({
      sendToType: isTeam ? 'home' : 'player',
      sendToID: playerID,
      sendToName: playerName,
      sendToPlayerNo: shirtNo,
      photo,
    }),
  )
  // If an id occurs twice the later entry is chosen.
  const chosen = receivers.findLast(({ sendToID }) => sendToID === toPlayerID)
  return { tabName: isTeam ? '球队' : '球员', receivers, chosen }
}
