/*
 * The building blocks of the settings pages: a page with a title bar, a row that is a button, and
 * a row with a switch. They keep no state; values and handlers come from the page that uses them.
 */
import type { ComponentProps, ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Switch } from '@/components/forms/switch'
import { Icon } from '@/components/pictures/icons'
import styles from './settings.module.css'

/** A page of white panels: each `section` is one. */
export function CommonSetPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <AppNavBar title={title} />
      <div className={styles.page}>{children}</div>
    </>
  )
}

/**
 * The remaining button props are spread last, so press handlers can be passed like `onClick`, and
 * a `className` from the caller would replace the row's own.
 */
export function LinkRow({
  label,
  value,
  ...button
}: { label: string; value?: string } & ComponentProps<'button'>) {
  return (
    <button type="button" className={styles.row} {...button}>
      <span>{label}</span>
      <small>{value}</small>
      <Icon name="forward" />
    </button>
  )
}

interface SwitchProps {
  label: string
  /** Behind the label. */
  note?: ReactNode
  value: boolean
  /** The switch moves only when it is given the new value. */
  onChanged: (value: boolean) => void
}

/**
 * The note stands beside the switch and not inside it, so a button in the note can be pressed
 * without moving the switch.
 */
export function SwitchNotice({ label, note, value, onChanged }: SwitchProps) {
  return (
    <div className={styles.row}>
      <span>
        {label}
        {note}
      </span>
      <Switch label={label} value={value} onChanged={onChanged} />
    </div>
  )
}
