import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'

/** The service's mobile site with no bar and no bridge. No screen opens it. */
export default function TWebView() {
  const url = G.encodeLink(`${RequestURLCached.servers.webUrl}tovaweb/index.html`)
  return <iframe title="网页" src={url} style={{ flex: 1, border: 0 }} />
}
