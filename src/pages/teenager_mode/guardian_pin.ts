import { pbkdf2 } from '@noble/hashes/pbkdf2.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js'
import { preferences } from '@/platform/preferences'

const KEY = 'TeenagerModePassword'
/** Few enough not to stall the keyboard of a slow phone. */
const ROUNDS = 10_000

const _hash = (pin: string, salt: string) => bytesToHex(pbkdf2(sha256, pin, salt, { c: ROUNDS, dkLen: 32 }))

/** Stored as "salt:hash". */
export const GuardianPin = {
  /** False when the store refuses it. */
  save(pin: string): boolean {
    const salt = bytesToHex(randomBytes(16))
    return preferences.setString(KEY, `${salt}:${_hash(pin, salt)}`)
  },

  matches(pin: string): boolean {
    const [salt, hash] = (preferences.getString(KEY) ?? '').split(':')
    return Boolean(hash) && _hash(pin, salt) === hash
  },

  clear: () => preferences.setString(KEY, ''),
}
