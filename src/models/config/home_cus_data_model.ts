/*
 * Holds the sport preference as one of three fixed choices and keeps the picked one in the
 * preferences under a single key. `save` marks the choice and writes it as JSON, and `saved` reads
 * it back through `fromJson`, so a later save replaces the earlier one.
 */
import { bool, type Fields, int, Model, text } from '@/platform/model'
import { preferences } from '@/platform/preferences'

const CHOICE_KEY = 'customerObjJsonKey'

/** A choice of the sport preference page. */
export class HomeCusDataModel extends Model {
  title?: string
  subTitle?: string
  iconName?: string
  isSelected = false
  /** 0 football, 1 basketball, 2 all sports. */
  sportType?: number

  static fields: Fields<HomeCusDataModel> = {
    title: text,
    subTitle: text,
    iconName: text,
    isSelected: bool.or(false),
    sportType: int,
  }

  /** The last is the choice of whoever hasn't made one. */
  static dataSources(): HomeCusDataModel[] {
    // The index of a row becomes its `sportType`, so the order here is part of what gets saved: 篮球
    // at index 1 gets 1.
    return [
      ['足球', '推荐足球内容', 'home_customer_football'],
      ['篮球', '推荐篮球内容', 'home_customer_basketball'],
      ['全部都看', '默认为你推荐篮球、足球等体育内容', 'home_customer_all'],
    ].map(([title, subTitle, iconName], sportType) =>
      HomeCusDataModel.of({ title, subTitle, iconName, sportType, isSelected: sportType === 2 }),
    )
  }

  static saved(): HomeCusDataModel | undefined {
    return preferences.getParsed(CHOICE_KEY, (json) => HomeCusDataModel.fromJson(json))
  }

  save(): void {
    this.isSelected = true
    preferences.setJson(CHOICE_KEY, this)
  }
}
