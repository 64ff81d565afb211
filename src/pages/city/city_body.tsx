/*
 * Lists cities in one section per province, titled with the province's letter in capitals. The
 * loader supplies the provinces, and a tap closes the page with a pair.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { LetterSections } from '@/components/lists/letter_sections'
import { LoaderView } from '@/components/lists/loader_view'
import type { CityModel } from '@/models/config/city_model'
import { useClose } from '@/platform/route_context'
import styles from './city_body.module.css'
import { useCities } from './use_cities'

/** The cities by province. Closes with the id and the name of one. */
export default function CityView() {
  const close = useClose()
  const provinces = useCities()
  const sectionOf = ({ letter = '', list = [] }: CityModel) => ({
    title: letter.toUpperCase(),
    content: list.map(({ id = '', name = '' }, at) => (
      <button key={at} type="button" className="ellipsis" onClick={() => close([id, name])}>
        {name}
      </button>
    )),
  })
  return (
    <>
      <AppNavBar title="城市地区选择" />
      <LoaderView loader={provinces}>
        {(all) => <LetterSections className={styles.places} sections={all.map(sectionOf)} />}
      </LoaderView>
    </>
  )
}
