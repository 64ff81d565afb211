import { fakeScreens } from '@test/fake_screens'
import { expect, test, vi } from 'vitest'
import { CompetitionData } from '@/models/competition/comp_details_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { rootNavigator } from '@/platform/navigator'
import { LiRoomDetailPageRouter, MatDetailsPageRouter } from './entity/match_routers'
import { ImgPickerModel } from './entity/picker_routers'
import { TeamDetailsPageRouter } from './entity/team_routers'
import { reopenPages } from './kept_pages'

const TEAM = TeamDetailsPageRouter.of({
  teamID: 3,
  fromCompetition: true,
  competitionID: 4,
  competitionData: CompetitionData.fromJson({}),
})

test.each([
  ['/about', undefined],
  ['/circle', '9'],
  ['/teamFans', TEAM],
  [
    '/liveRoomMatchDetailMain',
    MatDetailsPageRouter.of({ matchInfo: MatInfoDataModel.fromJson({ matchID: 5 }) }),
  ],
  ['/liveRoomMatchDetailMain', LiRoomDetailPageRouter.of({ roomID: '7' })],
  ['/shortVideo', [DisDataModel.fromJson({ contentId: 'c', mediaList: [{ videoUrl: 'a' }] })]],
])('%s opens again as it was, over the shell and in place of what can not', (name, args) => {
  vi.useFakeTimers()
  const screens = fakeScreens()
  const picker = ['/kvlImagePicker', new ImgPickerModel()]
  const shell = reopenPages(
    JSON.stringify([['/find'], ['/teamVideo', TEAM], [name, args], ['/allCirclePage'], picker, [undefined]]),
  )
  if (shell) void rootNavigator.push(shell)
  vi.runAllTimers()
  expect(screens.names()).toEqual(['/find', name])
  expect(screens.topArguments()).toStrictEqual(args)
})

test('a page that an earlier release kept opens with its ids', () => {
  expect(reopenPages('[["/liveRoomDetail",{"roomId":"7"}]]')?.arguments).toMatchObject({ roomID: '7' })
})
