// The posts that are tied to the rest of the world: its matches, competitions, teams and circles.
import type { Block, Content, Contents, Subject } from './contents.ts'
import type { Match } from './matches.ts'
import type { World } from './world.ts'

/**
 * The words go in unescaped, so tags in them, such as the bold ones in REVIEW, stay markup.
 */
const text = (html: string): Block => ({ html: `<p>${html}</p>` })

/** It has every kind of block. */
export const REVIEW: Block[] = [
  text('七轮战罢，<b>杭州城市足球超级联赛</b>进入半程。前三名之间只差两分，任何一场平局都可能改写排名。'),
  { scene: '半程盘点' },
  text('领头羊靠的是防守：七场只丢四球。追赶者则把比赛踢得更开放，一半的进球来自最后二十分钟。'),
  { clip: 'wide', caption: '半程最佳进球' },
  text('保级区同样胶着。下半程首轮就有一场直接对话，赢下来的一方会轻松许多。'),
  { scene: '保级之战' },
  { sticker: '球进了' },
  text('下半程本周六开踢，欢迎到滨江体育公园现场观赛。'),
]

/**
 * Scenes are names separated by spaces. The words become the first paragraph of the body.
 */
type Story = [kind: Content['kind'], topic: string, title: string, scenes: string, words: string]

/** A title's "%" is the name of what the post is about. */
const STORIES = {
  match: [
    [
      'pictures',
      '复盘打卡',
      '%，赛前热身的状态就不一样[点赞]',
      '热身 列队 合影',
      '提前一小时到场，把上一场的问题又过了一遍。',
    ],
    [
      'article',
      '赛前前瞻',
      '前瞻：%，胜负手在替补席',
      '赛前前瞻',
      '两队近况接近，谁的轮换更深，谁就能笑到最后。',
    ],
    ['video', '五佳球', '%，上次交手的精彩回合', '', '攻防转换只用了六秒。'],
  ],
  competition: [
    [
      'article',
      '城市联赛',
      '%本轮综述：黑马还在赢球',
      '本轮综述',
      '本轮没有冷场，三场比赛都到最后阶段才分出胜负。',
    ],
    ['pictures', '现场直击', '%的看台，比想象中热闹', '看台 横幅 小球迷 终场', '家属团自带了鼓和横幅。'],
  ],
  team: [
    [
      'pictures',
      '复盘打卡',
      '%今晚加练，先把传接球练扎实',
      '加练 分组对抗',
      '上一场失误太多，今天只练基本功。',
    ],
    ['article', '球队故事', '%：一群下班后赶来的人', '球队故事', '从五个人凑不齐一场球，到如今每周两练。'],
  ],
  player: [['pictures', '球队故事', '%的第一百场，队友送了一件签名球衣', '百场纪念', '他说还想再打一百场。']],
  organisation: [
    ['article', '青训', '%开放周末公益课，名额六十个', '公益课', '面向八到十二岁的孩子，不收费用。'],
  ],
  circle: [
    ['pictures', '约球', '周六下午还缺两个人，%的朋友来吗', '约球', '场地已经订好，费用平摊。'],
    [
      'pictures',
      '复盘打卡',
      '连续打卡第三十天，谢谢%的各位',
      '第三十天 跑动热图',
      '体能上来以后，最后十分钟不再是煎熬。',
    ],
    ['article', '装备', '写给%的新人：第一双鞋怎么选', '选鞋指南', '先看场地，再看脚型，最后才看价格。'],
  ],
} satisfies Record<Subject['kind'], Story[]>

const NOTICES = [
  [
    '关于本周末比赛开球时间调整的通知',
    '因场地养护，本周末各场比赛的开球时间顺延三十分钟，请各队提前到场检录。',
  ],
  ['参赛球员资格复核安排', '请各队领队在下一轮赛前提交球员证件，逾期未交的球员不能上场。'],
  ['文明观赛倡议', '请尊重裁判和对手，赛后带走随身垃圾。'],
]

/** The league has two pages of them. */
const BULLETINS = Array.from({ length: 20 }, (_, n) => [
  `赛区纪律通报第 ${20 - n} 期`,
  '累计黄牌达到停赛标准的球员名单已发给各队领队，请在赛前核对。',
])

/**
 * One entry for each thing that gets stories; its kind chooses the templates in STORIES. Together
 * they make 40 stories, a number that the spacing in seedStories depends on.
 */
function subjects(world: World): Subject[] {
  const { competitions, teams, organisations, circles } = world
  const { league, cup, hoops } = competitions.seeded
  const { association, agency, club } = organisations.seeded
  // The second and third also lend a player each, their tenth member, so the order matters and
  // those two need at least ten members.
  const squads = [
    teams.seeded.league[0],
    teams.seeded.hoops[0],
    teams.seeded.league[1],
    teams.seeded.badminton[0],
  ]
  // Asking for a match plays the whole schedule, which a sign-in must not wait for.
  const match = (pick: () => Match): Subject => ({
    kind: 'match',
    // Runs the pick only when the target is read. Spreading a subject into a new object would read
    // it at once, so seedStories passes the object itself on.
    get target() {
      return pick()
    },
  })
  return [
    match(() => world.showcase.football),
    match(() => world.showcase.basketball),
    match(() => world.showcase.penalties),
    match(() => world.showcase.overtime),
    ...[league, cup, hoops].map((target) => ({ kind: 'competition' as const, target })),
    ...squads.map((target) => ({ kind: 'team' as const, target })),
    ...squads.slice(1, 3).map(({ members }) => ({ kind: 'player' as const, target: members[9].player })),
    ...[association, agency, club].map((target) => ({ kind: 'organisation' as const, target })),
    ...Object.values(circles.seeded).map((target) => ({ kind: 'circle' as const, target })),
  ]
}

const STATIONS = '杭州 宁波 温州 嘉兴 湖州 绍兴 金华 衢州 舟山 台州 丽水'.split(' ')
/**
 * In the order of events: a station's second post is dated a day after its first.
 */
const STATION_NEWS = ['站抽签结果出炉，首轮就有强强对话', '站收官，冠军把奖杯带回了更衣室']

/** More than a page of posts about one organisation. Its manager has written the latest. */
function seedStations(world: World, contents: Contents): void {
  const { series } = world.organisations.seeded
  const { named, crowd } = world.users
  for (const [n, station] of STATIONS.entries()) {
    for (const [at, news] of STATION_NEWS.entries()) {
      // Each station takes two days, going back in time. The first one's posts are 32 and 31 days
      // old (16 * 48 hours, and 24 less), the next one's 34 and 33.
      contents.publish({
        kind: 'pictures',
        topic: '城市联赛',
        title: `${series.shortName}${station}${news}`,
        scenes: [`${station}站`, '入场', '合影'].slice(0, 1 + at * 2),
        about: { kind: 'organisation', target: series },
        source: series.name,
        author: n === 0 ? named[0] : crowd[n],
        time: Date.now() - ((n + 16) * 48 - at * 24) * 3_600_000,
      })
    }
  }
}

const TRAININGS = ['体能储备', '传接球', '定位球', '分组对抗']

/** More than a page of posts about one team. */
function seedTrainings(world: World, contents: Contents): void {
  const [target] = world.teams.seeded.league
  // Goes back in time while the number in the title falls: week 1 is training 20, nine weeks ago,
  // and week 20 is training 1, 28 weeks ago.
  for (let week = 1; week <= 20; week++) {
    const training = TRAININGS[week % TRAININGS.length]
    contents.publish({
      kind: 'pictures',
      topic: '复盘打卡',
      title: `${target.name}第${21 - week}次训练：${training}`,
      scenes: [training],
      about: { kind: 'team', target },
      author: world.users.crowd[week % 12],
      time: Date.now() - (8 + week) * 7 * 86_400_000,
    })
  }
}

/**
 * Publishes the stories of every subject, a closing post for the finished cup, the notices, and
 * the longer runs about one organisation and one team. Feeds go by the times given here, not by
 * the order of the calls. The crowd needs at least 12 users, since authors are taken from it by
 * index up to 11.
 */
export function seedStories(world: World, contents: Contents): void {
  const { named, crowd } = world.users
  const organiser = named[2]
  const stories = subjects(world).flatMap((about) =>
    STORIES[about.kind].map((story: Story) => ({ about, story })),
  )
  stories.forEach(({ about, story: [kind, topic, title, pictures, words] }, n) => {
    // Splitting an empty text would give one empty name, not an empty list.
    const scenes = pictures ? pictures.split(' ') : []
    const video = kind === 'video' ? { clip: 'wide' as const } : undefined
    // Strides through the list, so that neighbours in the feed differ.
    const place = (n * 17) % stories.length
    // As 17 and 40 share no factor, each story has a place of its own: 0, 17, 34, 11 and so on, at
    // 47 minutes a place. A story count divisible by 17 would make places repeat. A match title
    // takes a fixed word, because reading its target would set off the schedule.
    contents.publish({
      kind,
      topic,
      title: title.replace('%', about.kind === 'match' ? '焦点战' : about.target.name),
      scenes,
      video,
      body: [text(words), ...(video ? [video] : scenes.map((scene) => ({ scene })))],
      about,
      source: about.kind === 'organisation' ? about.target.name : undefined,
      author: n % 5 === 1 ? organiser : crowd[n % 12],
      time: Date.now() - (14 * 60 + place * 47) * 60_000,
      likedBy: crowd.slice(0, (n * 11) % 31),
    })
  })
  const { league, cup, hoops, finishedCup } = world.competitions.seeded
  contents.publish({
    kind: 'pictures',
    topic: '城市联赛',
    title: `${finishedCup.name}落幕，明年湖边再见`,
    scenes: ['决赛', '捧杯', '合影'],
    about: { kind: 'competition', target: finishedCup },
    author: organiser,
    time: finishedCup.endsAt,
  })
  // The hour between competitions keeps their shared notices from having equal times. Within one
  // competition they are two days apart, the latest 20 to 22 hours old.
  for (const [at, target] of [league, cup, hoops].entries()) {
    for (const [n, [title, words]] of [...NOTICES, ...(target === league ? BULLETINS : [])].entries()) {
      // The target has to be the competition object itself, because noticesOf compares by
      // identity.
      contents.publish({
        kind: 'article',
        topic: '赛事公告',
        title,
        scenes: ['赛事公告'],
        body: [text('各参赛队：'), text(words), text(`${target.name}组委会`)],
        about: { kind: 'competition', target },
        isNotice: true,
        author: organiser,
        time: Date.now() - (20 + n * 48 + at) * 3_600_000,
      })
    }
  }
  seedStations(world, contents)
  seedTrainings(world, contents)
}
