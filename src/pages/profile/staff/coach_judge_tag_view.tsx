/*
 * Draws the tag that marks a person as a referee or, without isJudge, as a coach, with the
 * matching ground picture.
 */
import { Res } from '@/utils/look/res'
import styles from './staff.module.css'

export function CoachJudgeTagView({ isJudge }: { isJudge?: boolean }) {
  const ground = Res.getPng(isJudge ? 'bg_tag_judge' : 'bg_tag_coach')
  return (
    <span className={styles.tag} style={{ backgroundImage: `url(${ground})` }}>
      <img src={Res.png('coach_judge_lv')} alt="" />
      {isJudge ? '裁判' : '教练'}
    </span>
  )
}
