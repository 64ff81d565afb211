/*
 * Decides what a tap on a home menu item opens. The item's act number is looked up in the ACTIONS
 * table at the end, and the entry found there gets the whole item, from which it takes the
 * address, title or act it needs. Targets are pages of the app, web pages inside the app or the
 * system browser. The points shop, the sign-in page and the insurance ask for a signed-in user
 * first and do nothing further without one.
 */
import { MenuAct } from '@/common/menu_act'
import { OrganiType } from '@/common/organization_enums'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RefCoaListView } from '@/pages/directory/ref_coa_list_view'
import { StadiListView } from '@/pages/directory/stadi_list_view'
import { whileHere } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { CompMoreRouter, CooperationAgencyControllerRouter } from '@/routes/entity/competition_routers'
import { openWebAppPage } from '@/utils/account/own_pages'
import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'
import { openInsurance } from '@/utils/web/open_insurance'
import { WEB_APP, WHITE_BAR } from '@/utils/web/webview_util'

const SHOP_ROUTE = '/pagesWallet/IntegralShop/index'
const SIGN_PAGE = 'tovaweb/#/pagesWallet/Wallet/SingIn'
/**
 * Only acts that need their own organization type stand here; openOrganization falls back to
 * OrganiType.Organization for the rest.
 */
const ORGANIZATION_TYPES: Record<number, number> = {
  [MenuAct.campusClubs]: 4,
  [MenuAct.collegeAssociations]: 2,
  [MenuAct.youthClubs]: 5,
}

/** Where the icons of the home menu lead. */
export class HomeRecommendMenuActUtil {
  static pushWithDisplayDataAct(item: DisDataModel): void {
    // An item without an act counts as 0, and a number without an entry in the table does nothing
    // at all.
    ACTIONS[item.act ?? 0]?.(item)
  }

  static openBrowser({ h5Url }: DisDataModel): void {
    // An address that is missing or doesn't start with http is dropped silently; the toast is only
    // for one that could not be opened.
    if (h5Url?.startsWith('http')) G.openSysBrowserOrOtherApp(h5Url).catch(() => G.toast('无法打开该链接'))
  }

  static openAppWebView({ h5Url, title }: DisDataModel): void {
    if (!h5Url) return
    // Full web addresses go to the general web view, which is loaded on demand. What is left is
    // taken for a page of the own web app, where the shop alone gets the white bar and an empty
    // title.
    if (StringTool.isHttpUrl(h5Url)) {
      // When whileHere yields no module, the optional call opens nothing and shows no toast.
      whileHere(import('@/pages/webview/open_app'))
        .then((pages) => pages?.WebViewOpenApp.switchOpen(h5Url))
        .catch(() => G.toast('无法打开该链接'))
    } else if (h5Url.includes(WEB_APP + SHOP_ROUTE)) openWebAppPage(h5Url, { query: WHITE_BAR, title: '' })
    else openWebAppPage(h5Url, { title })
  }

  static openCompetition(): void {
    G.pushNamed('/competitionMore', new CompMoreRouter())
  }

  static openIntegralStore(): void {
    if (G.requireSignIn()) openWebAppPage(`tovaweb/#${SHOP_ROUTE}`, { title: '' })
  }

  static openMission(): void {
    if (G.requireSignIn()) openWebAppPage(SIGN_PAGE, { statusBarBrightness: undefined })
  }

  static openInsurance({ h5Url }: DisDataModel): void {
    if (G.requireSignIn()) openInsurance(h5Url)
  }

  static openOrganization({ act = 0 }: DisDataModel): void {
    // Three table entries share this method, so it reads the act again to tell them apart:
    // campusClubs gives 4, youthClubs 5.
    const organizationType = ORGANIZATION_TYPES[act] ?? OrganiType.Organization
    G.pushNamed('/cooperationAgencyController', CooperationAgencyControllerRouter.of({ organizationType }))
  }

  static openUserSign(): void {
    if (!G.requireSignIn()) return
    // A reminder setting that was never stored is passed on as false.
    const isOn = preferences.getBool('SignNoticeKey') ?? false
    openWebAppPage(SIGN_PAGE, { query: `&isOn=${isOn}&lastIgnoreSingIn=true`, title: '' })
  }
}

/**
 * Stands below the class because its entries read the static methods at once, while
 * pushWithDisplayDataAct reads the table only when called. The methods are stored unbound, so none
 * of them may use this.
 */
const ACTIONS: Partial<Record<number, (item: DisDataModel) => void>> = {
  [MenuAct.browser]: HomeRecommendMenuActUtil.openBrowser,
  [MenuAct.webPage]: HomeRecommendMenuActUtil.openAppWebView,
  [MenuAct.competitions]: HomeRecommendMenuActUtil.openCompetition,
  [MenuAct.courts]: () => StadiListView.startMyself(),
  [MenuAct.associations]: () => G.pushNamed('/organizationList', OrganiType.Association),
  [MenuAct.agencies]: () => G.pushNamed('/cooperationAgencyController'),
  [MenuAct.pointsShop]: HomeRecommendMenuActUtil.openIntegralStore,
  [MenuAct.knowledge]: () => G.pushNamed('/displayKnowledgeBaseView'),
  [MenuAct.taskCenter]: HomeRecommendMenuActUtil.openMission,
  [MenuAct.insurance]: HomeRecommendMenuActUtil.openInsurance,
  [MenuAct.referees]: () => RefCoaListView.startMyself(MenuAct.referees),
  [MenuAct.coaches]: () => RefCoaListView.startMyself(MenuAct.coaches),
  [MenuAct.campusClubs]: HomeRecommendMenuActUtil.openOrganization,
  [MenuAct.collegeAssociations]: HomeRecommendMenuActUtil.openOrganization,
  [MenuAct.youthClubs]: HomeRecommendMenuActUtil.openOrganization,
}
