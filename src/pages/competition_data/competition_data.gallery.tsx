/*
 * Gallery page for trying the schedule and ranking screens against prepared competitions, with a
 * sample of the prize cards beneath. Each button asks the control service for one competition by
 * its seed, converts the answer to a model and opens the chosen view with a router made from it.
 * The prize sample instead comes from a single showcase request made by the page itself.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { Action, Sample } from '@/gallery/sample'
import { control, type Showcase } from '@/gallery/showcase'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { showPage } from '@/platform/navigator'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { CompPrizeRankView } from './comp_prize_rank_view'
import { CompeRankView } from './compe_rank_view'
import { ScheduleViewV2 } from './schedule_view'

/**
 * The keys name the views in the button titles and are the only values that can be opened.
 */
const VIEWS = { schedule: ScheduleViewV2, rankings: CompeRankView }
const COMPETITIONS = ['league', 'cup', 'finishedCup', 'shootOuts', 'hoops', 'arena', 'badminton', 'editing']

/**
 * The detail is fetched before the page is shown, so the bar has its title and the view its router
 * from the first render.
 */
async function open(view: keyof typeof VIEWS, seed: string) {
  const View = VIEWS[view]
  const detail = CompDetailsModel.fromJson(await control('competitionDetail', { seed }))
  await showPage(
    <>
      <AppNavBar title={detail.competitionName} />
      <View router={CompPageRouter.ofDetail(detail)} />
    </>,
  )
}

/**
 * Two views times eight seeds give sixteen buttons, all the schedules first. View and seed
 * together form the key, because each seed occurs once per view.
 */
export default function CompetitionDataGallery() {
  const world = useLoader({ request: () => control<Showcase>('showcase') })
  return (
    <>
      {(['schedule', 'rankings'] as const).flatMap((view) =>
        COMPETITIONS.map((seed) => (
          <Action key={view + seed} title={`${seed} ${view}`} run={() => open(view, seed)} />
        )),
      )}
      <Sample title="placings">
        <LoaderView loader={world}>
          {({ prize }) => (
            <CompPrizeRankView
              sportType={Number(prize.sportType)}
              competitionId={Number(prize.competitionID)}
              items={[DisDataModel.fromJson({ prizeRank: prize })]}
            />
          )}
        </LoaderView>
      </Sample>
    </>
  )
}
