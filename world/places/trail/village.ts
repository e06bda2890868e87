/*
 * Sets up the village end of the trail with its sign, three stalls and a see-through barrier,
 * which closeTrail shows or hides. buildVillage has to run first, since wall is unassigned until
 * then.
 */
import { BoxGeometry, Mesh, MeshBasicMaterial } from 'three';
import { scene } from '../../core/graphics';
import { sign } from './signs';
import { buildStall } from './stalls';

/** The barrier that closes the trail at night. */
let wall: Mesh;

const STALLS = [
  [-23, '#E0503C', '#FFFFFF', '🏃 Лавка тренера'],
  [-34, '#3FA66B', '#FFF3C4', '🧑‍🌾 Приют питомцев'],
  [24, '#8A5CD1', '#FFE9A8', '🛒 Лавка торговца'],
] as const;

export function buildVillage(): void {
  wall = new Mesh(
    new BoxGeometry(24, 7, 0.4),
    new MeshBasicMaterial({ color: '#6F8CFF', transparent: true, opacity: 0.35, depthWrite: false }),
  );
  // The centre at half of 7 puts the lower edge on the ground.
  wall.position.set(0, 3.5, 22.8);
  wall.visible = false;
  scene.add(
    wall,
    sign('🛡️ Безопасная зона — тут стражи не достанут', '#FFFFFF', [0, 6, 21], 14),
    ...STALLS.map(([x, a, b, title]) => buildStall(x, 21.5, a, b, title)),
  );
}

export function closeTrail(isClosed: boolean): void {
  wall.visible = isClosed;
}
