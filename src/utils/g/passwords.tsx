import { PasswordDialog, type PasswordTexts } from '@/components/dialog/password_dialog'
import { type Route, rootNavigator, showDialog } from '@/platform/navigator'
import { Sharers } from '@/platform/sharers'

/** Passwords that worked, in memory only. */
export const pwdMap = new Map<string, string>()

/** How many pages need each of them. */
const _holders = new Sharers()

const _openDialogs = new Set<{ subject: string; route?: Route; answer: Promise<string | undefined> }>()

const _height = (route?: Route) => (route ? rootNavigator.routes.indexOf(route) : -1)

export function isCodeNeedPwd(code?: number, message?: string): boolean {
  return code === 403 || (code === 401 && /密码错误|验证码错误/.test(message ?? ''))
}

/** Of what a password opens. By name, since two numbers are easily swapped. */
interface Subject {
  id: number | undefined
  sportType: number | undefined
}

/** Nothing when a part is missing. */
function _keyOf(kind: 'match' | 'comp', { id, sportType }: Subject): string | undefined {
  return id === undefined || sportType === undefined ? undefined : `${kind}_${id}_${sportType}`
}

const _get = (key = '') => pwdMap.get(key)

function _set(key: string | undefined, password: string | undefined): void {
  if (key === undefined) return
  if (password === undefined) pwdMap.delete(key)
  else pwdMap.set(key, password)
}

/** Answers what lets go of the password. When the last page has, it is forgotten. */
function _hold(key = ''): () => void {
  _holders.join(key)
  return () => {
    if (_holders.leave(key)) pwdMap.delete(key)
  }
}

export const holdMatchPwd = (match: Subject) => _hold(_keyOf('match', match))
export const getMatchPwd = (match: Subject) => _get(_keyOf('match', match))
export const setMatchPwd = (match: Subject, password?: string) => _set(_keyOf('match', match), password)

export const holdCompetitionPwd = (competition: Subject) => _hold(_keyOf('comp', competition))
export const getCompetitionPwd = (competition: Subject) => _get(_keyOf('comp', competition))
export const setCompetitionPwd = (competition: Subject, password?: string) =>
  _set(_keyOf('comp', competition), password)

export function getCompPwdH5Param(competition: Subject): string {
  const password = getCompetitionPwd(competition)
  return password ? `&accessPassword=${encodeURIComponent(password)}` : ''
}

/** Requests that are refused together share one dialog and its answer. One under their page is of no use. */
function _ask(
  texts: PasswordTexts,
  page = rootNavigator.topPage,
  onLeave?: () => void,
): Promise<string | undefined> {
  for (const { subject, route, answer } of _openDialogs)
    if (subject === texts.subject && _height(route) > _height(page)) return answer

  const dialog = <PasswordDialog {...texts} onLeave={onLeave} />
  const options = { barrierDismissible: false, backDismissible: false }
  const answer = showDialog<string>(dialog, options).finally(() => _openDialogs.delete(opened))
  const opened = { subject: texts.subject, route: rootNavigator.top, answer }
  _openDialogs.add(opened)
  return answer
}

const VIEWING = {
  subject: '观看密码',
  button: '进入观看',
  note: '注：该项属于非付费功能，如需观看请向赛事方询问观看密码。',
}

/** Leaving this dialog also leaves the protected page. */
export function showPwdDialog(page = rootNavigator.topPage): Promise<string | undefined> {
  return _ask(VIEWING, page, () => rootNavigator.close(page))
}

/** For one of several things on a page, which stays. */
export const showPwdDialogInPlace = () => _ask(VIEWING)

export function showPwdOrganizationDialog(): Promise<string | undefined> {
  return _ask({ subject: '入驻密码', button: '进入入驻' })
}
