/*
 * Gathers picture addresses in one table, so that callers give a name rather than a path. Shipped
 * pictures go through _asset, which adds folder and ending; names from res_names become ready
 * strings when the module loads, while the functions take names at run time. Guide pages by screen
 * size come from the storage address in settings instead. The colour lists share their index, the
 * theme number, with the poster backgrounds.
 */
import { settings } from '@/common/settings'
import { ownFiles, plainNames } from './res_names'

type PictureName = (typeof plainNames)[number] | keyof typeof ownFiles

const _asset = (folder: string, name: string) => `${import.meta.env.BASE_URL}${folder}/${name}.svg`
const _image = (name: string) => _asset('images', name)
/**
 * Theme 0 has the bare name and higher ones append their number, so theme 2 of a picture "top" is
 * "top2".
 */
const _themed = (name: string) => (theme: number) => _image(theme > 0 ? name + theme : name)
/**
 * The storage address is read at each call, so a later change of the setting counts.
 */
const _guide = (folder: string) => (name: string | number) =>
  `${settings.storageUrl}guide/${folder}/${name}.jpg`

/**
 * A plain name gives its file in snake case: homeLoop would become home_loop. Names in ownFiles
 * state their file themselves and, coming later, win over a plain name spelt the same.
 */
const _pictures = Object.fromEntries([
  ...plainNames.map((name) => [name, _image(name.replace(/[A-Z]/g, '_$&').toLowerCase())]),
  ...Object.entries(ownFiles).map(([name, file]) => [name, _image(file)]),
]) as Record<PictureName, string>

/** The addresses of the pictures shipped in src/assets. All are SVG files; a `gif` is an animated one. */
export const Res = {
  ..._pictures,
  homeLoopName: _image('home_loop'),

  getPng: _image,
  png: _image,
  gif: _image,
  getEmojiPath: (name: string) => _asset('emoji', name),
  // Stickers are transparent, so one set serves both white and grey backgrounds.
  getGifPathWhite: (name: string) => _asset('gif', name),
  getGifPathGrey: (name: string) => _asset('gif', name),
  getFilterPath: (name: string) => _asset('filter', name),
  getPubAssetImg: (name: string) => _asset('publish', name),

  guidePageLocal: (page: number) => _asset('guide', String(page)),
  guidePageImgAndroid1920: _guide('android/1080x1920'),
  guidePageImgAndroid2400: _guide('android/1080x2400'),
  guidePageImgIOS4_7: _guide('iOS/4.7'),
  guidePageImgIOS5_5: _guide('iOS/5.5'),
  guidePageImgIOS6_1: _guide('iOS/6.1'),
  guidePageImgIOS1125: _guide('iOS/1125x2436'),
  guidePageImgIOS1284: _guide('iOS/1284x2778'),

  // Share posters: backgrounds and palettes by colour theme, 0 to 5.
  getGroupLeftsBg: _themed('competition_sched_qr_group_left'),
  getGroupRightsBg: _themed('competition_sched_qr_group_right'),
  getShareTopBg: _themed('competition_rank_share_top_bg'),
  // These files count from 1, unlike the themed ones above: theme 0 is bg_match_qr_foot1 and theme
  // 5 is bg_match_qr_foot6.
  getShareMatchFootBg: (theme: number) => _image(`bg_match_qr_foot${theme + 1}`),
  colors: ['#004CEE', '#4B3DB0', '#37A240', '#EA730C', '#15B2C2', '#F05654'],
  qrTextColor: ['#0E76EE', '#4C3EB0', '#38A340', '#ED7009', '#15B2C3', '#F05654'],
  qrTextColor2: ['#067BF4', '#4B3CA9', '#38A23F', '#EF7109', '#15B2C2', '#F10062'],
  qrLocationColor: ['#067BF4', '#574AB6', '#50A256', '#FF8726', '#2AB9C8', '#E51B64'],
  qrThreeArrowColor: ['#9ECCFF', '#B9B1F2', '#9DD0A2', '#FECAA0', '#89D6DE', '#F2C0D3'],
  colorTextBg1: ['#0841D2', '#39307F', '#1F7F1E', '#D44506', '#11848C', '#CF0018'],
  colorTextBg2: ['#549AFF', '#6758C9', '#83B40F', '#FD8B59', '#0C9CA6', '#E65467'],
  colorTextBg3: ['#FE3D3C', '#19009F', '#1C701B', '#CF4305', '#0D777E', '#9F0000'],
  borderLineColrs: ['#1D74F3', '#A192FF', '#9FC97A', '#FDB393', '#AADCE0', '#FF919F'],
  statPlayertBg: ['#1D74F3', '#39307F', '#1F7F1E', '#D44506', '#11848C', '#CF0018'],
  getShareMatchFootBgColor: ['#0940D1', '#39307F', '#1F7F1E', '#D44506', '#11848C', '#CF0018'],
  getShareMatchFootBgHomeColor: ['#E44006', '#170C67', '#064A04', '#BE0000', '#015A60', '#091EAB'],
  getShareMatchFootBgAwayColor: ['#00A6E8', '#6758C9', '#83B40F', '#FD8B59', '#1EB1BB', '#F7D01E'],
}
