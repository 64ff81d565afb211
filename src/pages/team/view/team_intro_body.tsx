/*
 * Shows a team's profile: a table of facts followed by two longer texts. One request fetches the
 * team and then finds the name of its city, and the page draws both together from the loader's
 * value. The share button appears only once that value is there.
 */
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { CusTableColumnView } from '@/components/containers/containers'
import { CusNoDataView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { downloadPageUrl } from '@/components/share/share_link'
import type { TeamModel } from '@/models/team/team_model'
import { RequestTool } from '@/request/request_tool'
import { seasonOf, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { G } from '@/utils/g'
import styles from './team_intro_body.module.css'

/**
 * Looks the area up in the list of cities and falls back to the team's own `areaName` when there
 * is no ID or no match.
 */
async function _cityOf({ areaID, areaName }: TeamModel): Promise<string | undefined> {
  if (areaID === undefined) return areaName
  // A list that fails to load counts as empty, so the page still opens, with `areaName` as the
  // city.
  const provinces = await ConstCityListJson.city.catch(() => [])
  const cities = provinces.flatMap(({ list = [] }) => list)
  // `Number` lets an ID kept as text match too: '12' finds area 12.
  return cities.find(({ id }) => Number(id) === areaID)?.name ?? areaName
}

export default function TeamIntroView({ args }: { args: TeamDetailsPageRouter }) {
  const loader = useLoader({
    async request() {
      const { sportType, teamID } = args
      const team = await new RequestTool().team.getTeamInfo({ sportType, teamID, ...seasonOf(args) })
      // A missing team is passed on as it is, without a lookup, so the loader never gets a value
      // that has a city but no team.
      return team && { team, city: await _cityOf(team) }
    },
  })
  const share = () => {
    // The empty object keeps the destructuring from throwing while nothing is loaded. Below, `||`
    // replaces an empty profile as well as a missing one.
    const { teamName, profile, teamLogo: imageUrl } = loader.value?.team ?? {}
    G.showShareMenu({
      title: teamName,
      text: profile || '了解更多球队信息快来KorvelAPP',
      url: downloadPageUrl(),
      imageUrl,
    })
  }
  return (
    <>
      <AppNavBar title="简介" actions={loader.value && <NavMoreButton onTap={share} />} />
      <LoaderView loader={loader} scrolls failed="暂无数据">
        {({ team, city }) => (
          <div className={styles.intro}>
            <h2>球队信息</h2>
            <CusTableColumnView
              className={styles.facts}
              data={[
                [{ label: '球队名称：', value: team.teamName }],
                [
                  { label: '简称：', value: team.shortName },
                  { label: '球队领队：', value: team.teamLeader },
                ],
                [
                  { label: '成立时间：', value: team.establishDate },
                  { label: '所在城市：', value: city },
                ],
                [{ label: '球队主场：', value: team.stadium }],
                [{ label: '球队网址：', value: team.website }],
                [{ label: '联系地址：', value: team.address }],
              ]}
            />
            <IntroText title="球队介绍" text={team.profile} />
            <IntroText title="球队特点" text={team.characteristic} />
          </div>
        )}
      </LoaderView>
    </>
  )
}

/**
 * An empty text is treated like a missing one, and the heading stays above the placeholder.
 */
function IntroText({ title, text }: { title: string; text?: string }) {
  return (
    <>
      <h2>{title}</h2>
      {text ? <p>{text}</p> : <CusNoDataView height={330} />}
    </>
  )
}
