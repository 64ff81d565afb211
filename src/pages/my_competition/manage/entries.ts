/**
 * Describes the entries of the management page as plain data, in three lists that the page draws
 * in their given order. CompManageState filters the tools by sport and interprets an entry when it
 * is tapped: first the role limit, then the web page, then the albums. An entry with neither page
 * nor albums does nothing when tapped. Names serve as React keys, so they must be unique within a
 * list.
 */
export interface ToolItem {
  name: string
  icon?: string
  /** Of the web pages for managing a competition. */
  page?: string
  /**
   * Leads to the competition's albums inside the app instead of a web page.
   */
  opensAlbums?: boolean
  /** The largest role that may use it. */
  roleLimit?: number
  count?: number
  /**
   * Hides the entry for other sports: football has 16 tools, basketball 15.
   */
  footballOnly?: boolean
}

/**
 * Roles 1 and 2 may use these; role 3 is refused.
 */
export const SETTINGS: ToolItem[] = [
  { name: '赛事信息', page: 'SettingInformation', roleLimit: 2 },
  { name: '赛事规则', page: 'SettingRules', roleLimit: 2 },
  { name: '赛事简介', page: 'SettingCompetitionArea', roleLimit: 2 },
  { name: '报名规则', page: 'SettingRegistrationRules', roleLimit: 2 },
]

/** No request supplies the counts. */
export const TO_DOS: ToolItem[] = [
  { name: '球队审核', icon: 'todo_team_audit', page: 'Team', count: 10 },
  { name: '球员审核', icon: 'todo_player_audit', page: 'Team', count: 6 },
  { name: '球员数据认领', icon: 'todo_player_data_claim', count: 1 },
  { name: '视频转码', icon: 'todo_video_transcoding', count: 1 },
  { name: '数据导出', icon: 'todo_data_export', count: 21 },
]

export const TOOLS: ToolItem[] = [
  { name: '球队管理', icon: 'tool_qdgl', page: 'Team', roleLimit: 3 },
  { name: '赛程管理', icon: 'tool_scgl', page: 'Schedule', roleLimit: 3 },
  { name: '权限管理', icon: 'tool_qxgl', page: 'Jurisdiction', roleLimit: 3 },
  { name: '公告/资讯', icon: 'tool_ggsz', page: 'NoticeSetting', roleLimit: 3 },
  { name: '赞助商管理', icon: 'tool_zzsgl', page: 'Sponsor', roleLimit: 2 },
  { name: '数据录入', icon: 'tool_sjlr', page: 'DataEntry', roleLimit: 3 },
  { name: '数据导出', icon: 'tool_sjdc', page: 'DataExport', roleLimit: 2 },
  { name: '榜单管理', icon: 'tool_bdgl', page: 'RankList', roleLimit: 3 },
  { name: '红黄牌提醒', icon: 'tool_hhptx', page: 'SuspensionReminder', roleLimit: 3, footballOnly: true },
  { name: '相册管理', icon: 'tool_xcgl', opensAlbums: true, roleLimit: 2 },
  { name: '付费设置', icon: 'tool_payset', page: 'PaySet', roleLimit: 2 },
  { name: '付费报表', icon: 'tool_ffbb', page: 'PayStatistics', roleLimit: 2 },
  { name: '访问报表', icon: 'tool_fwbb', page: 'VisitStatistics', roleLimit: 2 },
  { name: '名次管理', icon: 'tool_mcgl', page: 'RankingManagement', roleLimit: 2 },
  { name: '场地管理', icon: 'tool_court', page: 'Stadium', roleLimit: 2 },
  { name: '收益', icon: 'tool_profit', page: 'Profit/index', roleLimit: 2 },
]
