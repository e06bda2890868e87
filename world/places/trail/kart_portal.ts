/*
 * Puts up a turning ring with a bright disc between two posts, and carries the hero off to the
 * race when he steps in while the event is open. The building step has to come before the first
 * update, since both work on the same two meshes held at module level. In each frame the update
 * asks for the state of the event, animates the meshes, renews the sign if the hero is close
 * enough to read it, and counts down the rest before another departure.
 */
import {
  CircleGeometry,
  DoubleSide,
  Mesh,
  MeshBasicMaterial,
  MeshLambertMaterial,
  TorusGeometry,
} from 'three';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { postToParent } from '../../core/parent';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { travel } from '../../core/travel';
import { litBoxes } from '../../drawing/box_model';
import { saveFarm } from '../../farm/farm';
import { upsertLabel } from '../../farm/labels';
import { returnEgg } from './carrying';
import { kartEventNumber, kartPortalState } from './kart_event';

const KART_PORTAL_POS = [15, 20] as const;

const HEIGHT = 2.3;
/** From farther away nobody reads the seconds. */
const SIGN_REACH = 60;
/** Seconds until it can send the child again. */
const REST = 8;
let cool = 0;

let ring: Mesh<TorusGeometry, MeshLambertMaterial>;
let disc: Mesh<CircleGeometry, MeshBasicMaterial>;

export function buildKartPortal(): void {
  const [x, z] = KART_PORTAL_POS;
  ring = new Mesh(
    new TorusGeometry(1.5, 0.18, 12, 48),
    new MeshLambertMaterial({ color: '#FF6A3C', emissive: '#FF6A3C' }),
  );
  // The disc is see-through and writes no depth, so it doesn't cut out transparent things that are
  // drawn behind it later.
  disc = new Mesh(
    new CircleGeometry(1.35, 40),
    new MeshBasicMaterial({ color: '#FFE45C', transparent: true, side: DoubleSide, depthWrite: false }),
  );
  for (const part of [ring, disc]) part.position.set(x, HEIGHT, z);
  const posts = [-1.5, 1.5].map(
    side => ({ size: [0.3, 0.9, 0.3], at: [x + side, 0.95, z], color: '#3A3F4B' }) as const,
  );
  scene.add(ring, disc, litBoxes(posts));
}

export function updateKartPortal(dt: number, time: number): void {
  const [x, z] = KART_PORTAL_POS;
  const { isOpen, left } = kartPortalState();
  ring.rotation.z += (isOpen ? 1.2 : 0.2) * dt;
  // While the race is open the glow swings between 0.6 and 1.2; otherwise it stays at a dull 0.25.
  ring.material.emissiveIntensity = isOpen ? 0.9 + 0.3 * Math.sin(5 * time) : 0.25;
  disc.visible = isOpen;
  disc.material.opacity = 0.45 + 0.2 * Math.sin(4 * time);
  if (isNearOnMap(x, z, SIGN_REACH)) {
    const [text, color] = isOpen
      ? [`🏁 ГОНКА НА КАРТИНГАХ — заходи! ещё ${left}`, '#FFE45C']
      : [`🏁 Гонка на картингах через ${left}`, '#FFFFFF'];
    upsertLabel('racep', text, color, [x, 5.2, z], 1.3);
  }
  // This runs on below zero, and just the sign matters. After a departure it starts again at 8, so
  // a hero who still stands in the ring isn't sent off once more in the next frame.
  cool -= dt;
  // The distance on the map leaves out height, so the limit on y keeps a hero who flies over the
  // ring from being taken.
  if (isOpen && cool <= 0 && isNearOnMap(x, z, 1.7) && P.pos.y < 4) enter();
}

function enter(): void {
  cool = REST;
  returnEgg();
  saveFarm();
  sfx('portal');
  const prize = 'Победитель получает +1 к скорости ⚡ и 1 000 000 баксов';
  showMsg(`🏁 Переносимся на гонку! ${prize}`, 4);
  postToParent({ t: 'raceEv', ev: kartEventNumber() });
  travel({ zone: 'race', say: `🏁 ${prize}` });
}
