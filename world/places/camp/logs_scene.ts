import { Group } from 'three';
import { heroAvatar } from '../../characters/own_hero';
import { BACK } from './actions';
import { logMesh } from './log_model';
import { Models } from './models';
import type { CampState } from './state';

export const lying = new Models<CampState['logs'][number]>(({ id }) => {
  const log = new Group().add(logMesh());
  log.children[0]!.position.y = 0.25;
  log.rotation.y = id;
  return log;
});

export const showLogs = (logs: CampState['logs']): void => lying.sync(logs);

export let load: Group | null = null;

/** Puts so many logs on the own hero's back. */
export function showLoad(count: number): void {
  if (!load) {
    load = new Group();
    for (let i = 0; i < BACK; i++) {
      const log = logMesh();
      log.scale.setScalar(0.7);
      log.position.set(0, 1.05 + 0.3 * i, -0.36);
      load.add(log);
    }
  }
  // The hero is built anew with every change of its look.
  if (load.parent !== heroAvatar.g) heroAvatar.g.add(load);
  for (const [i, log] of load.children.entries()) log.visible = i < count;
}
