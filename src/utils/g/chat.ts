import { CHAT_WORDS_KEY, StartUpAppCached } from '@/cache/start_up_app_cached'
import { ChatroomCommonWord } from '@/models/config/launch_page_model'
import { preferences } from '@/platform/preferences'
import { readList } from '@/request/reply'

const _nicknames = new Map<string, Set<string>>()

/** Remembers who was seen in a chat room, to offer them for mentions. */
export function addNickList(names: (string | undefined)[], chatRoomId: string | undefined): void {
  if (chatRoomId === undefined) return
  for (const name of names) {
    if (name) _nicknames.set(chatRoomId, (_nicknames.get(chatRoomId) ?? new Set<string>()).add(name))
  }
}

export function getNickList(chatRoomId: string | undefined): string[] | undefined {
  const names = chatRoomId === undefined ? undefined : _nicknames.get(chatRoomId)
  return names && [...names]
}

/** The phrases offered in the chat input: those of this start, else the last that the server gave. */
export function chatRoomWords(): ChatroomCommonWord[] {
  const words = StartUpAppCached.launch?.chatroomCommonWords
  return words?.length ? words : (readList(ChatroomCommonWord, preferences.getJson(CHAT_WORDS_KEY)) ?? [])
}
