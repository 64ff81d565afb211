/*
 * Puts the app bar of the match list above CoachJudgeMatView and passes the career's props on
 * unchanged.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { StaffCareer } from '../staff_career_mat_list_view'
import { CoachJudgeMatView } from './staff_matches'

export default function StaffCareerMatListBody(career: StaffCareer) {
  return (
    <>
      <AppNavBar title="比赛列表" />
      <CoachJudgeMatView {...career} />
    </>
  )
}
