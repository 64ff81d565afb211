/*
 * Keeps the venues of a world and the fields in them, and fills itself with seeded ones when it is
 * built. Seeds take the same path as later additions: a court starts without fields, and each
 * field is then hung on it. The two point at each other, so a court or field can't be passed to
 * JSON.stringify as it is. Field ids follow the order of the calls, so moving a seeding call
 * changes them.
 */
import { idCounter } from './ids.ts'
import { District } from './places.ts'
import { Sport } from './sports.ts'
import { IdStore } from './store.ts'

/** What its owner can change. */
export interface CourtDetails {
  name: string
  districtId: number
  /** Within the district. */
  address: string
  phones: string
  services: string[]
  /** An address, or what the drawing of a seeded court says. */
  cover?: string
  photos: string[]
}

/** A venue. */
export interface Court extends CourtDetails {
  id: number
  /** The user who may change it. */
  ownerId: string
  fields: Field[]
}

export interface Field {
  id: number
  court: Court
  name: string
  sportType: number
  playersPerSide: number
  /** Yuan for an hour. */
  price: number
}

/** As a match's place is shown. */
export const fieldName = ({ court, name }: Field) => `${court.name} ${name}`

export class Courts extends IdStore<Court> {
  private readonly _nextFieldId = idCounter('field')
  /** The fields on which the world's competitions are played. */
  readonly seeded: ReturnType<typeof seed>

  constructor() {
    super('court', '场馆不存在')
    // Must come last: seeding goes through add and addField, which need the base class set up by
    // super() and the field counter that is initialised right after it.
    this.seeded = seed(this)
  }

  add(details: CourtDetails & Pick<Court, 'ownerId'>): Court {
    return this._keep({ ...details, id: this._nextId(), fields: [] })
  }

  /**
   * The first field gets id 15001, and the counter throws after 18000, where the courts' ids
   * begin.
   */
  addField(court: Court, details: Omit<Field, 'id' | 'court'>): Field {
    const field = { ...details, id: this._nextFieldId(), court }
    court.fields.push(field)
    return field
  }

  /** One that has been deleted is gone, though past matches still name it. */
  requireOpen(id: number | undefined): Court {
    return this._orRefuse(this.all.find((court) => court.id === id))
  }
}

/**
 * Spreading copies only the references, so seeded courts without photos of their own share this
 * one array. Replace it on a court; a push would show on the others.
 */
const BARE = { phones: '', services: [], photos: [] }
/** Those of the neighbourhoods fill the second page of every list of courts. */
const NEIGHBOURHOODS =
  '文晖 长庆 米市巷 湖墅 小河 和睦 祥符 半山 康桥 翠苑 古荡 灵隐 北山 西溪 文新 留下 长河 西兴 浦沿 白杨'

function seed(courts: Courts) {
  const court = (name: string, districtId: number, address: string, ownerId = '1003', details = {}) =>
    courts.add({
      ...BARE,
      phones: '13357188666',
      services: ['停车位', '厕所'],
      cover: name,
      name,
      districtId,
      address,
      ownerId,
      ...details,
    })
  const field = (at: Court, name: string, sportType: number, playersPerSide: number, price: number) =>
    courts.addField(at, { name, sportType, playersPerSide, price })

  const { football, basketball, badminton, pingpong, volleyball } = Sport
  const { gongshu, xihu, binjiang, shangcheng, qiantang, haishu } = District
  const park = court('运河体育公园', gongshu, '丰潭路 690 号', '1001', {
    services: ['灯光球场', '停车位', 'WIFI', '更衣室', '淋浴', '饮料销售'],
    photos: ['1 号场', '2 号场', '笼式球场', '篮球场', '更衣室'],
  })
  const campus = court('下沙高教园区东区体育中心', qiantang, '学源街 258 号')
  // These are fields, not courts; the venue is reached through the field's court.
  const seeded = {
    park: field(park, '1 号场', football, 11, 900),
    campus: field(campus, '人工草皮足球场', football, 8, 500),
    huanglong: field(court('黄龙体育中心', xihu, '黄龙路 1 号'), '外场', football, 11, 1200),
    academy: field(court('青训基地', haishu, '环城西路 88 号'), '2 号场', football, 11, 600),
    jianggan: field(court('江干体育中心', shangcheng, '钱潮路 12 号'), '篮球馆', basketball, 5, 400),
    daguan: field(court('大关篮球公园', gongshu, '香积寺路 302 号', '1004'), 'A 场', basketball, 5, 150),
    riverside: field(court('城市阳台', shangcheng, '之江路 1078 号'), '灯光球场', basketball, 5, 0),
    binjiang: field(court('滨江羽毛球馆', binjiang, '江南大道 96 号', '1005'), '1 号场', badminton, 2, 80),
    zhaohui: field(court('朝晖文体中心', gongshu, '河东路 155 号'), '乒乓球室', pingpong, 1, 30),
    palace: field(court('工人文化宫', shangcheng, '仁和路 103 号'), '排球馆', volleyball, 6, 200),
  }
  field(park, '2 号场', football, 11, 800)
  field(park, '笼式球场', football, 5, 260)
  field(park, '篮球场', basketball, 5, 120)
  // The explicit undefined is needed: without it the helper's default would make the name the
  // cover. This court has no fields either.
  court('桥下野球场', gongshu, '', '1001', { ...BARE, cover: undefined })
  // For n = 9 this gives 翠苑, the first in xihu, at number 66 with a basketball field for 105.
  for (const [n, name] of NEIGHBOURHOODS.split(' ').entries()) {
    const place = court(`${name}社区球场`, n < 9 ? gongshu : xihu, `${name}路 ${n * 7 + 3} 号`)
    field(place, '1 号场', n % 2 ? basketball : football, 5, 60 + n * 5)
  }
  return seeded
}
