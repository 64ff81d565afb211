import { Struct } from '@/platform/model'

/** A choice of a picker. */
export class FormDataModel<Value = number | string> extends Struct {
  label = ''
  value?: Value
  children?: FormDataModel<Value>[]
  /** For a formation, how many players stand in each line. */
  numbers?: number[]
}

export class MenuModel extends Struct {
  icon = ''
  title = ''
  /** The route to open, or a key by which the menu's owner knows the entry. */
  routeName?: string
  needLogin = false
  onTap?: () => void
}
