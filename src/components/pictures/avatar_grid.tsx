/*
 * Draws a grid of avatars to choose from, with an optional last cell for the user's own photo. The
 * grid keeps no selection: a tap reports through a callback, and the mark moves only when the
 * caller passes a new `choice`. Server avatars are matched to it by path, the own photo by
 * `isLocal`.
 */
import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { useLoader } from '@/components/lists/loader'
import { PhaseView } from '@/components/lists/loader_view'
import { type AvatarChoice, defaultAvatars } from '@/utils/account/avatar_choice'
import { Res } from '@/utils/look/res'
import styles from './avatar_grid.module.css'
import { CusImgCacheView } from './cus_img_cache_view'
import { Icon } from './icons'

/**
 * Without a choice there is no address, so the picture view falls back to the default avatar.
 */
export function AvatarPicture({ choice, size }: { choice?: AvatarChoice; size: number }) {
  return (
    <CusImgCacheView
      url={choice?.path}
      isLocalFile={choice?.isLocal}
      imageType={ImgCacheType.userLogo}
      defImagePath={Res.defaultAvatar}
      w={size}
      h={size}
    />
  )
}

/**
 * The label always names the button for screen readers; `caption` only decides whether it is also
 * visible below the tile.
 */
function Cell(props: {
  label: string
  caption?: boolean
  chosen: boolean
  onTap(): void
  children: ReactNode
}) {
  return (
    <button type="button" aria-label={props.label} aria-pressed={props.chosen} onClick={props.onTap}>
      <span className={styles.tile}>
        {props.children}
        {props.chosen && <Icon name="check" className={styles.mark} />}
      </span>
      {props.caption && props.label}
    </button>
  )
}

interface Props {
  choice?: AvatarChoice
  onSelect(choice: AvatarChoice): void
  /**
   * Applies to the server's avatars only; the own photo's cell stays without a visible label.
   */
  captions?: boolean
  /** Adds a last cell for a photo of the user's own. */
  onPickOwn?(): void
}

/** The avatars that the server offers. */
export function AvatarGrid({ choice, onSelect, captions, onPickOwn }: Props) {
  const avatars = useLoader({ request: defaultAvatars })
  // With `onPickOwn` the grid appears even before the list has a value, so an own photo can be
  // picked while it loads or after it fails.
  if (!avatars.value && !onPickOwn) return <PhaseView of={avatars} />
  return (
    <div className={styles.grid}>
      {avatars.value?.map((path, index) => (
        <Cell
          key={path}
          label={`头像${index + 1}`}
          caption={captions}
          chosen={path === choice?.path}
          onTap={() => onSelect({ path })}
        >
          <AvatarPicture choice={{ path }} size={130} />
        </Cell>
      ))}
      {onPickOwn && (
        <Cell label="自定义头像" chosen={choice?.isLocal === true} onTap={onPickOwn}>
          {choice?.isLocal ? (
            <AvatarPicture choice={choice} size={130} />
          ) : (
            <Icon name="photoCamera" className={styles.own} />
          )}
        </Cell>
      )}
    </div>
  )
}
