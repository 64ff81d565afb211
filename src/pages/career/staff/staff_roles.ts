/*
 * Gathers in one table what sets coaches and referees apart: labels, photo folders, level tables
 * and the requests that load and save. Code that handles an archive takes the entry for its
 * StaffKind. read turns the reply of either kind into the same StaffArchive shape and save accepts
 * the same StaffForm, so one form can serve both.
 */
import { BkbCoachLv, BkbJudgeLv, FtbCoachLv, FtbJudgeLv, type LevelTable } from '@/common/certificate_levels'
import { SportType } from '@/common/sport_type'
import {
  type CoachCerCommandModel,
  MyCoachDataModel,
  MyPraetorDataModel,
  type StaffInfo,
} from '@/models/career/staff_archives'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { StaffKind } from '@/service/player_archive'

/** A coach's or a referee's archive. */
export interface StaffArchive {
  id?: string
  /**
   * Partial, since read gives an empty object when the reply holds no info.
   */
  info: Partial<StaffInfo>
  /** The coach's employer. */
  unit?: string
  certificates: CoachCerCommandModel[]
}

/** What the form sends. */
interface StaffForm {
  sportType: number | undefined
  photo: string | undefined
  weight: number
  height: number
  certificates: CoachCerCommandModel[]
  unit: string | undefined
  cityID: number | undefined
}

interface TrainingLabels {
  trainer: string
  date: string
  place: string
}

/** How coaches and referees differ. */
interface StaffRole {
  career: string
  formTitle: string
  startButton: string
  /**
   * When true, the form refuses to save without a unit.
   */
  hasUnit: boolean
  certificateHint: string
  /** Where the storage keeps their photos, and those of their certificates. */
  photoFolder: string
  certificatePrefix: string
  /**
   * The order is fixed: levelsOf reads index 0 for football and index 1 otherwise.
   */
  levels: [football: LevelTable, basketball: LevelTable]
  /** Of who has no certificate. */
  training(sportType: number | undefined): TrainingLabels
  load(sportType: number): Promise<Reply>
  read(reply: Reply): StaffArchive
  save(isNew: boolean, id: string | undefined, form: StaffForm): Promise<Reply>
}

const TRAINING: TrainingLabels = { trainer: '培训讲师', date: '培训时间', place: '培训地点' }
const REVIEW: TrainingLabels = { trainer: '审核人', date: '发证时间', place: '发证单位' }

export const STAFF_ROLES: Record<StaffKind, StaffRole> = {
  coach: {
    career: '执教生涯：',
    formTitle: '教练注册',
    startButton: '注册教练',
    hasUnit: true,
    certificateHint: '点击上传教练证',
    photoFolder: 'CoachAvatar',
    certificatePrefix: 'CoachCertificateGrade',
    levels: [FtbCoachLv, BkbCoachLv],
    training: () => TRAINING,
    load: (sportType) => new RequestTool().user.getMyCoach(sportType),
    read(reply) {
      // A reply without a model gives an archive with no id, an empty info and an empty
      // certificate list, so callers need no check for undefined.
      const { cocahInfo: info, cocahCertificateList = [] } = reply.one(MyCoachDataModel) ?? {}
      return { id: info?.coachID, info: info ?? {}, unit: info?.unit, certificates: cocahCertificateList }
    },
    save: (isNew, id, form) => new RequestTool().user.coachingCareerUpdate(isNew, id, form),
  },
  referee: {
    career: '执法生涯：',
    formTitle: '裁判注册',
    startButton: '注册裁判',
    hasUnit: false,
    certificateHint: '点击上传裁判证',
    photoFolder: 'PraetorAvatar',
    certificatePrefix: 'PraetorCertificateGrade',
    levels: [FtbJudgeLv, BkbJudgeLv],
    // Basketball referees get the labels of a review; other sports, and an undefined one, get
    // those of a training.
    training: (sportType) => (sportType === SportType.basketball ? REVIEW : TRAINING),
    load: (sportType) => new RequestTool().user.getMyReferee(sportType),
    read(reply) {
      const { refereeInfo: info, refereeCertificateList = [] } = reply.one(MyPraetorDataModel) ?? {}
      return { id: info?.refereeID, info: info ?? {}, certificates: refereeCertificateList }
    },
    // Takes the unit out of the form, so the referee request is sent without that field.
    save: (isNew, id, { unit: _, ...form }) => new RequestTool().user.refereeCareerUpdate(isNew, id, form),
  },
}

/**
 * A sport other than football, undefined included, gets the second table: a referee with no sport
 * set is offered BkbJudgeLv.
 */
export const levelsOf = (kind: StaffKind, sportType: number | undefined): LevelTable =>
  STAFF_ROLES[kind].levels[sportType === SportType.football ? 0 : 1]

/** Only the last digits of a certificate's number are shown. */
export const maskNumber = (number: string | undefined) => (number ? `*******${number.slice(-4)}` : '')
