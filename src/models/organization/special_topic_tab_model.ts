import { type Fields, int, Model, text } from '@/platform/model'

/** One of the tabs in which an organisation's topic is shown. */
export class SpecialTopicTabModel extends Model {
  tabName?: string
  /** 1 summary, 2 competitions, 3 data, 4 posts. */
  tabType?: number

  static fields: Fields<SpecialTopicTabModel> = {
    tabName: text,
    tabType: int,
  }

  static get dataSources(): SpecialTopicTabModel[] {
    return ['综述', '赛事', '数据', '动态'].map((tabName, at) =>
      SpecialTopicTabModel.fromJson({ tabName, tabType: at + 1 }),
    )
  }
}
