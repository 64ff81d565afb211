/*
 * Draws the forms for applying, registering, choosing a roster, adding players and scoring. Each
 * page is wrapped in `signedIn`, reads its subject from the route's parameters and builds its
 * inputs once. Its buttons read those inputs when pressed, send them through `api`, and then
 * finish, redraw or report the result.
 */
import { api, button, el, field, finish, param, post, redraw, row, rows, say, signedIn } from './kit.js'

/**
 * Parameter names double as the request's field names, so `named('teamId')` gives `{ teamId:
 * param('teamId') }`. Spelling differs between calls, as in `teamID` and `teamId`.
 */
const named = (...names) => Object.fromEntries(names.map((name) => [name, param(name)]))

export const application = signedIn(async () => {
  const { applications } = await api('WebAccount')
  const name = el('input', { placeholder: '例如：滨江秋季联赛' })
  const logo = el('img', { alt: '赛事标志' })
  // The upload button posts this function's name as text, so it has to be a global and both
  // spellings must match. The result arrives as a JSON string; a status other than 1 or -1 changes
  // nothing.
  window.onLogo = (result) => {
    const { status, url } = JSON.parse(result)
    if (status === 1) logo.src = url
    if (status === -1) say('上传失败')
  }
  return [
    field('赛事名称', name),
    logo,
    button('上传标志', () => post('chooseLogo', 'onLogo')),
    button('提交申请', () =>
      api('WebApplyForCompetition', { name: name.value, logo: logo.src }).then(redraw),
    ),
    applications.map((sent) => row(sent.name, '审核中')),
  ]
})

export const myRegistrations = signedIn(async () => {
  const teams = await api('WebRegistrations', named('compId', 'sportType'))
  return rows(teams, '你还没有报名这项赛事。')
})

export const playerForm = signedIn(() => {
  const shirtNo = el('input', { placeholder: '球衣号码', inputMode: 'numeric' })
  async function join() {
    await api('WebJoinEntryList', {
      ...named('teamID', 'sportType', 'competitionID'),
      shirtNo: shirtNo.value,
    })
    // Reached only once the request has succeeded, because a rejected `api` call leaves `join`
    // early.
    await finish('报名已提交')
  }
  return [field('号码', shirtNo), button('提交报名', join)]
})

export const chooseTeamPlayer = signedIn(async () => {
  const entry = named('teamId', 'sportType', 'competitionID')
  const players = await api('WebRoster', entry)
  // Boxes run parallel to `players`: box 2 belongs to player 2, both when the fields are drawn and
  // when `save` filters. Reordering one list alone would save the wrong players.
  const boxes = players.map(({ isEntered }) => el('input', { type: 'checkbox', checked: isEntered }))
  async function save() {
    await api('WebSaveRoster', {
      ...entry,
      playerIds: players.filter((_, n) => boxes[n].checked).map(({ id }) => id),
    })
    await finish('名单已保存')
  }
  return [
    players.map(({ name, shirtNo }, n) => field(`${shirtNo} 号 ${name}`, boxes[n])),
    button('保存名单', save),
  ]
})

export const addPlayer = signedIn(() => {
  const team = named('teamId', 'sportType')
  const name = el('input', { placeholder: '球员的姓名' })
  const shirtNo = el('input', { placeholder: '球衣号码', inputMode: 'numeric' })
  // Parameters are text, so the comparison is with `'true'`. An application shows no name field
  // and sends only the team and the number.
  const isApplication = param('isInvite') === 'true'
  if (isApplication) post('changeAppBarTitle', '申请入队')
  async function send() {
    await (isApplication
      ? api('WebApplyToJoin', { ...team, shirtNo: shirtNo.value })
      : api('WebAddPlayer', { ...team, name: name.value, shirtNo: shirtNo.value }))
    await finish(isApplication ? '申请已提交，请等待球队确认' : '球员已添加')
  }
  return [
    !isApplication && field('姓名', name),
    field('号码', shirtNo),
    button(isApplication ? '提交申请' : '添加', send),
  ]
})

/** The page stays open for the next point, so the user leaves it with Back. */
export const matchEditor = signedIn(() =>
  ['主队得分', '客队得分'].map((label, side) =>
    button(label, async () => {
      // `side` is the button's index, 0 for the home team and 1 for the away team.
      const score = await api('WebScore', { ...named('matchID', 'sportType'), side })
      say(`比分 ${score.join(' : ')}`)
    }),
  ),
)
