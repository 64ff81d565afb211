import { preferences } from '../preferences'
import type { Permission, PermissionStatus } from '../system'

/** A browser has no such permission, so nothing stands in the way. */
const FREE: Permission[] = ['photos', 'videos', 'storage']

const _key = (name: Permission) => `stand_in_allowed_${name}`
const _isDenied = (name: Permission) =>
  new URLSearchParams(location.search).get('deny')?.split(',').includes(name)

/** Of the permissions for media and files: `?deny=camera,library` refuses those named. */
export function mediaPermissionStatus(name: Permission): PermissionStatus {
  if (_isDenied(name)) return 'denied'
  return FREE.includes(name) || preferences.getJson(_key(name)) ? 'granted' : 'prompt'
}

export function requestMediaPermission(name: Permission): PermissionStatus {
  if (_isDenied(name)) return 'denied'
  if (!FREE.includes(name)) preferences.setJson(_key(name), true)
  return 'granted'
}
