/*
 * Shows the standard `Button` in its looks and sizes, disabled, wide and recoloured, then
 * `CusTxtBtn`, `CusIconBtn` and the text look inside app bars. No button is given a handler, so
 * the page is only for looking at.
 */
import type { CSSProperties } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Block, Row, Sample } from '@/gallery/sample'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import { Button } from './button'
import { CusIconBtn } from './cus_icon_btn'
import { CusTxtBtn } from './cus_txt_btn'

/**
 * The cast is there because React's `CSSProperties` doesn't know custom properties.
 */
const _danger = { '--button-color': 'var(--danger)' } as CSSProperties

export default function ButtonGallery() {
  // An inactive and an active action side by side, for the first bar below; the coloured bar has
  // its own.
  const actions = (
    <>
      <Button look="text" disabled>
        预览
      </Button>
      <Button look="text">发布</Button>
    </>
  )
  // `as const` keeps the names as literal types, which `look` and `size` demand; plain strings
  // would be refused. The bars pass null as `leading` because undefined would bring the back
  // button in.
  return (
    <>
      {(['filled', 'outlined', 'plain'] as const).map((look) => (
        <Sample key={look} title={`${look}: small, medium, large, disabled`}>
          <Row>
            {(['small', 'medium', 'large'] as const).map((size) => (
              <Button key={size} look={look} size={size}>
                报名
              </Button>
            ))}
            <Button look={look} disabled>
              已报名
            </Button>
          </Row>
        </Sample>
      ))}
      <Sample title="wide">
        <Block>
          <Button size="large" wide>
            保存
          </Button>
        </Block>
      </Sample>
      <Sample title="--button-color">
        <Row>
          <Button style={_danger}>删除</Button>
          <Button look="outlined" style={_danger}>
            删除场地
          </Button>
        </Row>
      </Sample>
      <Sample title="CusTxtBtn, CusIconBtn">
        <Row>
          <CusTxtBtn text="确定" width={160} height={72} />
          <CusTxtBtn text="删除场地" bgColor="#fff" borderColor="red" textColor="red" />
          <CusIconBtn icon={Res.iconLike} text="文字在前" orientation="before" />
        </Row>
      </Sample>
      <Sample title="text: takes the bar's colour">
        <AppNavBar title="说说" leading={null} actions={actions} />
        <AppNavBar
          title="说说"
          leading={null}
          actions={<Button look="text">发布</Button>}
          bgColor={DefThemeColor.themeColor}
          titleColor={DefThemeColor.FB_appBarFontColor}
        />
      </Sample>
    </>
  )
}
