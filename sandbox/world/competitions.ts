import { Random } from './random.ts'

export const Sport = { football: 0, basketball: 1, badminton: 2, pingpong: 3, volleyball: 4 } as const

export interface Player {
  id: number
  name: string
  shirtNo: string
}

export interface Team {
  id: number
  name: string
  /** A kit colour code, 1 to 11. */
  kit: number
  /** The starters come first; in football the goalkeeper leads. */
  players: Player[]
}

interface Rules {
  name: string
  sportType: number
  playersPerSide: number
  /** Of a football half or a basketball period. */
  minutes?: number
  /** Basketball periods (4 unless given), or the sets that win a net-sport match. */
  periods?: number
  /** A drawn football match goes to penalties. */
  knockout?: boolean
  /** Its matches are left out of the recommended list. */
  minor?: boolean
  password?: string
  stadium: string
}

export interface Competition extends Rules {
  id: number
  teams: Team[]
}

export type Competitions = ReturnType<typeof seedCompetitions>

const SURNAMES = [...'王李张刘陈杨黄赵周吴徐孙马朱胡郭何林高罗郑梁谢宋唐许韩冯邓曹', '欧阳']
const GIVEN = '子浩宇俊杰文博天明志泽嘉一晨凯家思承景立'
const GIVEN_END = '轩然航豪涛峰伟磊翔阳鹏辉睿东川远安恒松毅'

export function seedCompetitions() {
  let competitionId = 100
  let teamId = 2000

  function competition(rules: Rules, teamNames: string): Competition {
    const squad = rules.sportType === Sport.football ? rules.playersPerSide + 5 : rules.playersPerSide * 2
    return {
      ...rules,
      id: ++competitionId,
      teams: teamNames.split(' ').map((name) => team(++teamId, name, squad)),
    }
  }

  const football = { sportType: Sport.football, playersPerSide: 11, minutes: 45 }
  const basketball = { sportType: Sport.basketball, playersPerSide: 5, minutes: 10 }
  return {
    league: competition(
      { ...football, name: '杭州城市足球超级联赛', stadium: '运河体育公园 1 号场' },
      '青禾联 钱塘潮 西溪白鹭 拱宸老友 萧山雷霆 滨江星火 良渚玉琮 富春山居',
    ),
    cup: competition(
      {
        ...football,
        name: '“钱江杯”长三角高校校友会八人制足球邀请赛',
        playersPerSide: 8,
        minutes: 35,
        knockout: true,
        stadium: '下沙高教园区东区体育中心人工草皮足球场',
      },
      '之江理工大学机械工程学院校友足球俱乐部 东海财经大学上海校友会元老联队 金陵学士 姑苏同窗 甬江书生 庐州少年',
    ),
    friendlies: competition(
      { ...football, name: '西湖足球公开赛', stadium: '黄龙外场' },
      '湖墅飞鹰 城北狼群 龙井茶农 半山竞技 九堡闪电 转塘画室',
    ),
    closedDoors: competition(
      { ...football, name: '青训内部教学赛', minutes: 40, password: '1234', stadium: '青训基地 2 号场' },
      '新芽U15 烈焰U15 远航U15 晨光U15',
    ),
    hoops: competition(
      { ...basketball, name: '钱塘业余篮球联赛', stadium: '江干体育中心篮球馆' },
      '滨江猛虎 下沙飞翼 武林灌篮 临平烈火 未来科技城程序员篮球俱乐部 南宋御街',
    ),
    nightHoops: competition(
      { ...basketball, name: '运河篮球公开赛', stadium: '大关篮球公园' },
      '桥西猎豹 小河直街 祥符之星 康桥海浪 三墩雄狮 和睦老男孩',
    ),
    arena: competition(
      { ...basketball, name: '街头篮球擂台赛', minutes: 8, periods: 1, stadium: '城市阳台灯光球场' },
      '野球帝国 后仰跳投 空中接力 篮板山峰 快攻雷达',
    ),
    badminton: competition(
      {
        name: '滨江羽毛球双打公开赛',
        sportType: Sport.badminton,
        playersPerSide: 2,
        periods: 2,
        stadium: '滨江羽毛球馆',
      },
      '轻羽社 白马湖 长河双雄 西兴扣杀 浦沿晨练 星民羽协',
    ),
    pingpong: competition(
      {
        name: '社区乒乓球联赛',
        sportType: Sport.pingpong,
        playersPerSide: 1,
        periods: 3,
        minor: true,
        stadium: '朝晖文体中心',
      },
      '朝晖社区 翠苑社区 采荷社区 古荡社区',
    ),
    volleyball: competition(
      {
        name: '职工排球联赛',
        sportType: Sport.volleyball,
        playersPerSide: 6,
        periods: 3,
        stadium: '工人文化宫排球馆',
      },
      '公交集团 电力工会 教师联队 港务海风',
    ),
  }
}

function team(id: number, name: string, size: number): Team {
  const random = new Random(name)
  let shirtNo = 0
  const players = Array.from({ length: size }, (_, index) => {
    shirtNo += index === 0 ? 1 : random.int(1, 3)
    const playerName =
      random.pick(SURNAMES) + (random.chance(0.75) ? random.pick(GIVEN) : '') + random.pick(GIVEN_END)
    return { id: id * 100 + index, name: playerName, shirtNo: String(shirtNo) }
  })
  return { id, name, kit: (id % 11) + 1, players }
}
