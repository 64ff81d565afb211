import styles from './incoming_sms.module.css'
import type { LocalService } from './local_service'

const SHOWN_MS = 60_000

/** Shows each SMS of the local service as a phone would: over the app, and without telling it. */
export function showIncomingSms(service: LocalService): void {
  const banner = document.createElement('button')
  banner.className = styles.banner
  banner.title = '点击关闭'
  banner.onclick = () => banner.remove()
  let timer: ReturnType<typeof setTimeout> | undefined
  let code: string | undefined

  async function collect(): Promise<void> {
    const sms = (await service.ask<{ phoneNo: string; text: string }[]>('takeSms')).at(-1)
    if (!sms) return
    banner.dataset.heading = `短信 · 发给 ${sms.phoneNo}`
    banner.textContent = sms.text
    code = sms.text.match(/\d{6}/)?.[0]
    document.body.append(banner)
    clearTimeout(timer)
    timer = setTimeout(() => banner.remove(), SHOWN_MS)
  }

  // It has done its duty, and would go on covering the page's bar.
  addEventListener('input', ({ target }) => {
    if (target instanceof HTMLInputElement && target.value === code) banner.remove()
  })

  // Watching the page's traffic saves polling.
  new PerformanceObserver((list) => {
    if (list.getEntries().some(({ name }) => name.includes('/SendVerifyCode'))) collect().catch(console.warn)
  }).observe({ type: 'resource' })
}
