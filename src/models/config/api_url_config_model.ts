import { type Fields, int, Model, text } from '@/platform/model'

export class ApiUrlConfigModel extends Model {
  baseUrl?: string
  webViewUrl?: string
  socketUrl?: string
  /** 1 selects the test servers. */
  isTest?: number
  /** 1 the user accepted the terms, 0 refused, empty never asked. */
  checkProtocol?: number
  h5Url?: string

  static fields: Fields<ApiUrlConfigModel> = {
    baseUrl: text,
    webViewUrl: text,
    socketUrl: text,
    isTest: int,
    checkProtocol: int,
    h5Url: text,
  }
}
