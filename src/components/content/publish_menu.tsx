/*
 * Offers four kinds of post as buttons in a bottom sheet and starts the host platform's editor for
 * the one tapped. A tap runs from the sheet to `publishAbout`, which passes the sign-in gate, then
 * joins the subject and the kind into one parameter object, and hands the launch to the user
 * clause check as a callback.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { PubParamModel } from '@/models/content/publish_models'
import { Platform } from '@/platform/host'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { Res } from '@/utils/look/res'
import styles from './subject_feed.module.css'

/**
 * The array's order is the order on screen, not that of `pubType`. The label doubles as the React
 * key, so two kinds can't share one.
 */
const KINDS = [
  { label: '说说', image: 'button_pub_talk_circle', pubType: 4 },
  { label: '图集', image: 'button_pub_atlas_circle', pubType: 3 },
  { label: '文章', image: 'button_pub_article_circle', pubType: 1 },
  { label: '发视频', image: 'button_pub_video', pubType: 2 },
]

/** What a post is about. */
export type PostSubject = Pick<PubParamModel, 'relatedType' | 'relatedTypeID' | 'relatedName' | 'relatedIcon'>

export function publishAbout(subject: PostSubject, pubType: number, onConsent?: () => void) {
  // A falsy answer ends the call here: no parameters are built, and `onConsent` doesn't run.
  if (!G.requireSignIn()) return
  const params = PubParamModel.of({ pubType, ...subject })
  G.tryCheckUserClause({
    consentCallback() {
      // Runs before the editor is started, and not at all until `G` calls back.
      onConsent?.()
      void (Platform.isIOS ? IOSTool : AndroidTool).publish(params)
    },
  })
}

/** It stays open under the editor that it opens. */
export function PublishMenu({ subject }: { subject: PostSubject }) {
  const close = useClose()
  return (
    <SheetFrame className={styles.menu}>
      <h2>发布</h2>
      <div>
        {KINDS.map(({ label, image, pubType }) => (
          <CusIconBtn
            key={label}
            icon={Res.png(image)}
            iconSize={104}
            interval={16}
            arrange="vertical"
            text={label}
            onTap={() => publishAbout(subject, pubType)}
          />
        ))}
      </div>
      <button type="button" className={styles.close} aria-label="关闭" onClick={() => close()}>
        <Icon name="close" />
      </button>
    </SheetFrame>
  )
}
