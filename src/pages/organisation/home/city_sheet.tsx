/*
 * Shows a sheet of cities in sections by letter and answers with the one tapped. The cities are
 * read when the sheet is drawn, flattened, copied and grouped anew, with the entry for everywhere
 * put in front. A tap closes the sheet with the city, which becomes the answer of chooseCity.
 */
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { LetterSections } from '@/components/lists/letter_sections'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CityModel } from '@/models/config/city_model'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { SuspensionTool } from '@/utils/text/suspension_tool'
import styles from './city_sheet.module.css'

/**
 * Shaped as a group holding one city, so that sectionOf can treat it like the lettered groups. It
 * is shared by all openings of the sheet and is not given to the grouping tool.
 */
const EVERYWHERE = CityModel.of({ letter: '', list: [CityModel.of({ id: '0', name: '全部' })] })

async function _groups(): Promise<CityModel[]> {
  const cities = (await ConstCityListJson.city).flatMap(({ list = [] }) => list)
  // The tool writes into what it is given, and other pages show the same list.
  const copies = cities.map(({ id, name }) => CityModel.of({ id, name }))
  return [EVERYWHERE, ...SuspensionTool.getCityList(copies)]
}

/** Answers nothing when the sheet is left. 全部 is the city with the id 0. */
export const chooseCity = () => showSheet<CityModel>(<CitySheet />)

function CitySheet() {
  const close = useClose()
  const groups = useLoader<CityModel[]>({ request: _groups, worksOffline: true })
  // The name stands in as the key for a city without an id.
  const sectionOf = ({ letter = '', list = [] }: CityModel) => ({
    title: letter.toUpperCase(),
    content: list.map((city) => (
      <button key={city.id ?? city.name} type="button" className="ellipsis" onClick={() => close(city)}>
        {city.name}
      </button>
    )),
  })
  return (
    <SheetFrame className={styles.sheet} aria-label="选择城市">
      <LoaderView loader={groups}>
        {(all) => <LetterSections className={styles.cities} sections={all.map(sectionOf)} />}
      </LoaderView>
    </SheetFrame>
  )
}
