/*
 * Replaces variables named after theme colours with their values while style sheets are built, and
 * stops at a name that has no colour string.
 */
import { DefThemeColor } from '../src/utils/look/def_theme_color.ts'

interface Declaration {
  value: string
  error(message: string): Error
}

const _colors: Record<string, unknown> = DefThemeColor

/** `var(--appBarText)` in a style sheet is `DefThemeColor.appBarText`. Other variables are in kebab-case. */
export const themeColors = {
  postcssPlugin: 'theme-colors',
  Once(root: { walkDecls(visit: (declaration: Declaration) => void): void }): void {
    root.walkDecls((declaration) => {
      // Only names with a capital or underscore and no hyphen match, so var(--u) stays.
      declaration.value = declaration.value.replace(/var\(--(\w*[A-Z_]\w*)\)/g, (_, name) => {
        const color = _colors[name]
        if (typeof color !== 'string') throw declaration.error(`DefThemeColor.${name} is not a colour`)
        return color
      })
    })
  },
}
