import { EmojiSwitch } from '@/components/input/bar_parts'
import type { CusInputController } from '@/components/input/cus_input_controller'
import { keepFocus } from '@/components/input/editable_field'
import { Res } from '@/utils/look/res'
import styles from './pub_body.module.css'

interface Props {
  controller: CusInputController
  /** How many letters are left. */
  countText: string
  onEmoji: (isShown: boolean) => void
  /** For an article, which takes pictures in place of topics. */
  onPickImg?: () => void
  onPickTopic: () => void
}

/** The bar at the bottom of the editor. */
export function PubBottomW({ controller, countText, onEmoji, onPickImg, onPickTopic }: Props) {
  return (
    <div className={styles.bar}>
      <EmojiSwitch
        controller={controller}
        size={48}
        onImage={Res.getPubAssetImg('pub_icon_keyboard')}
        offImage={Res.getPubAssetImg('pub_icon_emoji')}
        onToggle={onEmoji}
      />
      <button type="button" onMouseDown={keepFocus} onClick={onPickImg ?? onPickTopic}>
        <img
          src={Res.getPubAssetImg(onPickImg ? 'pub_icon_img' : 'pub_icon_topic')}
          alt={onPickImg ? '图片' : '话题'}
        />
      </button>
      <output aria-label="剩余字数">{countText}</output>
    </div>
  )
}
