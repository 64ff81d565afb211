import { type NavigatorObserver, type Route, rootNavigator } from '@/platform/navigator'
import { watchNextUser } from '@/utils/account/next_user'
import type { RouteName } from './route_types'

/** Pages on which a user writes, searches, or chooses something for such a page. */
const FORMS: RouteName[] = [
  '/allCirclePage',
  '/certification',
  '/claimSubmitPage',
  '/courtEdit',
  '/createMatch',
  '/createTeam',
  '/feedbackInappWebView',
  '/feedbackWebView',
  '/huatiListPage',
  '/imageFilterPage',
  '/inputPhoneNumber',
  '/kvlImagePicker',
  '/kvlImagePickerPreview',
  '/kvlImagePickerTakePhoto',
  '/manageOrganizationAuthority',
  '/manageOrganizationHomepage',
  '/mineArchivesEditView',
  '/mineBindWechat',
  '/mobileBind',
  '/mobileUnbind',
  '/modifyTeamInfo',
  '/organizationDetailsEdit',
  '/organizationEnter',
  '/publish',
  '/publishSelectAddressView',
  '/publishShortVideo',
  '/resetPassWord',
  '/search',
  '/searchIndex',
  '/selectShortVideo',
  '/shootShortVideo',
  '/splitShortVideo',
  '/teamAlbumChoose',
  '/teamAlbumEdit',
  '/teamAlbumNew',
  '/teamAlbumUpload',
  '/teamCreateMatch',
  '/teamDutyView',
  '/teamSelectOpponent',
  '/teamSquadSetting',
  '/userDetails',
  '/verifyPhone',
  '/videoJoinPublish',
  '/videoOnlineChoose',
]

export const isForm = ({ isForm, name }: Partial<Route>) => isForm || FORMS.includes(name as RouteName)

function _watch(route: Route): void {
  if (route.kind !== 'page' || isForm(route))
    void route.result.then(watchNextUser(() => rootNavigator.close(route)))
}

/** Forms, dialogs and sheets close for the next user, who could send what the last one has written in them. */
export const formCloser: NavigatorObserver = { didPush: _watch, didReplace: _watch }
