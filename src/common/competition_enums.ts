import { enumNames } from './enum_names'

/** The format of a competition. */
export enum CompType {
  notSet = 0,
  league = 1,
  groupMatchOdd = 2,
  knockout = 3,
  leagueTwo = 4,
  groupMatchTwo = 5,
  customize = 6,
}

export const ExtensionCompType = enumNames<CompType>({
  [CompType.notSet]: '未设置',
  [CompType.league]: '联赛',
  [CompType.groupMatchOdd]: '杯赛(有小组赛)',
  [CompType.knockout]: '杯赛(直接淘汰赛)',
  [CompType.leagueTwo]: '双循环联赛',
  [CompType.groupMatchTwo]: '杯赛(有双循环小组赛)',
  [CompType.customize]: '自定义',
})

export const CompTypeTool = {
  /** A format that the client doesn't know counts as not set. */
  getName: (type?: number): string => ExtensionCompType.name(type) ?? '未设置',
}

export enum CompStateType {
  editing = 1,
  applying = 2,
  playing = 3,
  finished = 4,
}

/** How one stage of a competition is played. */
export enum CompModeType {
  knockout = 1,
  league = 2,
  group = 3,
}
