import { camp, hide, laser, school, tower } from './scenes_adventure';
import { farm, friends, island, nursery, park, td } from './scenes_life';
import { arena, bridge, carball, chase, color, race, rope, snowball } from './scenes_sport';

/** Every picture of the home screen's games. */
export const SCENES = {
  island,
  nursery,
  carball,
  laser,
  arena,
  park,
  race,
  camp,
  chase,
  bridge,
  rope,
  tower,
  color,
  snowball,
  td,
  hide,
  farm,
  school,
  friends,
};
