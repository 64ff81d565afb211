/*
 * Lets the user choose an avatar from the grid of defaults or from their own pictures, with a
 * large preview on top. Both sources write to one local choice, which the preview and the grid
 * read, so the latest one wins. Saving closes the page with that choice.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { AvatarGrid, AvatarPicture } from '@/components/pictures/avatar_grid'
import { Icon } from '@/components/pictures/icons'
import { useClose } from '@/platform/route_context'
import { type AvatarChoice, pickOwnAvatar } from '@/utils/account/avatar_choice'
import { Res } from '@/utils/look/res'
import styles from './user_photo_choose.module.css'

/** Only chooses: "保存" closes it with the choice, which the profile editor saves. */
export default function UserPhotoChoose({ current }: { current?: AvatarChoice }) {
  // `current` counts for the first render only. The choice lives here, so going back leaves the
  // editor's picture untouched.
  const [choice, setChoice] = useState(current)
  const close = useClose()
  async function showImagePicker() {
    const own = await pickOwnAvatar()
    // Without a picture of their own, the choice made before stays.
    if (own) setChoice(own)
  }
  // Tapping 保存 without a change returns the picture the page was opened with.
  return (
    <div className={styles.page}>
      <div className={styles.head} style={{ backgroundImage: `url(${Res.userTitleBackground})` }}>
        <AppNavBar title="默认头像" titleColor="#fff" bgColor="transparent" brightness="dark" />
        <button type="button" className={styles.pick} aria-label="从相册选择" onClick={showImagePicker}>
          <span className={styles.frame}>
            <AvatarPicture choice={choice} size={226} />
            <Icon name="photoCamera" className={styles.badge} />
          </span>
        </button>
      </div>
      <AvatarGrid choice={choice} onSelect={setChoice} captions />
      <Button size="large" className={styles.save} onClick={() => close(choice)}>
        保存
      </Button>
    </div>
  )
}
