import { Euler, Quaternion } from 'three';
import { lit, PALETTE_COLUMNS, PALETTE_SIZE, palettePng } from './colors';
import type { Corner, Facet } from './facets';
import { minus, plus, times } from './geometry';
import { BLINK, type Bone, type ClipName, type Move, type Shift } from './motion';

/** What stands in a model's file, as far as we write it. */
export interface GltfDocument {
  asset: { version: string; generator: string };
  extensionsUsed: string[];
  extensionsRequired: string[];
  scene: number;
  scenes: { nodes: number[] }[];
  nodes: { name: string; translation?: number[]; children?: number[]; mesh?: number; skin?: number }[];
  skins: { joints: number[]; skeleton: number; inverseBindMatrices: number }[];
  meshes: {
    name: string;
    primitives: { attributes: Record<string, number>; indices: number; material: number }[];
  }[];
  materials: {
    name: string;
    pbrMetallicRoughness: {
      baseColorFactor?: number[];
      baseColorTexture?: { index: number };
      metallicFactor: number;
    };
    emissiveFactor?: number[];
    emissiveTexture?: { index: number };
    /** Only looks that play one of these roles show what it covers. */
    extras?: { roles: readonly string[] };
  }[];
  animations: {
    name: string;
    samplers: { input: number; output: number }[];
    channels: { sampler: number; target: { node: number; path: string } }[];
  }[];
  accessors: {
    bufferView: number;
    byteOffset?: number;
    componentType: number;
    normalized?: true;
    count: number;
    type: string;
    min?: number[];
    max?: number[];
  }[];
  bufferViews: { buffer: 0; byteOffset: number; byteLength: number; byteStride?: number }[];
  buffers: { uri: string; byteLength: number }[];
  textures?: { source: number; sampler: number }[];
  images?: { uri: string }[];
  samplers?: { magFilter: number; minFilter: number; wrapS: number; wrapT: number }[];
}

export interface ModelData {
  facets: readonly Facet[];
  bones: readonly Bone[];
  moves: Record<ClipName, Move>;
  /** Colours that the world can change by the name of their material; the others share one. */
  materials: Readonly<Record<string, string>>;
  /** Colours of the picture that stay the same when the world turns the others. */
  steady: readonly string[];
  /** Colours in a picture, which the world can turn as a whole, rather than in the corners. */
  textured: boolean;
  /** The file's units to one of the artist's. */
  scale: number;
}

const BYTE = 5120;
const UBYTE = 5121;
const SHORT = 5122;
const USHORT = 5123;
const FLOAT = 5126;
/** Place, normal, joints, weights and colour or texture place. */
const STRIDE = 24;
/** Small enough that a model written twice is the same to the last bit. */
const rounded = (value: number) => Number(value.toFixed(4)) + 0;

const STEADY = 'Steady';
/** It mostly shines, by which the world knows that its colours stay; light and shade only breathe on it. */
const STEADY_PAINT = {
  baseColorFactor: [0.16, 0.16, 0.16, 1],
  emissiveFactor: [0.68, 0.68, 0.68],
};

export function writeGltf({
  facets,
  bones,
  moves,
  materials,
  steady,
  textured,
  scale,
}: ModelData): GltfDocument {
  const main = textured ? 'Body' : 'Coat';
  const materialOf = (color: string) => (steady.includes(color) ? STEADY : (materials[color] ?? main));
  const coats = [
    ...new Map(
      facets.map(({ color, roles }) => {
        const name = materialOf(color);
        return [`${roles} ${name}`, { name, roles }];
      }),
    ).values(),
  ].sort((a, b) => Number(b.name === main && !b.roles) - Number(a.name === main && !a.roles));
  const colors = [...new Set(facets.map(({ color }) => color))];
  if (textured && colors.length > PALETTE_COLUMNS) throw new Error(`More than ${PALETTE_COLUMNS} colours`);

  // The creature lies in a cube from -1 to 1, so that places fit into short whole numbers.
  const places = facets.flatMap(({ corners }) => corners.map(({ at }) => at));
  const low = [0, 1, 2].map(a =>
    places.reduce((least, p) => Math.min(least, p[a]!), Number.POSITIVE_INFINITY),
  );
  const high = [0, 1, 2].map(a =>
    places.reduce((most, p) => Math.max(most, p[a]!), Number.NEGATIVE_INFINITY),
  );
  const middle = low.map((l, a) => (l + high[a]!) / 2);
  const half = Math.max(...high.map((h, a) => h - low[a]!)) / 2;

  const data = new Data();
  const joints = new Map(bones.map(({ name }, i) => [name, i]));
  const vertices: Buffer[] = [];
  const known = new Map<string, number>();
  const vertex = (corner: Corner, color: string): number => {
    const bytes = Buffer.alloc(STRIDE);
    for (const [a, value] of corner.at.entries())
      bytes.writeInt16LE(Math.round(((value - middle[a]!) / half) * 32767), a * 2);
    for (const [a, value] of corner.normal.entries()) bytes.writeInt8(Math.round(value * 127), 8 + a);
    const shares = corner.bones.map(([, share]) => Math.round(share * 255));
    shares[0]! += 255 - shares.reduce((sum, share) => sum + share, 0);
    corner.bones.forEach(([bone], i) => {
      const joint = joints.get(bone);
      if (joint === undefined) throw new Error(`No bone ${bone}`);
      if (shares[i]) bytes.writeUInt8(joint, 12 + i);
      bytes.writeUInt8(shares[i]!, 16 + i);
    });
    if (textured) {
      const column = (colors.indexOf(color) + 0.5) / PALETTE_COLUMNS;
      const row = (1 - Math.max(0, Math.min(1, corner.light))) * (1 - 1 / PALETTE_SIZE) + 0.5 / PALETTE_SIZE;
      bytes.set(
        [column, row].map(value => Math.round(value * 255)),
        20,
      );
    } else {
      // A material with a name of its own has its colour there, and only light and shade in the corners.
      const shown = lit(materialOf(color) === main ? color : '#FFFFFF', corner.light);
      bytes.set([...shown.map(value => Math.round(value * 255)), 255], 20);
    }
    const key = bytes.toString('latin1');
    let index = known.get(key);
    if (index === undefined) {
      index = vertices.length;
      known.set(key, index);
      vertices.push(bytes);
    }
    return index;
  };
  const indices = coats.map(coat =>
    facets
      .filter(({ color, roles }) => `${roles}` === `${coat.roles}` && materialOf(color) === coat.name)
      .map(({ corners, color }) => corners.map(corner => vertex(corner, color)))
      // Corners that fall together when rounded leave nothing to draw.
      .filter(([a, b, c]) => a !== b && b !== c && c !== a)
      .flat(),
  );

  const view = data.view(Buffer.concat(vertices), STRIDE);
  const attribute = (byteOffset: number, componentType: number, type: string, more = {}) =>
    data.accessor({ bufferView: view, byteOffset, componentType, count: vertices.length, type, ...more });
  const shorts = (edge: number[]) => edge.map((v, a) => Math.round(((v - middle[a]!) / half) * 32767));
  const attributes: Record<string, number> = {
    POSITION: attribute(0, SHORT, 'VEC3', { normalized: true, min: shorts(low), max: shorts(high) }),
    NORMAL: attribute(8, BYTE, 'VEC3', { normalized: true }),
    JOINTS_0: attribute(12, UBYTE, 'VEC4'),
    WEIGHTS_0: attribute(16, UBYTE, 'VEC4', { normalized: true }),
    [textured ? 'TEXCOORD_0' : 'COLOR_0']: attribute(20, UBYTE, textured ? 'VEC2' : 'VEC4', {
      normalized: true,
    }),
  };
  const primitives = indices.map((list, material) => ({
    attributes,
    indices: data.accessor({
      bufferView: data.view(Buffer.from(Uint16Array.from(list).buffer)),
      componentType: USHORT,
      count: list.length,
      type: 'SCALAR',
    }),
    material,
  }));

  // Bones do not turn at rest, so a bone's matrix only brings the cube to its size and place.
  const matrices = bones.flatMap(({ at }) => {
    const [x, y, z] = middle.map((m, a) => (m - at[a]!) * scale);
    const size = half * scale;
    return [size, 0, 0, 0, 0, size, 0, 0, 0, 0, size, 0, x!, y!, z!, 1];
  });
  const inverseBindMatrices = data.floats(matrices, 'MAT4', 16);

  // The armature and the mesh come first.
  const node = (bone: number) => bone + 2;
  const armature: GltfDocument['nodes'] = [
    { name: 'Armature', children: [node(0), 1] },
    { name: 'Skin', mesh: 0, skin: 0 },
    ...bones.map(({ name, at, parent }) => {
      const children = bones.flatMap((bone, i) => (bone.parent === name ? node(i) : []));
      const from = parent ? bones[joints.get(parent)!]!.at : ([0, 0, 0] as const);
      return {
        name,
        translation: times(minus(at, from), scale).map(rounded),
        ...(children.length && { children }),
      };
    }),
  ];

  return {
    asset: { version: '2.0', generator: 'tools/make_creatures.ts' },
    extensionsUsed: ['KHR_mesh_quantization'],
    extensionsRequired: ['KHR_mesh_quantization'],
    scene: 0,
    scenes: [{ nodes: [0] }],
    nodes: armature,
    skins: [{ joints: bones.map((_, i) => node(i)), skeleton: node(0), inverseBindMatrices }],
    meshes: [{ name: 'Skin', primitives }],
    materials: coats.map(({ name, roles }) => ({
      name,
      ...(roles && { extras: { roles } }),
      pbrMetallicRoughness: {
        ...(textured && { baseColorTexture: { index: 0 } }),
        ...(name === STEADY
          ? { baseColorFactor: STEADY_PAINT.baseColorFactor }
          : name !== main && {
              baseColorFactor: [
                ...lit(Object.keys(materials).find(color => materials[color] === name)!, 1).map(rounded),
                1,
              ],
            }),
        metallicFactor: 0,
      },
      ...(name === STEADY && {
        emissiveFactor: STEADY_PAINT.emissiveFactor,
        emissiveTexture: { index: 0 },
      }),
    })),
    animations: Object.entries(moves).map(([name, move]) => ({
      name,
      ...writeClip(move, bones, scale, data, node),
    })),
    accessors: data.accessors,
    bufferViews: data.views,
    buffers: [data.buffer()],
    ...(textured && {
      textures: [{ source: 0, sampler: 0 }],
      images: [{ uri: `data:image/png;base64,${palettePng(colors).toString('base64')}` }],
      // Smooth, without smaller copies, in which the columns would run together.
      samplers: [{ magFilter: 9729, minFilter: 9729, wrapS: 33071, wrapT: 33071 }],
    }),
  };
}

/** Choices of moments to write down, the shortest first: those of a blink, then every sixth, fourth … twelfth. */
const KEY_SETS = [
  [0, ...BLINK, 1],
  ...[12, 6, 4, 3, 2, 1].map(step => Array.from({ length: 12 / step + 1 }, (_, k) => (k * step) / 12)),
].sort((a, b) => a.length - b.length);
const ALL_KEYS = [...new Set(KEY_SETS.flat())].sort((a, b) => a - b);

/** Whether straight ways between the keys miss no value by more than the tolerance. */
function tells(keys: number[], values: number[][], tolerance: number): boolean {
  return ALL_KEYS.every((phase, i) => {
    const next = Math.max(
      1,
      keys.findIndex(key => key >= phase),
    );
    const [from, to] = [keys[next - 1]!, keys[next]!];
    const share = (phase - from) / (to - from);
    const [a, b] = [values[ALL_KEYS.indexOf(from)]!, values[ALL_KEYS.indexOf(to)]!];
    return values[i]!.every((value, k) => Math.abs(a[k]! + (b[k]! - a[k]!) * share - value) <= tolerance);
  });
}

/** Writes only what moves, with as few keys as will do. Feet are the most exact: they must not slide. */
function writeClip(
  move: Move,
  bones: readonly Bone[],
  scale: number,
  data: Data,
  node: (bone: number) => number,
) {
  const poses = ALL_KEYS.map(phase => move.at(phase));
  for (const name of poses.flatMap(pose => Object.keys(pose)))
    if (!bones.some(bone => bone.name === name)) throw new Error(`A movement needs the bone ${name}`);
  const inputs = new Map<number[], number>();
  const input = (keys: number[]): number => {
    if (!inputs.has(keys))
      inputs.set(
        keys,
        data.floats(
          keys.map(phase => rounded(phase * move.seconds)),
          'SCALAR',
          1,
          true,
        ),
      );
    return inputs.get(keys)!;
  };
  const samplers: { input: number; output: number }[] = [];
  const channels: GltfDocument['animations'][number]['channels'] = [];
  bones.forEach(({ name, at, parent }, i) => {
    const from = bones.find(bone => bone.name === parent)?.at ?? ([0, 0, 0] as const);
    const add = (path: string, rest: readonly number[], values: number[][]) => {
      if (values.every(value => value.every((v, k) => Math.abs(v - rest[k]!) < 1e-3))) return;
      const tolerance = path === 'translation' ? (name.includes('Foot') ? 0.002 : 0.012) * scale : 0.03;
      const keys = KEY_SETS.find(keys => tells(keys, values, tolerance)) ?? KEY_SETS.at(-1)!;
      const kept = keys.flatMap(key => values[ALL_KEYS.indexOf(key)]!);
      channels.push({ sampler: samplers.length, target: { node: node(i), path } });
      samplers.push({
        input: input(keys),
        output: path === 'rotation' ? data.turns(kept) : data.floats(kept, 'VEC3', 3),
      });
    };
    const shifts = poses.map((pose): Shift => pose[name] ?? {});
    const rest = times(minus(at, from), scale);
    add(
      'translation',
      rest,
      shifts.map(({ move = [0, 0, 0] }) => plus(rest, times(move, scale)).map(rounded)),
    );
    add(
      'rotation',
      [0, 0, 0, 1],
      shifts.map(({ turn = [0, 0, 0] }) =>
        new Quaternion().setFromEuler(new Euler(...turn, 'ZYX')).toArray(),
      ),
    );
    add(
      'scale',
      [1, 1, 1],
      shifts.map(({ size = [1, 1, 1] }) => size.map(rounded)),
    );
  });
  return { samplers, channels };
}

/** Collects the bytes of a model and notes what lies where. */
class Data {
  readonly accessors: GltfDocument['accessors'] = [];
  readonly views: GltfDocument['bufferViews'] = [];
  private readonly parts: Buffer[] = [];
  private length = 0;
  /** The view that all small lists share. */
  private shared = -1;
  /** Accessors of the small lists by what they hold: joints often move alike. */
  private readonly lists = new Map<string, number>();

  view(bytes: Buffer, byteStride?: number): number {
    this.views.push({
      buffer: 0,
      byteOffset: this.length,
      byteLength: bytes.length,
      ...(byteStride && { byteStride }),
    });
    this.append(bytes);
    return this.views.length - 1;
  }

  private append(bytes: Buffer): void {
    this.parts.push(bytes, Buffer.alloc(-bytes.length & 3));
    this.length += (bytes.length + 3) & ~3;
  }

  /** Lengthens the shared view, which must be the last one; a list that is there already serves again. */
  private list(bytes: Buffer, form: Omit<GltfDocument['accessors'][number], 'bufferView'>): number {
    const key = `${JSON.stringify(form)}${bytes.toString('latin1')}`;
    const index = this.lists.get(key) ?? this.accessor({ ...this.place(bytes), ...form });
    this.lists.set(key, index);
    return index;
  }

  private place(bytes: Buffer) {
    if (this.shared < 0) this.shared = this.view(Buffer.alloc(0));
    const view = this.views[this.shared]!;
    const byteOffset = this.length - view.byteOffset;
    this.append(bytes);
    view.byteLength = this.length - view.byteOffset;
    return { bufferView: this.shared, byteOffset };
  }

  accessor(accessor: GltfDocument['accessors'][number]): number {
    return this.accessors.push(accessor) - 1;
  }

  floats(values: number[], type: string, width: number, edges = false): number {
    return this.list(Buffer.from(Float32Array.from(values).buffer), {
      componentType: FLOAT,
      count: values.length / width,
      type,
      ...(edges && { min: [values[0]!], max: [values.at(-1)!] }),
    });
  }

  turns(values: number[]): number {
    const shorts = Int16Array.from(values, value => Math.round(value * 32767));
    return this.list(Buffer.from(shorts.buffer), {
      componentType: SHORT,
      normalized: true,
      count: values.length / 4,
      type: 'VEC4',
    });
  }

  buffer(): GltfDocument['buffers'][number] {
    const bytes = Buffer.concat(this.parts);
    return {
      uri: `data:application/octet-stream;base64,${bytes.toString('base64')}`,
      byteLength: bytes.length,
    };
  }
}
