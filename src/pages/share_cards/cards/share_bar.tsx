/*
 * Shows the share buttons and carries a tap through to its target. `share` gets the PNG from the
 * card's `capture` and gives it to `_send`, which saves it or writes a poster file and passes on
 * the path. All of this runs inside `action.run`, which is given the text for a failure.
 */
import { writePosterFile } from '@/components/poster/share_picture'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { useAction } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { ShareContentType, ShareTool } from '@/utils/host/share_tool'
import { Res } from '@/utils/look/res'
import styles from './cards.module.css'

/**
 * The icons. The keys are also the targets that a card may list in its `targets`.
 */
const TARGETS = {
  wechat: Res.shareWeiXin,
  wechatTimeline: Res.shareWeiXinZone,
  qq: Res.qq,
  save: Res.shareSavePhone,
  system: Res.shareSystem2,
}
type Target = keyof typeof TARGETS

async function _send(png: Blob, target: Target): Promise<void> {
  // Saving works on the picture's bytes, so no poster file is written that would have to be
  // deleted.
  if (target === 'save') return FileTool.downloadImageByBytes(png)
  const imagePath = await writePosterFile(png)
  // The system's share doesn't say when it is over. `writePosterFile` clears up after it.
  if (target === 'system') return (Platform.isIOS ? IOSTool : AndroidTool).systemShare(imagePath)
  // `await` holds the deletion back until `to` has settled; without it the file would go while it
  // is still being shared. `finally` deletes it after a failed share too.
  try {
    await new ShareTool({ imagePath, shareType: ShareContentType.image }).to(target)
  } finally {
    await files.delete(imagePath)
  }
}

interface Props {
  /**
   * Takes the failure text for the tapped target. `undefined` means that there is no picture, and
   * then nothing is sent.
   */
  capture: (failure: string) => Promise<Blob | undefined>
  /** The captions, in the order in which they are shown. */
  targets: Partial<Record<Target, string>>
}

/** The buttons of a card that shares its own picture. */
export function ShareBar({ capture, targets }: Props) {
  const action = useAction()
  const share = async (target: Target) => {
    const png = await capture(target === 'save' ? '图片保存失败！' : '分享失败')
    if (png) await _send(png, target)
  }
  // `Object.entries` widens the keys to `string`, hence the casts. They hold as long as `targets`
  // has no keys beyond those of `TARGETS`.
  return (
    <nav className={styles.bar}>
      {Object.entries(targets).map(([target, caption]) => (
        <button
          type="button"
          key={target}
          onClick={() => void action.run(() => share(target as Target), { failure: '分享失败' })}
        >
          <img src={TARGETS[target as Target]} alt="" />
          {caption}
        </button>
      ))}
    </nav>
  )
}
