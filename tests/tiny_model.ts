/**
 * Builds a glTF 2.0 document in memory: one triangle for each material, all on the same three
 * vertices, with a skin of two joints and clips that turn the head. Each array passes through
 * `store`, which adds its bytes, a buffer view and an accessor together, so one index serves for
 * both lists. The bytes are joined and encoded only after the last array is stored.
 */
interface TinyModel {
  /** Names and colours of its materials; each paints one triangle. */
  materials?: Readonly<Record<string, readonly [r: number, g: number, b: number]>>;
  /** The role of a material that only some looks show. */
  roles?: Readonly<Record<string, string>>;
  clips?: readonly string[];
  height?: number;
}

/** The smallest document of the form that creatures have: for tests. */
export function tinyModel({
  materials = { Coat: [1, 1, 1] },
  roles = {},
  clips = [],
  height = 2,
}: TinyModel): object {
  const bytes: Buffer[] = [];
  const bufferViews: object[] = [];
  const accessors: object[] = [];
  const store = (type: string, data: Float32Array | Uint8Array, size: number, more = {}) => {
    // Arrays lie end to end: the positions take 36 bytes, so the normals start at 36.
    const byteOffset = bytes.reduce((sum, { length }) => sum + length, 0);
    // Takes the whole underlying buffer, so an array must not be a view of a part of a larger one.
    bytes.push(Buffer.from(data.buffer));
    bufferViews.push({ buffer: 0, byteOffset, byteLength: data.byteLength });
    const componentType = data instanceof Float32Array ? 5126 : 5121;
    const count = data.length / size;
    // `more` comes last and can replace the count. `push` returns the new length, hence the 1
    // taken off.
    return accessors.push({ bufferView: accessors.length, componentType, count, type, ...more }) - 1;
  };
  const floats = (...values: number[]) => new Float32Array(values);

  const attributes = {
    POSITION: store('VEC3', floats(-1, 0, 0, 1, 0, 0, 0, height, 0), 3, {
      min: [-1, 0, 0],
      max: [1, height, 0],
    }),
    NORMAL: store('VEC3', floats(0, 0, 1, 0, 0, 1, 0, 0, 1), 3),
    JOINTS_0: store('VEC4', Uint8Array.from([0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0]), 4),
    WEIGHTS_0: store('VEC4', floats(1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0), 4),
  };
  // Three indices are used; the fourth byte fills up to a multiple of four, where the floats
  // stored next must begin.
  const indices = store('SCALAR', Uint8Array.from([0, 1, 2, 2]), 1, { count: 3 });
  const input = store('SCALAR', floats(0, 1), 1, { min: [0], max: [1] });
  // Two quaternions, from no turn to half a turn about z.
  const output = store('VEC4', floats(0, 0, 0, 1, 0, 0, 1, 0), 4);
  const buffer = Buffer.concat(bytes);
  return {
    asset: { version: '2.0' },
    scene: 0,
    scenes: [{ nodes: [0, 2] }],
    nodes: [{ name: 'Body', children: [1] }, { name: 'Head' }, { name: 'Skin', mesh: 0, skin: 0 }],
    skins: [{ joints: [0, 1] }],
    meshes: [
      { primitives: Object.keys(materials).map((_, material) => ({ attributes, indices, material })) },
    ],
    materials: Object.entries(materials).map(([name, color]) => ({
      name,
      ...(roles[name] && { extras: { roles: [roles[name]] } }),
      pbrMetallicRoughness: { baseColorFactor: [...color, 1] },
    })),
    animations: clips.map(name => ({
      name,
      samplers: [{ input, output }],
      channels: [{ sampler: 0, target: { node: 1, path: 'rotation' } }],
    })),
    accessors,
    bufferViews,
    buffers: [
      {
        byteLength: buffer.length,
        uri: `data:application/octet-stream;base64,${buffer.toString('base64')}`,
      },
    ],
  };
}
