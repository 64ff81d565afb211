import { TimeTool } from '@/utils/text/time_tool'

/** Both are empty for a text that is no date. */
export const dayText = (date: string | undefined) => TimeTool.formatDate(date, 'yyyy-MM-dd')
export const deadlineText = (date: string | undefined) => TimeTool.formatDate(date, 'yyyy-MM-dd HH:mm')
