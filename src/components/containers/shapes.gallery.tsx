/*
 * Renders bubbles, rings and trapezoids with props that reach the limits of their geometry, so
 * that each special case can be compared by eye.
 */
import { Row, Sample } from '@/gallery/sample'
import { BubbleView, CusCirclePaintView, CusTrapezoidContainerView } from './shapes'

export default function ShapesGallery() {
  // The first tip uses the default length of 200; 400 is past the limit of 280 and centres it. The
  // value -30 runs anticlockwise, just as 30 does with `clockwise` false. A target of 0 leaves the
  // ring empty, and 12 of 9 is capped at a full ring without dashes.
  return (
    <>
      <Sample title="bubbles">
        <Row>
          <BubbleView color="#3067FF33">
            <span>最新</span>
            <span>最热</span>
          </BubbleView>
          <BubbleView color="#DEE6FF" length={400}>
            居中
          </BubbleView>
        </Row>
      </Sample>
      <Sample title="rings">
        <Row>
          <CusCirclePaintView color="#E41B23" text="30%" value={30} />
          <CusCirclePaintView color="#3465FF" text="逆" value={30} clockwise={false} lineCap={false} />
          <CusCirclePaintView color="#3465FF" text="-30" value={-30} />
          <CusCirclePaintView color="#19BB68" text="0/0" value={0} target={0} />
          <CusCirclePaintView color="#19BB68" text="12/9" value={12} target={9} width={140} lineWidth={14} />
        </Row>
      </Sample>
      <Sample title="trapezoids">
        <Row>
          {[false, true].map((slantLeft) => (
            <CusTrapezoidContainerView key={String(slantLeft)} slantLeft={slantLeft}>
              <div style={{ width: 100, height: 50, background: slantLeft ? '#00A6E8' : '#E44006' }} />
            </CusTrapezoidContainerView>
          ))}
        </Row>
      </Sample>
    </>
  )
}
