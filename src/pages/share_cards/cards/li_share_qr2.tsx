/*
 * Draws a live room's card with a bar of share buttons below it. At each tap `ShareBar` calls
 * `capture`, which makes a new PNG of the element held in `card`, and then sends it. The bar lies
 * outside that element, so it must stay a sibling of the article.
 */
import { useRef } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { capturePng } from '@/components/poster/capture_png'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './cards.module.css'
import { ShareBar } from './share_bar'

const NAME_LENGTH = 36
/**
 * The captions of the buttons, under the keys that `ShareBar` knows. It shows them in this order,
 * so moving an entry moves its button.
 */
const TARGETS = {
  wechat: '微信好友',
  wechatTimeline: '朋友圈',
  qq: 'QQ好友',
  save: '保存到手机',
  system: '系统分享',
}

function _liveDate({ startTime, lastPlayTime }: LiRoomDetailDataModel): string {
  // `||` and not `??`, so that an empty `startTime` gives way to `lastPlayTime` as a missing one
  // does.
  const date = TimeTool.tryParse(startTime || lastPlayTime)
  if (!date) return ''
  // One date is formatted twice, because the weekday goes between day and time: `直播时间2024-05-01`,
  // the weekday, then `20:30`, with spaces between them.
  const [day, time] = ['yyyy-MM-dd', 'HH:mm'].map((pattern) => TimeTool.formatData(date, pattern))
  return `直播时间${day} ${TimeTool.weekdayOf(date)} ${time}`
}

interface Props {
  shareUrl: string
  roomModel: LiRoomDetailDataModel
  /**
   * Chooses between the time with its source line and a fixed slogan.
   */
  showLiveTime: boolean
}

/** A live room's card. It shares its picture itself, without the buttons under it. */
export function LiShareQr2({ shareUrl, roomModel, showLiveTime }: Props) {
  // Empty until the card is mounted; `capture` then gives `undefined`, and `ShareBar` sends
  // nothing.
  const card = useRef<HTMLElement>(null)
  return (
    <div className={styles.roomPage}>
      <article ref={card} className={styles.room}>
        <h1>{StringTool.shorten(roomModel.roomName, NAME_LENGTH)}</h1>
        {showLiveTime ? (
          <>
            <time>{_liveDate(roomModel)}</time>
            <small>来自Korvel</small>
          </>
        ) : (
          <strong>告诉小伙伴快来看Korvel直播吧</strong>
        )}
        <div className={styles.roomCode}>
          <CusBarcodeQRCode data={shareUrl} level="Q" />
          <span className={styles.middle}>
            <CusImgCacheView
              url={roomModel.coverPhoto}
              w={60}
              h={60}
              fit="cover"
              borderRadius={8}
              customPlaceholder={null}
              customErrorWidget={null}
            />
          </span>
        </div>
      </article>
      <ShareBar
        targets={TARGETS}
        capture={async (failure) => (card.current ? capturePng(card.current, failure) : undefined)}
      />
    </div>
  )
}
