interface Declaration {
  prop: string
  value: string
}

/** `64px` in a style sheet means 64 units of the 750-wide design. A real pixel is `0.75pt`. */
export const designUnit = {
  postcssPlugin: 'design-unit',
  Once(root: { walkDecls(visit: (declaration: Declaration) => void): void }): void {
    root.walkDecls((declaration) => {
      const unit = /^(font-size$|--font-)/.test(declaration.prop) ? '--t' : '--u'
      declaration.value = declaration.value.replace(/(?<![\w#.-])(-?\d*\.?\d+)px\b/g, (length, units) =>
        Number(units) === 0 ? length : `calc(${units} * var(${unit}))`,
      )
    })
  },
}
