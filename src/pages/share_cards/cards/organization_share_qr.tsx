/*
 * Draws an organisation's card as a page with its own title bar and share buttons. A tap makes
 * `ShareBar` call `capture`, which takes a PNG of the element in `card` the first time and keeps
 * it in `png` for later taps. Only the article is in the picture.
 */
import { useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { capturePng } from '@/components/poster/capture_png'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { StringTool } from '@/utils/text/string_tool'
import styles from './cards.module.css'
import { QRCodeCenterImgView } from './qr_code_center_img_view'
import { ShareBar } from './share_bar'

/** What ten lines hold. */
const NAME_LENGTH = 110
/**
 * There is no `system` entry, so `ShareBar` shows no button for the system's share here.
 */
const TARGETS = { wechat: '微信', wechatTimeline: '朋友圈', qq: 'QQ好友', save: '保存到手机' }

export function OrganizationShareQr(props: { shareUrl: string; organization: OrganiDetailModel }) {
  const { name, logo } = props.organization
  const card = useRef<HTMLElement>(null)
  // A ref and not state, because keeping the picture needs no new render.
  const png = useRef<Blob>(undefined)
  // The card never changes, so one picture serves all buttons.
  const capture = async (failure: string) => {
    // If a capture yields nothing, `png` stays empty and the next tap tries again. Once there is a
    // picture, `failure` is no longer used.
    if (card.current) png.current ??= await capturePng(card.current, failure)
    return png.current
  }
  return (
    <>
      <AppNavBar title="" />
      <div className={styles.organisationPage}>
        <div>
          <article ref={card} className={styles.organisation}>
            <h1>{StringTool.shorten(name, NAME_LENGTH)}</h1>
            <p>告诉小伙伴们快来关注我哦～</p>
            <div className={styles.organisationCode}>
              <QRCodeCenterImgView qrData={props.shareUrl} centerImgUrl={logo} qrSize={324} qrPadding={12} />
            </div>
          </article>
        </div>
        <ShareBar targets={TARGETS} capture={capture} />
      </div>
    </>
  )
}
