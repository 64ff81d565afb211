/*
 * Shows a feedback form and takes in what it sends, both at one address. The form names no action
 * or method, so the browser asks for the same page again with `openid` and `text` in the query.
 * That second request sends the notice and shows thanks in place of the form.
 */
import type { Resource } from '../core/http.ts'
import { NoticeType } from '../world/notices.ts'
import type { World } from '../world/world.ts'

/** Stands in for the outside feedback service. What is sent comes back as a system notice. */
export function feedbackPage({ users, notices }: World, query: URLSearchParams): Resource {
  const user = users.byId(query.get('openid') ?? '')
  // Trimming makes a text of blanks count as none, so the form appears again and no notice is
  // sent.
  const text = query.get('text')?.trim()
  if (user && text) notices.send(user, NoticeType.system, `我们已收到你的反馈：${text}`)
  const form = `<form><input type="hidden" name="openid" value="${user?.id ?? ''}">
<label>遇到了什么问题，或者有什么建议？<textarea name="text" rows="7" maxlength="500" required></textarea></label>
<button>提交反馈</button></form>`
  const content = `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>问题反馈</title>
<style>body{margin:20px;font:15px/1.7 system-ui,sans-serif;color:#333;background:#fff}
textarea,button{box-sizing:border-box;width:100%;margin-top:12px;padding:10px;border:0;border-radius:8px;font:inherit;background:#f3f3f6}
button{background:#3067ff;color:#fff}</style>
${text ? '<p>感谢你的反馈，我们会尽快处理。</p>' : form}
</html>`
  return { type: 'text/html; charset=utf-8', content }
}
