import { type Fields, local, looseText, Model, text } from '@/platform/model'

export class OrganiManagerModel extends Model {
  userID?: string
  nickName?: string
  userName?: string
  photo?: string
  /** Added on the open managers page and not yet saved. */
  isNew = false

  static fields: Fields<OrganiManagerModel> = {
    userID: looseText,
    nickName: looseText,
    userName: looseText,
    photo: text,
    isNew: local,
  }
}
