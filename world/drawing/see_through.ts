import { Object3D } from 'three';
import { glContext, renderer } from '../core/graphics';

/** Whether pixels have samples to share: without them nothing is seen through. */
export const canSeeThrough = (): boolean => renderer.capabilities.samples > 1;

/**
 * Lets a figure hide only a share of what is behind it; 1 makes it whole. A pixel is made of several samples, and a
 * thin piece takes only its share of them. That needs no change to materials, which figures share, and no order among
 * the pieces.
 */
export function showThin(figure: Object3D, share: number): void {
  const isWhole = share >= 1;
  const takeShare = () => {
    glContext.enable(glContext.SAMPLE_COVERAGE);
    glContext.sampleCoverage(share, false);
  };
  figure.traverse(piece => {
    piece.onBeforeRender = isWhole ? Object3D.prototype.onBeforeRender : takeShare;
    piece.onAfterRender = isWhole ? Object3D.prototype.onAfterRender : takeAll;
  });
}

function takeAll(): void {
  glContext.disable(glContext.SAMPLE_COVERAGE);
}
