/*
 * Offers one row, which opens the catalogue of third-party SDKs as a page of the web app, with the
 * bar's colours given in the query.
 */
import { openWebAppPage } from '@/utils/account/own_pages'
import { CommonSetPage, LinkRow } from '../setting_rows'

function _openCatalogue(): void {
  openWebAppPage('tovaweb/index.html#/pagesUser/H5APP/SDKList', {
    query: '&navBgColor=ffffff&navColor=000000&direct=true',
  })
}

export default function PrivacySettingsThirdParty() {
  return (
    <CommonSetPage title="第三方信息共享清单">
      <section>
        <LinkRow label="第三方SDk目录" onClick={_openCatalogue} />
      </section>
    </CommonSetPage>
  )
}
