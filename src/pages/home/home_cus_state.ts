/*
 * Holds the choice made on the preference page and carries it out. The selection lives in memory
 * until save stores it, tells the feeds and leaves the page.
 */
import { CusSportTypeEBModel } from '@/common/events'
import { HomeCusDataModel } from '@/models/config/home_cus_data_model'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export interface HomeCusProps {
  /** False on the first run: there is no way back, and saving starts the app. */
  args?: boolean
}

export class HomeCusViewState extends BasicUmengState<HomeCusProps> {
  readonly choices = HomeCusDataModel.dataSources()
  selectedIndex = this.choices.findIndex(({ isSelected }) => isSelected)

  get canGoBack(): boolean {
    // Args left out count as true, so only an explicit false means the first run.
    return this.props.args ?? true
  }

  getName() {
    return 'HomeCusView'
  }

  initState() {
    const saved = HomeCusDataModel.saved()
    // Matched by title. Without a match the index is -1, and the choice that the data marks as
    // selected stays.
    const index = this.choices.findIndex((choice) => choice.title === saved?.title)
    if (index >= 0) this.select(index)
  }

  select(index: number) {
    this.setState(() => {
      this.selectedIndex = index
    })
  }

  /**
   * The order matters: the feeds answer the event by reading the stored sport again, so firing it
   * before the two calls above would load the old one.
   */
  save() {
    const choice = this.choices[this.selectedIndex]
    choice.save()
    G.setCustomSportType()
    G.eventBus.fire(CusSportTypeEBModel.of({ sportType: choice.sportType }))
    // The index is handed back to whoever opened the page.
    if (this.canGoBack) this.close(this.selectedIndex)
    else G.pushNamed('/')
  }
}
