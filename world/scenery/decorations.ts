/*
 * Builds the scene objects for the entries of W.decor, which pick sorts by their t. Flowers,
 * snowmen and rings go through repeat, which makes one instanced mesh for each part and moves it
 * to every place, so the parts carry their offsets in their geometry. Signs and planets get
 * objects of their own. The block materials have to exist before, because the snowmen take theirs
 * from BLOCK_MATS.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  Color,
  ConeGeometry,
  InstancedMesh,
  type Material,
  Matrix4,
  Mesh,
  MeshBasicMaterial,
  MeshDepthMaterial,
  SphereGeometry,
  TorusGeometry,
} from 'three';
import { seededRandom } from '../../common/random';
import { scene } from '../core/graphics';
import { type Decoration, type Point, W } from '../core/world_record';
import { boxesGeometry } from '../drawing/box_model';
import { makeLabelSprite } from '../drawing/labels';
import { makeMaterial } from '../drawing/materials';
import { paintTexture } from '../drawing/painted_texture';
import { BLOCK_MATS } from '../voxel/block_materials';

type Kind<T extends Decoration['t']> = Extract<Decoration, { t: T }>;

/** The small scenery of the zone. What is met often is one shape drawn at many places. */
export function makeDecorations(): void {
  plantFlowers(pick('flower'));
  placeSnowmen(pick('snowman'));
  hangRings(pick('ring'));
  for (const sign of pick('sign')) {
    const label = makeLabelSprite(sign.text, '#FFE9A8');
    label.position.copy(sign);
    scene.add(label);
  }
  hangPlanets(pick('planet'));
}

function hangPlanets(planets: Kind<'planet'>[]): void {
  if (planets.length === 0) return;
  const map = paintTexture(256, 128, paintPlanet);
  for (const { r, c, ...place } of planets) {
    // The map is used for the glow too; an even glow would wash out the belts on the dark side.
    const glow = { emissive: c, emissiveIntensity: 0.25, emissiveMap: map };
    const planet = new Mesh(new SphereGeometry(r, 32, 24), makeMaterial(c, { map, ...glow, fog: false }));
    planet.position.copy(place);
    planet.rotation.z = 0.35;
    scene.add(planet);
  }
}

/** Belts of cloud and a few craters in greys, for planets of any colour. */
function paintPlanet(g: CanvasRenderingContext2D): void {
  // The fixed seed gives the same picture every time, as long as the draws keep their order.
  const draw = seededRandom(12);
  g.fillStyle = '#FFFFFF';
  g.fillRect(0, 0, 256, 128);
  for (let y = 0; y < 128; y += 4 + draw() * 8) {
    g.fillStyle = `rgba(20,10,50,${0.3 * draw()})`;
    g.fillRect(0, y, 256, 3 + draw() * 9);
  }
  for (let i = 0; i < 14; i++) {
    g.fillStyle = 'rgba(20,10,50,.22)';
    g.beginPath();
    // Centres lie from 16 to 240 across and radii stay below 13, so no crater is cut at the seam
    // where the left and right edges meet.
    g.ellipse(16 + draw() * 224, 24 + draw() * 80, 4 + draw() * 9, 3 + draw() * 5, 0, 0, 2 * Math.PI);
    g.fill();
  }
}

function pick<T extends Decoration['t']>(kind: T): Kind<T>[] {
  return W.decor.filter((one): one is Kind<T> => one.t === kind);
}

function plantFlowers(flowers: Kind<'flower'>[]): void {
  const stemAndHeart = boxesGeometry([
    { size: [0.22, 0.5, 0.22], at: [0, -0.25, 0], color: '#2E8B3E' },
    { size: [0.16, 0.04, 0.16], at: [0, 0.16, 0], color: '#FFE9A8' },
  ]);
  const blossom = new BoxGeometry(0.42, 0.18, 0.42).translate(0, 0.05, 0);
  repeat(stemAndHeart, makeMaterial('#FFFFFF', { vertexColors: true }), flowers);
  const blossoms = repeat(blossom, makeMaterial('#FFFFFF'), flowers);
  flowers.forEach((flower, i) => {
    // The material is white, so this colour shows unchanged. Without flowers there is no mesh, but
    // then the loop does not run either.
    blossoms?.setColorAt(i, new Color(flower.c));
  });
}

function placeSnowmen(snowmen: Kind<'snowman'>[]): void {
  const eyes = boxesGeometry([
    { size: [0.12, 0.12, 0.05], at: [-0.18, 1.1, 0.42] },
    { size: [0.12, 0.12, 0.05], at: [0.18, 1.1, 0.42] },
  ]);
  // The cone is tipped to point along +z and reaches from 0.4, the front of the head box, to 0.8.
  const nose = new ConeGeometry(0.1, 0.4, 6).rotateX(Math.PI / 2).translate(0, 0.98, 0.6);
  repeat(new BoxGeometry(0.8, 0.8, 0.8).translate(0, 1, 0), BLOCK_MATS.get('snow') as Material, snowmen);
  repeat(eyes, new MeshBasicMaterial({ color: '#26324A' }), snowmen);
  repeat(nose, makeMaterial('#FF8A1F'), snowmen);
  repeat(new BoxGeometry(0.6, 0.4, 0.6).translate(0, 1.6, 0), makeMaterial('#26324A'), snowmen);
}

function hangRings(rings: Kind<'ring'>[]): void {
  repeat(new TorusGeometry(0.5, 0.07, 10, 32), makeMaterial('#FFC93C'), rings);
  // The cord runs from 0.5 to 4.5 above the middle, so it starts at the top of the ring.
  repeat(new BoxGeometry(0.04, 4, 0.04).translate(0, 2.5, 0), makeMaterial('#8B5A2B'), rings);
}

function repeat(
  shape: BufferGeometry,
  material: Material,
  places: readonly Point[],
): InstancedMesh | undefined {
  if (places.length === 0) return undefined;
  const mesh = new InstancedMesh(shape, material, places.length);
  const matrix = new Matrix4();
  places.forEach(({ x, y, z }, i) => {
    // One matrix serves all places, since setMatrixAt copies its numbers into the mesh.
    mesh.setMatrixAt(i, matrix.makeTranslation(x, y, z));
  });
  mesh.castShadow = true;
  // Its own: a material that serves single shapes too is set up anew at every change between them.
  mesh.customDepthMaterial = new MeshDepthMaterial();
  mesh.receiveShadow = true;
  scene.add(mesh);
  return mesh;
}
