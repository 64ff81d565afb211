/*
 * Puts fixed titles and labels on the shared pickers. Competitions and seasons go through a wheel
 * of labels and answer a position, while field scales are picked by their own code.
 */
import type { ReactNode } from 'react'
import { fieldScaleBtbMap, fieldScaleFootMap } from '@/common/field_scales'
import { BkbPositionType, ExtensionBkbPositionType } from '@/common/player_positions'
import { SportType } from '@/common/sport_type'
import { TallSheet } from '@/components/forms/entry_form_sheet'
import { showSheet } from '@/platform/navigator'
import { pickColumns, pickOne } from './pickers'
import { rowsOf } from './wheel_columns'

/**
 * Works on labels alone, so the answer only has meaning for the array the caller passed, in the
 * same order. Of two equal labels, the first is preselected; a current label that isn't listed
 * gives an initial index of -1.
 */
async function _pickIndex(title: string, labels: (string | undefined)[], current: string | undefined) {
  const picked = await pickColumns({
    title,
    columns: [() => rowsOf(labels)],
    initial: [labels.indexOf(current)],
  })
  // One column was asked for, so its row is the whole answer; without a pick it stays undefined.
  return picked?.[0]
}

/** The pickers of entry forms and court editors. */
export class PickUtil {
  static readonly basketballPositionMap: ReadonlyMap<string, string | undefined> = new Map(
    (['C', 'SF', 'PF', 'SG', 'PG'] as const).map((code) => [
      code,
      ExtensionBkbPositionType.name(BkbPositionType[code]),
    ]),
  )

  /** Answers an index. */
  static showCompetitionsSelect(current: string | undefined, competitions: { competitionName?: string }[]) {
    return _pickIndex(
      '请选择赛事',
      competitions.map((one) => one.competitionName),
      current,
    )
  }

  /** Answers an index. */
  static showSeasonSelect(current: string | undefined, seasons: { tag?: string }[]) {
    return _pickIndex(
      '请选择赛季',
      seasons.map((one) => one.tag),
      current,
    )
  }

  /** Answers the scale's code. */
  static showFieldScalePicker(sportType: number | undefined, current: number | undefined) {
    // Any sport but basketball, an undefined one included, gets the `fieldScaleFootMap` scales.
    const scales = sportType === SportType.basketball ? fieldScaleBtbMap : fieldScaleFootMap
    return pickOne({
      title: '场地类型选择',
      items: [...scales.keys()],
      label: (scale) => scales.get(scale),
      selected: (scale) => scale === current,
    })
  }

  /** A sheet that leaves only a strip of the page, where a tap closes it. */
  static showBottomDialog(view: ReactNode): void {
    // Nothing is handed back, so the caller can't tell when the sheet closes.
    void showSheet(<TallSheet>{view}</TallSheet>)
  }
}
