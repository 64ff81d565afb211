import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { parseBool } from '@/platform/loose'
import {
  bool,
  type Checks,
  custom,
  type Fields,
  int,
  local,
  looseInt,
  Model,
  real,
  text,
} from '@/platform/model'

/** Sent as a boolean but held and written as 1 or 0, so both forms must read. */
const _startFlag = custom((value) => Number(parseBool(value)))

class PlayerRow extends Model {
  /** 1 for a starter. */
  isStart?: number
  playerID?: number
  photo?: string
  position?: string
  playerName?: string
  phone?: string
  shirtNo?: string
  age?: number
  sex?: number
  goalNum?: number
  score?: number
  /** Matches played. */
  total?: number
  assisted?: number
  totalBoards?: number
  sportType?: number
  areaID?: number
  playerState?: number
  ballAge?: number
  win?: number
  flat?: number
  lose?: number

  static fields: Fields<PlayerRow> = {
    isStart: _startFlag,
    playerID: int,
    photo: text,
    position: text,
    playerName: text,
    phone: text,
    shirtNo: text,
    age: real,
    sex: real,
    goalNum: int,
    score: int,
    total: int,
    assisted: int,
    totalBoards: int,
    sportType: int,
    areaID: int.key('areaId'),
    playerState: int,
    ballAge: int,
    win: int,
    flat: int,
    lose: int,
  }
}

/** A player of a team in one match, whether taking part or not. */
export class PatingPlayer extends PlayerRow {
  static fields: Fields<PatingPlayer> = { ...PlayerRow.fields, age: int, sex: int }

  static checks: Checks = { isPresent: bool }

  static fromJosn(source: unknown): PatingPlayer {
    return PatingPlayer.fromJson(source)
  }
}

/** A player as lists, cards and rankings show one. */
export class PlayerInfoDataModel extends PlayerRow {
  playerNo?: string
  posX?: number
  posY?: number
  posName?: string
  isSelected?: number
  matchID?: number
  teamID?: number
  areaName?: string
  isFavorite?: boolean
  teamName?: string
  worth?: number
  statsName?: string
  value?: number
  height?: string
  weight?: string
  /** 1 left, 2 right. */
  useFoot?: number
  OnlyPating?: boolean
  ID?: string
  /** Certification by the listing organisation: 0 none, 1 the player applied, 2 the player was asked. */
  cooperationStatus = 0

  static fields: Fields<PlayerInfoDataModel> = {
    ...PlayerRow.fields,
    playerNo: text,
    posX: int,
    posY: int,
    posName: text,
    isSelected: _startFlag,
    matchID: real,
    teamID: real,
    areaName: text,
    isFavorite: bool,
    teamName: text,
    worth: real,
    statsName: text,
    value: int,
    height: text,
    weight: text,
    useFoot: int,
    OnlyPating: bool,
    ID: text,
    cooperationStatus: int.or(0).key('cooperationStatus', 'isAddToCooperation'),
  }

  static checks: Checks = { yellowCard: int, redCard: int, twoRedYellow: int }

  get relations(): RelationNews[] {
    return [{ type: FavType.player, id: this.playerID, sportType: this.sportType, is: this.isFavorite }]
  }
}

/** A player in a match's squad. */
export class PlayerInfoModel extends Model {
  /** 1 for a starter. */
  isStart?: number
  playerID?: number
  photo?: string
  playerName?: string
  playerNo?: string
  posName?: string
  suspension?: string
  /** 1 suspended, 2 injured. */
  suspensionType?: number
  isSelected?: boolean
  teamID?: number

  static fields: Fields<PlayerInfoModel> = {
    isStart: _startFlag,
    playerID: int,
    photo: text,
    playerName: text,
    playerNo: text,
    posName: text,
    suspension: text,
    suspensionType: looseInt,
    isSelected: bool,
    teamID: local,
  }
}
