/*
 * Runs the states of the album pages without their views, some against a local service with a
 * seeded world, others against replies laid out in advance and used up in order. The tests cover
 * who may see and change albums, how open pages follow each other's changes, and what uploads and
 * deletions do when an answer is lost or the user leaves. Dialogs and pushed pages are replaced by
 * spies that answer at once.
 */
import { startLocalService } from '@test/local_service'
import { answer, loseReplies, ok } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { AlbumModel } from '@/models/competition/album_model'
import { UploadMediaDataModel } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { AlbumPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { albumsOf } from '../../../../sandbox/world/albums.ts'
import { createAlbum, deletePhotos, ownerOf } from './album_owner'
import { TeamAlbumDetailState } from './team_album_detail_state'
import { TeamAlbumEditState } from './team_album_edit_state'
import { TeamAlbumNewState } from './team_album_new_state'
import { TeamAlbumState } from './team_album_state'
import { TeamAlbumUploadState } from './team_album_upload_state'

test('each role sees and may do its own', async () => {
  const { world, control } = await startLocalService()
  const [team, competition] = [world.teams.seeded.league[0], world.competitions.seeded.applying]
  const ofTeam = TeamDetailsPageRouter.of({ teamID: team.id, sportType: team.sportType })
  const ofCompetition = TeamDetailsPageRouter.of({
    competitionID: competition.id,
    seasonID: competition.seasonId,
    sportType: competition.sportType,
    competitionAlbums: true,
  })
  // Signs in the given user, or nobody without an id, and lets a new state load the list. The
  // entry with id -1 stands for creating an album and reads '+'; the names are cut to three
  // characters.
  const names = async (args: TeamDetailsPageRouter, id?: string) => {
    CacheUserTool.user = id ? UserDataModel.fromJson(await control('signIn', { id })) : undefined
    const state = new TeamAlbumState({ args }).mount()
    await vi.waitUntil(() => state.albums.phase !== 'loading')
    state.unmount()
    return state.albums.items.map(({ id, name }) => (id === -1 ? '+' : name?.slice(0, 3)))
  }
  expect(await names(ofTeam)).toEqual(['春季联', '还没来'])
  expect(await names(ofTeam, '1006')).toEqual(['春季联', '更衣室', '还没来'])
  expect(await names(ofTeam, '1001')).toEqual(['+', '春季联', '更衣室', '还没来'])
  // 1001 may create albums for the team but is no manager here, so there is neither a '+' nor the
  // 工作照 that 1003 sees.
  expect(await names(ofCompetition, '1001')).toEqual(['开幕式', '精彩瞬'])
  expect(await names(ofCompetition, '1003')).toEqual(['+', '开幕式', '精彩瞬', '工作照'])

  const owner = ownerOf(ofTeam)
  const [album] = albumsOf(world).of(team)
  const args = AlbumPageRouter.of({ ...owner, album: AlbumModel.of({ id: album.id }) })
  const elsewhere = 'http://elsewhere/storage/a.png'
  // The last call of `names` has left 1003 signed in, who does not manage this team, so both the
  // creation and the deletion are refused.
  expect((await createAlbum(owner, '新的', 1, elsewhere)).msg).toBe('只有管理员才可以操作相册')
  expect((await deletePhotos(args, [album.photos[0].id])).ok).toBe(false)
  // Called only for its sign-in: from here on the team's manager acts.
  await names(ofTeam, '1001')
  // The role is now accepted, and the same call fails for its picture instead, whose address lies
  // on another host.
  expect((await createAlbum(owner, '新的', 1, elsewhere)).msg).toBe('图片未上传')
  expect((await deletePhotos(args, [album.photos[0].id])).ok).toBe(true)
  expect(album.photos.length).toBe(25)
})

test('a retry and a login ask again for what the user may do', async () => {
  // Each of the three loads takes two replies, the user's rights and then the albums. First both
  // fail, then a manager has no albums, and after the login the user has no rights.
  answer({ code: 500 }, { code: 500 }, ok({ isManager: true }), ok([]), ok({}), ok([]))
  const state = new TeamAlbumState({ args: TeamDetailsPageRouter.of({ teamID: 1, sportType: 0 }) }).mount()
  await vi.waitUntil(() => state.albums.phase === 'failed')
  await state.albums.reload()
  expect(state.albums.items.map(({ id }) => id)).toEqual([-1])
  Provider.of(UserModelNoti).user = UserDataModel.of({ id: '1' })
  // The manager's list held the entry for a new album and so was not empty; without the right to
  // create one, nothing is left in it.
  await vi.waitUntil(() => state.albums.phase === 'empty')
  state.unmount()
})

test('all photos are saved in their order; one that is gone is no longer chosen, and the last take the selection with them', async () => {
  const save = vi.spyOn(FileTool, 'downloadImage').mockResolvedValue()
  const page = (...ids: number[]) => ok(ids.map((id) => ({ id, url: `${id}.png` })))
  // In order: the first load, a refresh that lacks photo 2, an empty refresh, the deletion without
  // an answer, and what is asked after it.
  answer(page(1, 2, 3), page(1, 3), page(), new Error('no answer to the deletion'), ok([{ id: 3 }]), page())
  const args = AlbumPageRouter.of({ isCompetition: true, sportType: 0, album: AlbumModel.of({ id: 3 }) })
  const state = new TeamAlbumDetailState({ args }).mount()
  await vi.waitUntil(() => state.photos.items.length === 3)
  state.select()
  // Photo 2 is chosen before the others, yet the files are saved in the order of the list and not
  // of the choice.
  state.tap(state.photos.items[1])
  state.toggleAll()
  await state.download()
  expect(save.mock.calls.flat()).toEqual(['1.png', '2.png', '3.png'])
  await state.photos.refresh()
  // Photo 2 went with the refresh and has left the selection too. The two that remain are both
  // chosen, so it still counts as all.
  expect([state.selection.ids, state.allAreSelected]).toEqual([[1, 3], true])
  await state.photos.refresh()
  // An empty answer to a refresh leaves the photos in place; only the one after the deletion
  // empties the list and ends the selection.
  expect(state.photos.items.map(({ id }) => id)).toEqual([1, 3])
  // Confirms at once by running the action of the dialog's right button.
  vi.spyOn(G, 'showCustomDialog').mockImplementation(async (options) => options?.rightOnTap?.())
  state.delete()
  await vi.waitFor(() => expect([state.photos.phase, state.selection.isEditing]).toEqual(['empty', false]))
})

/** The manager's, of a team's first album. */
async function openAlbum() {
  const { world, control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1001' }))
  const [{ id: teamID, sportType }] = world.teams.seeded.league
  const albums = albumsOf(world).of(world.teams.seeded.league[0])
  const [{ id, name, visibility: publicType }] = albums
  const args = AlbumPageRouter.of({ teamID, sportType, album: AlbumModel.of({ id, name, publicType }) })
  // `albums` is the service's own list and not a copy, so the tests can read from it what was
  // really stored.
  return { args, albums, control }
}

test("an album's pages follow what any of them changes, and its own closes with it", async () => {
  const { args } = await openAlbum()
  // The album page, the upload form and the edit form are all open on the same album, so a change
  // made in one has to reach the others.
  const page = new TeamAlbumDetailState({ args }).mount()
  // Only records the call, so that the test can tell whether the page wanted to close.
  const close = vi.spyOn(page, 'close').mockReturnValue()
  const upload = new TeamAlbumUploadState({ args }).mount()
  const edit = new TeamAlbumEditState({ args }).mount()
  vi.spyOn(G, 'showAlbumPubDialog').mockImplementation(async (_, choose) => choose(2))
  vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(AlbumModel.of({ id: args.album?.id, publicType: 1 }))
  vi.spyOn(G, 'showCustomDialog').mockImplementation(async (options) => options?.rightOnTap?.())

  await upload.chooseAlbum()
  upload.pickVisibility()
  // The chosen album came back with visibility 1, and the dialog then chose 2. The album page took
  // no part in either and must show the later value.
  await vi.waitFor(() => expect(page.album.value?.publicType).toBe(2))
  edit.draft.rename('夏训')
  // The service carries out the edit but its reply is lost; the new name has to reach the other
  // pages all the same.
  const mend = loseReplies('AlbumEdit')
  await edit.save()
  await vi.waitFor(() =>
    expect([page, upload].map(({ album }) => album.value?.name)).toEqual(['夏训', '夏训']),
  )
  // A changed album keeps its page open; only the deletion below, whose reply is lost as well, may
  // close it.
  expect(close).not.toHaveBeenCalled()
  mend()
  loseReplies('TeamAlbumDelete')
  edit.delete()
  await vi.waitFor(() => expect(close).toHaveBeenCalled())
})

test('an album that another manager has deleted closes once it is opened', async () => {
  const { args, albums, control } = await openAlbum()
  const [, { id }] = albums
  const body = { AlbumID: id, sportType: args.sportType }
  // Deletes the album at the service, past every state of the app, so the page can learn of it
  // only from its own load.
  await control('act', { userID: '1001', endpoint: 'TeamAlbumDelete', body })
  const page = new TeamAlbumDetailState({
    args: AlbumPageRouter.of({ ...args, album: AlbumModel.of({ id }) }),
  })
  // Set before mounting, since the page may close as soon as its load has ended.
  const close = vi.spyOn(page, 'close').mockReturnValue()
  page.mount()
  await vi.waitFor(() => expect(close).toHaveBeenCalled())
})

test('after a lost answer only the photos that the album lacks are sent; another album gets them all, and a new form asks', async () => {
  const { args, albums } = await openAlbum()
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('?w=1')
  const state = new TeamAlbumUploadState({ args }).mount()
  const close = vi.spyOn(state, 'close').mockReturnValue()
  const pick = async (...paths: string[]) => {
    for (const path of paths) await files.write(path, new Blob(['GIF89a']))
    state.photos.push(...paths.map((file) => UploadMediaDataModel.of({ file })))
  }
  // Counts the photos that the service has stored in the first two albums, whatever the form
  // believes.
  const counts = () => albums.slice(0, 2).map(({ photos }) => photos.length)
  const before = counts()
  // With both endpoints cut off the form cannot tell what was stored and stays open. Further down
  // only the reply to AlbumItemCreateList is lost, and there it closes.
  const loseUpload = () => loseReplies(/AlbumItemCreateList|TeamAlbumItem$/)
  const added = () => counts().map((count, at) => count - before[at])

  await pick('/a.png', '/b.png')
  let mend = loseUpload()
  await state.upload()
  // Both photos are in the album although the form has seen no success.
  expect([added(), close.mock.calls.length]).toEqual([[2, 0], 0])
  mend()
  await pick('/c.png')
  await state.upload()
  // One more and not three: the photos stored before are not sent a second time.
  expect([added(), close.mock.calls.length]).toEqual([[3, 0], 1])

  const ask = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(undefined)
  await pick('/not_uploaded.png', '/e.png')
  vi.spyOn(FileTool, 'uploadToOss').mockResolvedValueOnce(undefined)
  mend = loseReplies('AlbumItemCreateList')
  await state.upload()
  mend()
  expect([added(), close.mock.calls.length]).toEqual([[5, 0], 2])

  await pick('/d.png')
  mend = loseUpload()
  await state.upload()
  mend()
  // The photo d is already in the first album, though its reply was lost. The second album must
  // get it too, so what counts as sent holds for one album only.
  vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(AlbumModel.of({ id: albums[1].id }))
  await state.chooseAlbum()
  await state.upload()
  expect([added(), ask.mock.calls.length]).toEqual([[6, 1], 0])
  // A new state knows nothing of the earlier upload of /d.png, so it asks before sending. The
  // dialog answers undefined, which is no consent, and the counts stay as they were.
  const next = new TeamAlbumUploadState({ args }).mount()
  next.photos = [UploadMediaDataModel.of({ file: '/d.png' })]
  await next.upload()
  expect([added(), ask.mock.calls.length]).toEqual([[6, 1], 1])
})

test('whoever goes back while a picture is uploaded creates no album and adds no photo', async () => {
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('')
  vi.spyOn(FileTool, 'chooseOneImageOrVideo').mockResolvedValue('/a.png')
  // Both replies would be successes, so a request sent by mistake would not fail but show up in
  // `sent`.
  const sent = answer(ok(), ok())
  const args = AlbumPageRouter.of({ teamID: 1, album: AlbumModel.of({ id: 3 }) })
  const creation = new TeamAlbumNewState({ args }).mount()
  const addition = new TeamAlbumUploadState({ args }).mount()
  // The upload succeeds although both states are unmounted during it, so only their being gone can
  // hold back the request that would follow.
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async () => {
    creation.unmount()
    addition.unmount()
    return 'http://x/a.png'
  })
  await creation.draft.pickCover()
  creation.draft.rename('夏训')
  await creation.submit()
  // The upload for the creation has unmounted this state as well, so it has to be mounted again
  // for its own turn.
  addition.mount()
  addition.photos = ['/a.png', '/b.png'].map((file) => UploadMediaDataModel.of({ file }))
  await addition.upload()
  // One upload for the cover and one for the first photo: the second photo is not even begun. The
  // chosen cover stays in the draft.
  expect([upload.mock.calls.length, creation.draft.coverPath, sent]).toEqual([2, '/a.png', []])
})

test('photos that could not be stored are counted and stay; without any other, nothing is posted', async () => {
  const toast = vi.spyOn(G, 'toast')
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('?w=1')
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockResolvedValue(undefined)
  const sent = answer(ok())
  const album = AlbumModel.of({ id: 3 })
  const state = new TeamAlbumUploadState({
    args: AlbumPageRouter.of({ teamID: 1, sportType: 0, album }),
  }).mount()
  state.photos = ['a.png', 'b.png', 'c.png'].map((file) => UploadMediaDataModel.of({ file }))
  await state.upload()
  expect(toast).toHaveBeenLastCalledWith('3张照片上传失败')
  // With no photo stored there is nothing to add, so the request is left out altogether.
  expect(sent).toEqual([])

  // Now only b fails: a and c are posted, and b alone stays in the form for another try.
  upload.mockImplementation(async (path) => (path === 'b.png' ? undefined : `http://x/${path}`))
  await state.upload()
  expect(toast).toHaveBeenLastCalledWith('1张照片上传失败')
  expect(state.photos.map(({ file }) => file)).toEqual(['b.png'])
  const items = sent[0].body.AlbumItems as object[]
  // `sort` is the place in the form before the upload, so c keeps 2 although b is missing. The
  // text from getImgPrameter is appended to the address.
  expect(items).toMatchObject([
    { url: 'http://x/a.png?w=1', urlThumbnail: 'http://x/a.png?w=1', title: '', sort: 0, id: null },
    { url: 'http://x/c.png?w=1', sort: 2 },
  ])
})
