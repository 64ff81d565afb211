/*
 * Posts comments and replies against a local service while chosen answers are dropped, and checks
 * that no text is written twice. It looks at three places: what postComment returns and leaves in
 * the input, what the service has stored, and the comment count kept in the shared relations.
 */
import { startLocalService } from '@test/local_service'
import { loseReplies } from '@test/replies'
import { expect, test } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusInputController } from '@/components/input/cus_input_controller'
import { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { askRelations } from '@/service/relation_service'
import { postComment } from './post_comment'

class Page extends ViewState {}

// The number is what one post adds to the count: a comment adds 1, a reply 0.
test.each([
  ['comment', 1],
  ['reply', 0],
])(
  'a %s whose answer is lost is found, and one that nobody could find yet with the next tap',
  async (kind, counted) => {
    const { world, control } = await startLocalService()
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
    const { commentID, ...post } = (await control('showcase')).commentWithReplies as Record<string, string>
    const { contentID } = post
    // The commentID goes in only for a reply, since its presence is what makes postComment send
    // one.
    const target = { ...post, contentID, ...(kind === 'reply' && { commentID }) }
    const { contents } = world
    // Filters by the common beginning, so texts already in the sample data don't disturb the
    // comparison.
    const written = () =>
      (kind === 'reply'
        ? contents.repliesTo(contents.requireComment(commentID))
        : contents.commentsOn(contentID)
      )
        .filter(({ text }) => text.startsWith('好球'))
        .map(({ text }) => text)
    const comments = { type: 'comments', id: contentID } as const
    // Loads the count first, so that there is a known value to compare with.
    await askRelations([comments])
    const count = () => Provider.of(Relations).get(comments).count ?? 0
    const before = count()

    const input = new CusInputController()
    const page = new Page({}).mount()
    // Types the text, posts it and returns the content and what is left in the input. Answers
    // matching the pattern are lost only during this one tap.
    const tap = async (text: string, lost?: RegExp) => {
      const mend = lost && loseReplies(lost)
      input.setText(text)
      const comment = await postComment(page, input, target)
      mend?.()
      return [comment?.content, input.text]
    }
    // The server trims it.
    expect(await tap('好球 ', /ContentComment$/)).toEqual(['好球', ''])
    // The wider pattern also drops the lookup, so the outcome stays unknown and the text returns
    // to the input.
    expect(await tap('好球！', /Comment/)).toEqual([undefined, '好球！'])
    expect(toastOverlay.value?.message).toBe('未能确认是否成功，请先查看评论')
    expect(await tap('好球！')).toEqual(['好球！', ''])
    // Three taps leave two texts: the third found what the second had already written.
    expect(written().sort()).toEqual(['好球', '好球！'])
    // Each comment counts once, also the one confirmed late: before + 2, or before + 0 for
    // replies.
    expect(count()).toBe(before + 2 * counted)
  },
)
