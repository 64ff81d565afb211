import { RequestTool } from '@/request/request_tool'

/** The header of a circle's or a topic's home page. */
export class CircleReqService {
  loadCircleHome(circleId: string | undefined) {
    return new RequestTool().circle.loadCirlcleHome({ communityId: circleId })
  }

  loadHuaTiHomeHead(topicName: string | undefined) {
    return new RequestTool().circle.getHuatiHomeHead(topicName)
  }
}
