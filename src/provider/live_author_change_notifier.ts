import { CacheUserTool } from '@/cache/cache_user_tool'
import { ChangeNotifier } from '@/platform/notifier'

/** The streamer whom the user rated last, so that every row of that streamer shows the new figures. */
export class LiveAuthorChangeNotifier extends ChangeNotifier {
  /** Who gave the grade. */
  userId?: string
  sourceId?: string
  grade?: number
  rateCount?: number
  gradeAvg?: number

  update(sourceId: string | undefined, grade: number, rateCount: number, gradeAvg: number) {
    this.userId = CacheUserTool.user?.id
    this.sourceId = sourceId
    this.grade = grade
    this.rateCount = rateCount
    this.gradeAvg = gradeAvg
    this.notifyListeners()
  }
}
