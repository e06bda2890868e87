import { CanvasTexture, type MeshToonMaterial, SRGBColorSpace } from 'three';
import type { FullLook } from './avatar_parts';
import { drawFace, type FacePaint, type FaceState } from './face_drawing';
import { ownToonMaterial } from './toon';

const CALM: FaceState = { blink: 0, mouth: 'smile' };

/** Hair that is worn with lashes. */
const LASHES: readonly string[] = ['bun', 'pigtails', 'pony', 'long', 'bob'];
const PALE_HAIR = '#E8E8F0';
const PALE_HAIR_BROWS = '#9A8AB0';

/** Passing faces (blinks, open mouths) kept; the calm face of each Look always stays. */
const KEPT_FACES = 48;
const faces = new Map<string, MeshToonMaterial>();
const passing: string[] = [];

/** Milliseconds from one passing face that is drawn to the next. */
const BETWEEN = 40;
let drawnAt = Number.NEGATIVE_INFINITY;

/**
 * A passing face of a Look. Drawing one takes half a frame, and a crowd may begin to run as one: null while another has
 * just been drawn.
 */
export function passingFace(look: FullLook, state: FaceState): MeshToonMaterial | null {
  const known = faces.get(faceKey(look, state));
  if (known) return known;
  const now = performance.now();
  if (now - drawnAt < BETWEEN) return null;
  drawnAt = now;
  return faceMaterial(look, state);
}

function paintOf({ eyes, skin, hair, hairC }: FullLook): FacePaint {
  return { eyes, skin, lashes: LASHES.includes(hair), brows: hairC === PALE_HAIR ? PALE_HAIR_BROWS : hairC };
}

const faceKey = (look: FullLook, { blink, mouth }: FaceState) =>
  [...Object.values(paintOf(look)), blink, mouth].join('|');

/** The painted face of a Look, drawn at its first use and shared by all heroes who wear the same. */
export function faceMaterial(look: FullLook, state = CALM): MeshToonMaterial {
  const key = faceKey(look, state);
  const known = faces.get(key);
  if (known) return known;

  const canvas = drawFace(paintOf(look), state);
  const map = new CanvasTexture(canvas);
  map.colorSpace = SRGBColorSpace;
  map.anisotropy = 4;
  const material = ownToonMaterial({
    map,
    transparent: true,
    depthWrite: false,
    polygonOffset: true,
    polygonOffsetFactor: -2,
    polygonOffsetUnits: -2,
  });
  material.userData['shared'] = true;
  faces.set(key, material);
  if (state.blink !== CALM.blink || state.mouth !== CALM.mouth) passing.push(key);
  if (passing.length > KEPT_FACES) {
    const oldest = passing.shift()!;
    // A hero may still wear it: then the picture is simply uploaded once more.
    faces.get(oldest)?.map?.dispose();
    faces.delete(oldest);
  }
  return material;
}

const OPEN_MOUTH_CLIPS: readonly (string | null)[] = ['dance', 'run', 'sprint'];
const ROUND_MOUTH_CLIPS: readonly (string | null)[] = ['punch', 'roll', 'jump', 'jumpStart', 'land'];
const BLINK_TIME = 0.21;
const TALK_TIME = 1.4;

/** How closed the eyes are at a moment of a blink, in seconds. */
function lidsAt(phase: number): FaceState['blink'] {
  if (phase < 0.06) return 0.5;
  if (phase < 0.15) return 1;
  return phase < BLINK_TIME ? 0.5 : 0;
}

/**
 * The living face of one hero: blinks, talks now and then, and goes with its clip. Call it every frame. `show` returns
 * false when it must be asked again.
 */
export function faceTimer(
  clip: () => string | null,
  show: (state: FaceState) => boolean,
  random = Math.random,
) {
  let shown = CALM;
  let nextBlink = 0.6 + 3.5 * random();
  let blinking: number | null = null;
  let nextTalk = 4 + 6 * random();
  let talking = 0;
  return (_time: number, dt: number) => {
    let blink: FaceState['blink'] = 0;
    nextBlink -= dt;
    if (blinking === null && nextBlink <= 0) blinking = 0;
    if (blinking !== null) {
      blinking += dt;
      blink = lidsAt(blinking);
      if (blinking >= BLINK_TIME) {
        blinking = null;
        const again = random() < 0.15;
        nextBlink = again ? 0.28 : 2 + 4 * random();
      }
    }
    nextTalk -= dt;
    if (nextTalk <= 0) {
      talking = TALK_TIME;
      nextTalk = 7 + 9 * random();
    }
    if (talking > 0) talking -= dt;

    const current = clip();
    let mouth: FaceState['mouth'] = 'smile';
    if (talking > 0 || OPEN_MOUTH_CLIPS.includes(current)) mouth = 'open';
    else if (ROUND_MOUTH_CLIPS.includes(current)) mouth = 'o';
    if (blink === shown.blink && mouth === shown.mouth) return;
    const next = { blink, mouth };
    if (show(next)) shown = next;
  };
}
