import {
  type BufferGeometry,
  DataTexture,
  FloatType,
  InstancedBufferGeometry,
  type Material,
  Matrix4,
  Object3D,
  RGBAFormat,
  ShaderChunk,
  Skeleton,
  SkinnedMesh,
  Sphere,
} from 'three';
import { scene } from '../../core/graphics';
import { hasModel, shownTop } from './creature';
import { PET3D } from './pet3d';

/** Four pixels of a texture. */
const MATRIX = 16;
const pose = new Matrix4();

/** Bones of many creatures, a row of the texture for each. */
class HerdBones extends Skeleton {
  /** The renderer has nothing to work out. */
  override update(): void {}

  take(members: readonly SkinnedMesh[]): void {
    const texture = this.roomFor(members.length, members[0]!.skeleton.bones.length);
    const matrices = texture.image.data as Float32Array;
    let at = 0;
    for (const { skeleton } of members) {
      const { bones, boneInverses } = skeleton;
      for (let i = 0; i < bones.length; i++) {
        pose.multiplyMatrices(bones[i]!.matrixWorld, boneInverses[i]!).toArray(matrices, at);
        at += MATRIX;
      }
    }
    texture.needsUpdate = true;
  }

  private roomFor(creatures: number, bones: number): DataTexture {
    const known = this.boneTexture;
    if (known && known.image.height >= creatures) return known;
    known?.dispose();
    const rows = 2 ** Math.ceil(Math.log2(creatures));
    const matrices = new Float32Array(rows * bones * MATRIX);
    this.boneTexture = new DataTexture(matrices, bones * 4, rows, RGBAFormat, FloatType);
    return this.boneTexture;
  }
}

/** Creatures that look alike. Drawn one by one, each would cost a draw, and another for its shadow. */
class Herd {
  readonly members: SkinnedMesh[] = [];
  private readonly bones = new HerdBones();
  private readonly together: SkinnedMesh<InstancedBufferGeometry>;

  constructor({ geometry, material }: SkinnedMesh) {
    const shape = new InstancedBufferGeometry().setIndex(geometry.index);
    for (const [name, attribute] of Object.entries(geometry.attributes)) shape.setAttribute(name, attribute);
    this.together = new SkinnedMesh(shape, material);
    this.together.bind(this.bones, new Matrix4());
    this.together.frustumCulled = false;
    this.together.castShadow = true;
    // Else the renderer looks for one.
    this.together.boundingSphere = new Sphere();
    scene.add(this.together);
  }

  gather(): void {
    const { members, together, bones } = this;
    together.visible = members.length > 0;
    if (members.length === 0) return;
    together.geometry.instanceCount = members.length;
    bones.take(members);
    for (const member of members) member.visible = false;
  }

  scatter(): void {
    for (const member of this.members) member.visible = true;
    this.members.length = 0;
  }
}

const herds = new Map<BufferGeometry, Map<Material, Herd>>();

function herdOf(skin: SkinnedMesh): Herd {
  const alike = herds.get(skin.geometry) ?? new Map<Material, Herd>();
  herds.set(skin.geometry, alike);
  const material = skin.material as Material;
  const herd = alike.get(material) ?? new Herd(skin);
  alike.set(material, herd);
  return herd;
}

/** Only for the time of a picture: whoever takes a creature elsewhere finds it whole. */
export function drawInHerds(): void {
  ShaderChunk.skinning_pars_vertex = ShaderChunk.skinning_pars_vertex.replace(
    'j / size',
    'j / size + gl_InstanceID',
  );
  scene.onBeforeRender = gatherHerds;
  scene.onAfterRender = scatterHerds;
}

function gatherHerds(): void {
  // The last picture may have failed half-way.
  scatterHerds();
  for (const pet of PET3D.live) {
    if (!hasModel(pet) || shownTop(pet) !== scene) continue;
    for (const skin of pet.userData.model.skins) if (isPlain(skin)) herdOf(skin).members.push(skin);
  }
  for (const alike of herds.values()) for (const herd of alike.values()) herd.gather();
}

function scatterHerds(): void {
  for (const alike of herds.values()) for (const herd of alike.values()) herd.scatter();
}

/** One that is seen through, for example, is drawn in its own way. */
const isPlain = (skin: SkinnedMesh) =>
  skin.visible && skin.onBeforeRender === Object3D.prototype.onBeforeRender;
