/*
 * Offers buttons that open the topic list, the picker for a post's subject and the follow
 * recommendations. The last two stand inside SignedIn, as they are meant for a user.
 */
import { Action, Sample } from '@/gallery/sample'
import { SignedIn } from '@/gallery/support'
import { G } from '@/utils/g'
import { AllCirclePageView } from './all_circle_page_view'
import { HuatiListPageView } from './huati_list_page_view'

/**
 * An answer of nothing becomes an empty object, so the three fields are undefined instead of the
 * destructuring throwing.
 */
async function pickCircle() {
  const { relatedType, relatedTypeID, relatedName } = (await AllCirclePageView.launch()) ?? {}
  return { relatedType, relatedTypeID, relatedName }
}

export default function CirclesGallery() {
  return (
    <>
      <Sample title="topics">
        <Action title="pick a topic" run={async () => (await HuatiListPageView.launch())?.topicName} />
        <Action title="browse the topics" run={() => G.pushNamed('/huatiListPage')} />
      </Sample>
      <Sample title="for a user">
        <SignedIn>
          <Action title="pick what a post is about" run={pickCircle} />
          <Action title="follow recommendations" run={() => G.pushNamed('/findRecommendFollowPage')} />
        </SignedIn>
      </Sample>
    </>
  )
}
