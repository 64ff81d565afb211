/*
 * Puts the input bars and the permission card on a gallery page to be tried by hand. The chat bar
 * stands in the page itself, while the article bar and the card are opened by actions. Each bar
 * has its own controller, and callbacks mostly answer with a toast.
 */
import { useState } from 'react'
import { CusAuthSetQrCodeDialog } from '@/components/poster/cus_auth_set_qr_code_dialog'
import { Action, Sample } from '@/gallery/sample'
import { showSheet } from '@/platform/navigator'
import { G } from '@/utils/g'
import { CusInputBtn } from './cus_input_btn'
import { CusInputController } from './cus_input_controller'
import { CusInputBtn3 } from './publish_bars'

const PERMISSION = {
  compTitle: '杭州城市足球联赛',
  homeTeam: '青禾FC',
  awayTeam: '一支名字特别特别长的客队',
  date: '5月18日 19:30',
  validity: '5月18日 22:00',
}

export default function InputBarsGallery() {
  // Made once by the state's initializer; a new controller on each redraw would lose the text.
  const [chat] = useState(() => new CusInputController())
  const [article] = useState(() => new CusInputController())
  const writeParagraph = async () => {
    await showSheet(
      <CusInputBtn3
        controller={article}
        onFinish={() => G.pop()}
        onPickImage={() => G.toast('onPickImage')}
      />,
    )
    // The controller belongs to the gallery and not to the sheet, so its text is still there once
    // the sheet has gone.
    return article.text
  }
  const send = () => G.toast(chat.text)
  return (
    <>
      <Action title="article bar" run={writeParagraph} />
      <Action
        title="permission card"
        run={() => CusAuthSetQrCodeDialog.show(`${origin}/web/?code=8F3K2`, PERMISSION)}
      />
      <Sample title="with gifts, and likes that are forbidden">
        <CusInputBtn
          controller={chat}
          onSend={send}
          onEditingComplete={send}
          needGift
          needGif
          isChatRoom
          needBarrage
          likeBtnOnTap={() => {}}
          isForbiddenLiveLikeBtn
          startOnTapLikeBtn={() => G.toast('startOnTapLikeBtn')}
        />
      </Sample>
    </>
  )
}
