/*
 * Holds the two form rows that the pages for a new and for an existing album share. The name row
 * writes each change into the draft. The visibility row only shows a name derived from a number
 * and leaves the choice to its caller.
 */
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import styles from './album.module.css'
import type { AlbumDraft } from './album_draft'
import { visibilityName } from './album_owner'

const NAME_LENGTH = 20

/**
 * The hint also settles the look: with one, the bottom border is dropped.
 */
export function NameField({ draft, hintText }: { draft: AlbumDraft; hintText?: string }) {
  return (
    <CusTextFieldRowView
      defaultText={draft.name}
      hintText={hintText}
      maxLength={NAME_LENGTH}
      textClassName={styles.value}
      showBottomBorder={!hintText}
      onChange={(name) => draft.rename(name)}
    />
  )
}

interface VisibilityProps {
  title: string
  publicType?: number
  isCompetition?: boolean
  /** Without it the row only tells. */
  onTap?: () => void
}

export function VisibilityRow({ title, publicType, isCompetition, onTap }: VisibilityProps) {
  return (
    <CusTextFieldRowView
      title={title}
      enabled={false}
      defaultText={visibilityName(publicType, isCompetition)}
      textAlign="right"
      showIcon={onTap !== undefined}
      showBottomBorder
      onTap={onTap}
    />
  )
}
