import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

/** The matches at which a coach or a referee has held one of the posts. */
export interface StaffCareer {
  sportType: number | undefined
  staffID: string | undefined
  staffTypes: number[]
}

export const StaffCareerMatListView = screen(() => import('./lists/staff_career_mat_list_body'), {
  startMyself: (career: StaffCareer) => void showPage(<StaffCareerMatListView {...career} />),
})
