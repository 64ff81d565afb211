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
  colorIndex = 0

  getName() {
    return 'CompRankShareView'
  }

  initState() {
    this.own(
      G.eventBus.on(ReportColorChageEBModel, ({ colorIndex, contentView }) =>
        this.setState(() => {
          this.colorIndex = Math.max(0, colorIndex)
          this.content = contentView
        }),
      ),
    )
  }

  selectColor(colorIndex: number): void {
    this.setState(() => {
      this.colorIndex = colorIndex
    })
    this.props.args.onColorChanged?.(colorIndex)
  }
}

/** The poster of a ranking or a points table, which the opener draws. */
export default function CompRankShareView(props: Props) {
  const state = useViewState(CompRankShareState, props)
  const { shareTitle, groupName, shareUrl, ...competition } = props.args
  return (
    <CompetitionPoster
      competition={CompPageRouter.of(competition)}
      shareUrl={shareUrl}
      colorIndex={state.colorIndex}
      onColorChanged={(index) => state.selectColor(index)}
      title={
        <h2 className={styles.title}>
          {shareTitle}
          {groupName && <small>{`(${groupName})`}</small>}
        </h2>
      }
    >
      <div className={styles.content}>{state.content}</div>
    </CompetitionPoster>
  )
}
