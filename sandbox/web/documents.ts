/*
 * Serves the agreements and help texts as plain HTML pages that need no script. The texts sit in a
 * map keyed by path, and `documentPage` pours the matching entry into one shared template. A path
 * that is not in the map gives `undefined`, which leaves the answer to the caller.
 */
import type { Resource } from '../core/http.ts'

/**
 * A page is its title followed by any number of pairs of heading and text. Keys must equal the
 * whole path below /web/, so `app-dlna-help-guide/index.html` is found but its folder alone is
 * not.
 */
const PAGES = new Map<string, [title: string, ...sections: [heading: string, text: string][]]>([
  [
    'terms.html',
    [
      '用户服务协议',
      ['一、服务内容', '我们为业余赛事的组织者、球员和观众提供赛程、比分、直播与社区交流服务。'],
      ['二、账号', '浏览赛事无需登录。关注、聊天和发布内容需要账号，请妥善保管，不要转借他人。'],
      [
        '三、社区规范',
        '请尊重对手、裁判和其他用户，不得发布违法、侵权或骚扰他人的内容。违规内容可能被删除。',
      ],
      ['四、赛事数据', '比分与技术统计由赛事方记录，如有出入，以赛事方公布的结果为准。'],
      ['五、关于本页', '本页由本地演示服务提供。正式运营时，请以运营方发布的协议为准。'],
    ],
  ],
  [
    'privacy.html',
    [
      '隐私政策',
      ['一、我们收集的信息', '设备标识、系统版本和页面访问记录；登录后还包括手机号、昵称和你关注的比赛。'],
      ['二、信息的用途', '用于保持登录状态、推送你关注的比赛，以及排查故障。'],
      ['三、设备权限', '位置、相机和相册只在你使用相应功能时申请。拒绝授权不影响浏览赛事。'],
      ['四、你的权利', '你可以随时查看和更正个人资料、清除缓存或注销账号。'],
      ['五、关于本页', '本页由本地演示服务提供，所有数据只保存在本机内存中，服务停止后即被清除。'],
    ],
  ],
  [
    'recharge.html',
    [
      '充值协议',
      ['一、球票', '球票是平台内的虚拟凭证，可用于赠送礼物、观看付费比赛和购买球场视频。'],
      ['二、充值', '充值成功后球票计入你的账户，不能提现、转让或退款。'],
      ['三、未成年人', '未成年人请在监护人同意和陪同下使用，不得自行充值。'],
      ['四、关于本页', '本页由本地演示服务提供，充值不会真实扣款。'],
    ],
  ],
  [
    'app-dlna-help-guide/index.html',
    [
      '投屏帮助',
      ['一、连接同一个 Wi-Fi', '请确认手机和电视连接的是同一个网络。'],
      ['二、打开电视的投屏功能', '在电视或盒子的设置中打开 DLNA，再回到播放器点击投屏。'],
      ['三、仍然找不到设备', '请允许 Korvel 访问本地网络，或重启电视和路由器后再试。'],
    ],
  ],
])

/** The plain page at a path below /web/. */
export function documentPage(path: string): Resource | undefined {
  const page = PAGES.get(path)
  if (!page) return undefined
  const [title, ...sections] = page
  // Texts enter the markup as written, so an entry containing `<` or `&` would need it spelled as
  // HTML.
  const content = `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>${title}</title>
<style>body{margin:20px;font:15px/1.7 system-ui,sans-serif;color:#333;background:#fff}h1{font-size:21px}h2{font-size:16px;margin:22px 0 0}p{margin:6px 0}</style>
<h1>${title}</h1>
${sections.map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`).join('\n')}
</html>`
  return { type: 'text/html; charset=utf-8', content }
}
