import type { ReactNode } from 'react'
import { ReportColorChageEBModel } from '@/common/events'
import { useViewState } from '@/platform/view_state'
import { CompPageRouter, type CompRankSharePageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { CompetitionPoster } from '../competition_poster'
import styles from './ranking.module.css'

interface Props {
  args: CompRankSharePageRouter
}

class CompRankShareState extends BasicUmengState<Props> {
  content: ReactNode = this.props.args.content

  getName() {
    return 'CompRankShareView'
  }

  initState() {
    this.own(
      G.eventBus.on(ReportColorChageEBModel, ({ contentView }) =>
        this.setState(() => {
          this.content = contentView
        }),
      ),
    )
  }
}

/** The poster of a ranking or a points table, which the opener draws. */
export default function CompRankShareView(props: Props) {
  const { content } = useViewState(CompRankShareState, props)
  const { shareTitle, groupName, shareUrl, onColorChanged, ...competition } = props.args
  return (
    <CompetitionPoster
      competition={CompPageRouter.of(competition)}
      shareUrl={shareUrl}
      onColorChanged={onColorChanged}
      title={
        <h2 className={styles.title}>
          {shareTitle}
          {groupName && <small>{`(${groupName})`}</small>}
        </h2>
      }
    >
      <div className={styles.content}>{content}</div>
    </CompetitionPoster>
  )
}
