import { CacheUserTool } from '@/cache/cache_user_tool'
import { ChangeNotifier } from '@/platform/notifier'

/** The streamer whom the user rated last, so that every row of that streamer shows the new figures. */
export class LiveAuthorChangeNotifier extends ChangeNotifier {
  /** Who gave the grade. */
  userID?: string
  sourceID?: string
  grade?: number
  rateCount?: number
  gradeAvg?: number

  update(sourceID: string | undefined, grade: number, rateCount: number, gradeAvg: number) {
    this.userID = CacheUserTool.user?.id
    this.sourceID = sourceID
    this.grade = grade
    this.rateCount = rateCount
    this.gradeAvg = gradeAvg
    this.notifyListeners()
  }
}
