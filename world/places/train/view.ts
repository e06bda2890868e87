import { camera } from '../../core/graphics';
import { $ } from '../../core/hud';

/** Shifts the picture so that the hero trains in the part of it that the menu leaves free. */
export function lookPastMenu(isTraining: boolean): void {
  if (!isTraining) {
    if (camera.view?.enabled) camera.clearViewOffset();
    return;
  }
  const [width, height] = [innerWidth, innerHeight];
  const { left, top } = $('campmenu').getBoundingClientRect();
  const isBelow = top > height / 3;
  const [x, y] = isBelow ? [0, (height - top) / 2] : [(width - left) / 2, 0];
  camera.setViewOffset(width, height, x, y, width, height);
}
