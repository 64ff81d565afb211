import { G } from '@/utils/g'

export const MyDataView = {
  /** The user's own figures. Without a sport it starts with football. */
  startMyself: (sportType?: number) => void G.pushNamedCallBack('/mineData', sportType),
}
