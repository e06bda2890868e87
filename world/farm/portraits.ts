import {
  Box3,
  DirectionalLight,
  HemisphereLight,
  LinearToneMapping,
  Mesh,
  PerspectiveCamera,
  Scene,
  Sprite,
  Vector3,
  WebGLRenderer,
} from 'three';
import { buildPet } from '../characters/creatures/build_pet';
import { type Creature, hasModel } from '../characters/creatures/creature';
import { PET3D } from '../characters/creatures/pet3d';
import { ownFrame } from '../characters/creatures/turns';
import { GFX } from '../core/graphics';
import { pagePart } from '../core/hud';
import { EXCLUSIVE_PETS, type PetKind } from './pets';

/** Pixels of a portrait, and around the pet in it. */
const SIZE = 176;
const MARGIN = 8;
/** Fainter pixels don't count as the pet. */
const SEEN = 24;
/** How often to see (milliseconds) whether a model has come, and when to give it up. */
const LOOK_EVERY = 400;
const LOOKS = 150;
/** Lights in a scene give a lit surface this share of its colour. */
const EXPOSURE = Math.PI;

const PAW = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><text x="50" y="70" font-size="56" text-anchor="middle">🐾</text></svg>',
)}`;

/** They are built whole; the others get their models later. */
const GIANTS: readonly PetKind[] = EXCLUSIVE_PETS;

const portraitCache = new Map<PetKind, string>();

/** The picture of a kind. Until it has been taken there is a paw, which it then replaces in the open menu. */
export function petPortrait(kind: PetKind): string {
  const known = portraitCache.get(kind);
  if (known) return known;
  portraitCache.set(kind, PAW);
  void takePortrait(kind).catch(error => console.warn('портрет', kind, error));
  return PAW;
}

/** Once of boxes, and once more when the model has taken their place. */
async function takePortrait(kind: PetKind): Promise<void> {
  const pet = buildPet(kind, true);
  pet.rotation.y = -0.55;
  const stage = new Scene().add(pet, new HemisphereLight('#FFFFFF', '#9AA3C0', 1.15));
  const light = new DirectionalLight('#FFFFFF', 1.1);
  light.position.set(3, 5, 4);
  stage.add(light);
  showPortrait(kind, await photograph(stage, pet));
  if (GFX === 0 || GIANTS.includes(kind) || hasModel(pet)) return;
  for (let look = 0; look < LOOKS && !hasModel(pet); look++)
    await new Promise(resolve => setTimeout(resolve, LOOK_EVERY));
  if (hasModel(pet)) showPortrait(kind, await photograph(stage, pet));
}

function showPortrait(kind: PetKind, picture: string): void {
  portraitCache.set(kind, picture);
  for (const image of pagePart('campmenu').querySelectorAll<HTMLImageElement>(`img[data-pet="${kind}"]`))
    image.src = picture;
}

let portraitRenderer: WebGLRenderer | null = null;

/** A second one costs memory and time: only whoever opens a menu of the farm gets it. */
function openRenderer(): WebGLRenderer {
  const renderer = new WebGLRenderer({ antialias: true, alpha: true });
  renderer.setPixelRatio(1);
  renderer.setSize(2 * SIZE, 2 * SIZE);
  renderer.setClearColor(0, 0);
  renderer.toneMapping = LinearToneMapping;
  renderer.toneMappingExposure = EXPOSURE;
  return renderer;
}

const camera = new PerspectiveCamera(28, 1, 0.1, 100);

async function photograph(stage: Scene, pet: Creature): Promise<string> {
  portraitRenderer ??= openRenderer();
  await portraitRenderer.compileAsync(stage, camera);
  await ownFrame();
  // Only now: meanwhile its model may have come, and others have used the camera.
  aimAt(pet);
  portraitRenderer.render(stage, camera);
  return crop(portraitRenderer.domElement);
}

function aimAt(pet: Creature): void {
  // Else the world would go on moving it.
  PET3D.live.delete(pet);
  pet.userData.model?.mixer.update(0.3);
  // A halo would make the pet in it small.
  pet.traverse(part => {
    if (part instanceof Sprite) part.visible = false;
  });
  pet.position.set(0, 0, 0);
  pet.updateMatrixWorld(true);
  const box = new Box3();
  pet.traverseVisible(part => {
    if (part instanceof Mesh) box.expandByObject(part);
  });
  const size = box.getSize(new Vector3());
  const most = Math.max(0.2, size.x, size.y, size.z);
  pet.position.copy(box.getCenter(new Vector3()).negate());
  const distance = (most / (2 * Math.tan((14 * Math.PI) / 180))) * 1.18;
  camera.position.set(0, 0.12 * most, distance + 0.5 * most);
  camera.lookAt(0, 0, 0);
}

function openCanvas(): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIZE;
  return canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
}

/** What is drawn fills the picture. */
function crop(drawing: HTMLCanvasElement): string {
  const rough = openCanvas();
  rough.drawImage(drawing, 0, 0, SIZE, SIZE);
  const { data } = rough.getImageData(0, 0, SIZE, SIZE);
  let [left, top, right, bottom] = [SIZE, SIZE, 0, 0];
  for (let i = 0; i < SIZE * SIZE; i++) {
    if (data[4 * i + 3]! <= SEEN) continue;
    const x = i % SIZE;
    const y = Math.floor(i / SIZE);
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, y);
    bottom = Math.max(bottom, y);
  }
  const width = right - left + 1;
  const height = bottom - top + 1;
  if (width <= 1 || height <= 1) return rough.canvas.toDataURL();
  const fine = openCanvas();
  const scale = (SIZE - 2 * MARGIN) / Math.max(width, height);
  const [w, h] = [width * scale, height * scale];
  // From the big drawing, so that small pets are sharp too.
  fine.drawImage(drawing, 2 * left, 2 * top, 2 * width, 2 * height, (SIZE - w) / 2, (SIZE - h) / 2, w, h);
  return fine.canvas.toDataURL();
}
