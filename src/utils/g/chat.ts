import { CHAT_WORDS_KEY, StartUpAppCached } from '@/cache/start_up_app_cached'
import { ChatroomCommonWord } from '@/models/config/launch_page_model'
import { preferences } from '@/platform/preferences'
import { readList } from '@/request/reply'

const _nicknames = new Map<string, Set<string>>()

/** Remembers who was seen in a chat room, to offer them for mentions. */
export function addNickList(names: (string | undefined)[], chatRoomID: string | undefined): void {
  if (chatRoomID === undefined) return
  for (const name of names) {
    if (name) _nicknames.set(chatRoomID, (_nicknames.get(chatRoomID) ?? new Set<string>()).add(name))
  }
}

export function getNickList(chatRoomID: string | undefined): string[] | undefined {
  const names = chatRoomID === undefined ? undefined : _nicknames.get(chatRoomID)
  return names && [...names]
}

/** The phrases offered in the chat input: those of this start, else the last that the server gave. */
export function chatRoomWords(): ChatroomCommonWord[] {
  const words = StartUpAppCached.launch?.chatroomCommonWords
  return words?.length ? words : (readList(ChatroomCommonWord, preferences.getJson(CHAT_WORDS_KEY)) ?? [])
}
