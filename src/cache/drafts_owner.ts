import { preferences } from '@/platform/preferences'

const OWNER_KEY = 'draftsOwnerKey'
/** What a user has searched for, and the places that they have published from. */
const OWN_KEYS = ['search_history', 'publish_location_list']

/** Whose texts and searches wait on this phone. */
export const draftsOwner = {
  /** The user, also after their session has ended by itself. Nobody once they have signed out. */
  get id(): string | undefined {
    return preferences.getString(OWNER_KEY) || undefined
  },

  set id(id: string | undefined) {
    const { id: last } = draftsOwner
    if (id === last) return
    if (last) for (const key of OWN_KEYS) preferences.remove(key)
    preferences.setString(OWNER_KEY, id ?? '')
  },

  /** Whether what that user has written, or somebody without a name, is still to be shown. */
  keeps: (writerID: string | undefined): boolean => writerID === undefined || writerID === draftsOwner.id,
}
