/*
 * Makes a page of QR codes that cover the kinds of content a scanner meets: grants, a web page, an
 * app link and plain text. Each sample is turned into a picture and placed in the page itself.
 */
import QRCode from 'qrcode'
import { TOKENS } from '../api/account/scanned_tokens.ts'
import type { Resource } from '../core/http.ts'

/** Codes to try the scanner on: by camera, or saved and picked from the album. */
export async function sampleCodesPage(origin: string): Promise<Resource> {
  const grant = (act: number, token: string) => `${origin}/web/tovaweb/index.html?act=${act}&tk=${token}`
  const samples = {
    比赛管理权限: grant(10, TOKENS.match),
    赛事管理权限: grant(11, TOKENS.competition),
    已过期的授权: grant(10, TOKENS.expired),
    网页: `${origin}/web/privacy.html`,
    应用链接: JSON.stringify({ uriValue: encodeURIComponent('kvl://korvel#/pagesLive/Match/hotlist') }),
    无法识别的内容: '今晚七点，老地方',
  }
  // The codes are drawn at the same time, yet `Promise.all` keeps them in the order of `samples`.
  const figures = await Promise.all(
    Object.entries(samples).map(async ([name, text]) => {
      // A data URL serves as both image and download, so saving a code needs no further request.
      const picture = await QRCode.toDataURL(text, { width: 280 })
      return `<a href="${picture}" download="${name}.png"><img src="${picture}" alt="${name}"><br>${name}</a>`
    }),
  )
  const content = `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>示例二维码</title>
<style>body{font:15px system-ui,sans-serif;text-align:center}a{display:inline-block;margin:40px;color:#333}</style>
<h1>示例二维码</h1><p>用“我的 → 扫一扫”对准一个，或点击保存后从相册选择。</p>
${figures.join('\n')}
</html>`
  return { type: 'text/html; charset=utf-8', content }
}
