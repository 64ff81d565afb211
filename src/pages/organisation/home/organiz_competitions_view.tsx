/*
 * Lists an organisation's competitions page by page, narrowed by city, sport and a search word.
 * Each filter is a piece of state that the request reads and that is also named in the list's
 * query. The city and sport take effect once picked, the word once it is submitted.
 */
import { useState } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { SearchField } from '@/components/forms/search_field'
import { CusNoDataView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { pickOne } from '@/components/pickers/pickers'
import { Icon } from '@/components/pictures/icons'
import type { CityModel } from '@/models/config/city_model'
import type { CompData } from '@/models/match/mat_comp'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { tryParseInteger } from '@/platform/loose'
import { RequestTool } from '@/request/request_tool'
import { Res } from '@/utils/look/res'
import { chooseCity } from './city_sheet'
import styles from './organiz_competitions.module.css'

/**
 * The chosen sport is compared by identity, so this array must stay outside the component: rebuilt
 * on each render, none of its items would equal the stored one.
 */
const SPORTS = [
  { type: -1, name: '全部' },
  { type: 0, name: '足球' },
  { type: 1, name: '篮球' },
]

/** An organisation's competitions by city, sport and word. */
export default function OrganizCompetitionsView({ organizationID }: { organizationID: number | undefined }) {
  const [text, setText] = useState('')
  // The submitted word, kept apart from text so that typing alone doesn't change the query.
  const [keyWord, setKeyWord] = useState<string>()
  // Undefined until a city is picked, which the button shows as 全国. Picking 全部 stores the city
  // with the id 0 instead.
  const [city, setCity] = useState<CityModel>()
  const [sport, setSport] = useState(SPORTS[0])
  const list = usePagedList<CompData>({
    async request({ page }) {
      const found = await new RequestTool().organization.organizationCompetitionList({
        cityID: tryParseInteger(city?.id),
        keyWord,
        organizationID,
        page,
        sportType: sport.type,
      })
      // An answer without a list counts as an empty page.
      return found.list ?? []
    },
    // The season is part of the key, since one competition can appear in several. The spaces keep
    // ids apart: 1 and 12 would otherwise read the same as 11 and 2.
    keyOf: ({ competition: one }) => one && `${one.competitionID} ${one.sportType} ${one.seasonID}`,
    query: [keyWord, city, sport],
  })

  // Leaving the sheet answers nothing, and the former city stays.
  const pickCity = async () => setCity((await chooseCity()) ?? city)
  const showAllPicker = async () => {
    const picked = await pickOne({
      title: '请选择球类',
      items: SPORTS,
      label: ({ name }) => name,
      selected: (one) => one === sport,
    })
    setSport(picked ?? sport)
  }
  // Both are emptied, so the rows are no longer narrowed by a word that has left the field.
  const clear = () => {
    setText('')
    setKeyWord('')
  }
  // Submitting the same word again sets no new state, so the list is reloaded directly; a
  // different word reaches it through the query.
  return (
    <>
      <div className={styles.filters}>
        <CusIconBtn
          icon={Res.position}
          iconSize={24}
          interval={6}
          text={city?.name ?? '全国'}
          onTap={() => void pickCity()}
        />
        <CusIconBtn
          icon={<Icon name="down" />}
          interval={6}
          orientation="before"
          text={sport.name}
          onTap={() => void showAllPicker()}
        />
        <SearchField
          className={styles.search}
          hint="搜索热门赛事..."
          value={text}
          onChange={setText}
          onSubmit={() => (text === keyWord ? void list.reload() : setKeyWord(text))}
          onClear={clear}
        />
      </div>
      <PagedListView
        list={list}
        empty={<CusNoDataView bgColor="transparent" />}
        renderItem={(data) => (
          <div className={styles.row}>
            <MatchInfoCard compData={data} onTap={() => openCompetition(data.competition)} />
          </div>
        )}
      />
    </>
  )
}
