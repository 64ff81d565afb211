/*
 * Shows the badges that go with a person's name or picture, side by side in their variants. The
 * level samples cover the fallbacks of CusUserLvMarkView: no user reads Lv.1, the id 7 is no VIP's
 * and keeps its own label and colour, 10001 replaces Lv.6 with SVIP, and the other three keep Lv.6
 * on VIP colours.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { Row, Sample } from '@/gallery/sample'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { ChatNameWidget } from './chat_name_widget'
import { CusCornerMarkView } from './cus_corner_mark_view'
import { CusUserLvMarkView } from './cus_user_lv_mark_view'

/**
 * Has 25 characters, used once on a single line within 400 units and once doubled over two lines.
 */
const LONG_NAME = '江湾体育场每周六早上六点准时开球的老张和他的朋友们'

export default function BadgesGallery() {
  // ChatNameWidget marks a message only if its sender has the non-empty id held by UserModelNoti,
  // so this sample has no mark when nobody is signed in.
  const own = ChatMsgContentModel.of({ userID: CacheUserTool.user?.id })
  return (
    <>
      <Sample title="levels">
        <Row>
          <CusUserLvMarkView />
          <CusUserLvMarkView user={{ lvLabel: 'Lv.28', lvColor: '#9461FF', vipID: '7' }} />
          {['10001', '10003', '10000', '10005'].map((vipID) => (
            <CusUserLvMarkView key={vipID} user={{ lvLabel: 'Lv.6', vipID }} />
          ))}
        </Row>
      </Sample>
      <Sample title="avatars">
        <Row>
          <UserAvatar size={88} />
          <UserAvatar size={88} user={{ vipID: '10001' }} borderWidth={2} borderColor="#E2E5EC" />
          <UserAvatar size={88} isLive />
        </Row>
      </Sample>
      <Sample title="own message">
        <Row>
          <ChatNameWidget name={LONG_NAME} msg={own} maxWidth={400} showColon style={{ color: '#3067FF' }} />
        </Row>
      </Sample>
      <Sample title="other messages">
        <Row>
          <ChatNameWidget name="小李" msg={ChatMsgContentModel.of({ userID: 'other' })} showColon />
          <ChatNameWidget name={LONG_NAME + LONG_NAME} maxLines={2} />
        </Row>
      </Sample>
      <Sample title="corner marks">
        <Row>
          <CusCornerMarkView color="#FFE2DA" />
          <CusCornerMarkView width={120} height={48} isGradient colors={['#FCE696', '#FCBC17']}>
            关注
          </CusCornerMarkView>
          <CusCornerMarkView width={120} height={48} borderRadius={24} color="#ECEEF0">
            已关注
          </CusCornerMarkView>
        </Row>
      </Sample>
    </>
  )
}
