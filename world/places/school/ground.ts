import { W } from '../../core/world_record';
import { point } from '../../ground/builder';
import { buildSchoolAttic } from './building/attic';
import { buildSchoolFloor, buildSchoolStairs } from './building/storey';
import { buildSchoolYard } from './building/yard';
import { SCHOOL } from './layout';

/** A school of three storeys, a yard and an attic, all on one height, one after another along z. */
export function genSchool(): void {
  Object.assign(W, {
    sky: '#CFE8FF',
    fog: [80, 190],
    hasWater: false,
    killY: -8,
    singleJump: true,
  } satisfies Partial<typeof W>);
  buildSchoolFloor({ fl: 'f0', oz: 0, idBase: 0, wc: true, exit: true, entry: true });
  buildSchoolFloor({ fl: 'f1', oz: 200, idBase: 8 });
  buildSchoolFloor({ fl: 'b', oz: 300, idBase: 16 });
  buildSchoolStairs({ id: 0, oz: 0, side: 'W', zc: 37, label: '⬆ 2 этаж', minLvl: 2, dest: 1 });
  buildSchoolStairs({ id: 1, oz: 200, side: 'W', zc: 37, label: '⬇ 1 этаж', minLvl: 2, dest: 0 });
  buildSchoolStairs({ id: 2, oz: 0, side: 'W', zc: 41, label: '⬇ Подвал', minLvl: 3, dest: 3 });
  buildSchoolStairs({
    id: 3,
    oz: 300,
    side: 'W',
    zc: 41,
    label: '⬆ 1 этаж',
    minLvl: 3,
    dest: 2,
    basement: true,
  });
  buildSchoolYard();
  buildSchoolAttic();
  buildSchoolStairs({ id: 4, oz: 200, side: 'E', zc: 37, label: '⬆ Чердак', minLvl: 5, dest: 5 });
  buildSchoolStairs({ id: 5, oz: 400, side: 'W', zc: 37, label: '⬇ 2 этаж', minLvl: 5, dest: 4 });
  W.spawn = point(SCHOOL.start.x, 0.5, SCHOOL.start.z);
}
