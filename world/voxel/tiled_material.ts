/*
 * Draws many kinds of block with one material, by stacking their pictures as layers of an array
 * texture. The vertex shader passes on u, v and position; the fragment shader reads the layer out
 * of u, looks up the picture and adds soft patches. Above the lowest graphics setting it also lays
 * painted leaves over foliage and grass, moved by the shared waterTime. The block materials must
 * exist before the first request, since their canvases are copied then.
 */
import {
  DataArrayTexture,
  type MeshLambertMaterial,
  NoColorSpace,
  RepeatWrapping,
  type Texture,
} from 'three';
import { seededRandom } from '../../common/random';
import { GFX } from '../core/graphics';
import { makeMaterial, waterTime } from '../drawing/materials';
import { paintTexture } from '../drawing/painted_texture';
import { TILED_KINDS } from './block_kinds';
import { BLOCK_MATS, filterTiles } from './block_materials';

let material: MeshLambertMaterial | undefined;

/** One material for all kinds that differ only in their picture: a face names its layer in its u. */
export function tiledMaterial(): MeshLambertMaterial {
  // Made on first use and then shared, so a change to it shows on every mesh that wears it.
  material ??= makeTiledMaterial();
  return material;
}

function makeTiledMaterial(): MeshLambertMaterial {
  const tiles = { value: stackPictures() };
  const made = makeMaterial('#FFFFFF', { vertexColors: GFX > 0 });
  const leaves = { value: GFX > 0 ? paintLeaves() : null };
  made.onBeforeCompile = shader => {
    Object.assign(shader.uniforms, { tiles, leaves, waterTime });
    // On an upright face either x or z is constant, so their sum runs along the wall whichever way
    // it faces. The shift by normal.x gives opposite x faces different leaves.
    shader.vertexShader =
      `varying vec2 tile;\nvarying vec2 place;\nvarying vec2 spray;\n${shader.vertexShader}`.replace(
        '#include <uv_vertex>',
        `tile = uv;
      place = position.xz;
      spray = normal.y == 0.0 ? vec2(position.x + position.z + 0.4 * normal.x, position.y) : position.xz;`,
      );
    // u is 4 * layer + 1 + the place across the picture. For u = 13.5 the layer is floor(3.375) =
    // 3 and the place 13.5 - 12 - 1 = 0.5. The margin on both sides keeps small errors of
    // interpolation from slipping into another layer. v is turned over because canvas rows start
    // at the top.
    shader.fragmentShader =
      `${GFX > 0 ? LEAFAGE : ''}uniform sampler2DArray tiles;\nvarying vec2 tile;\nvarying vec2 place;\n${shader.fragmentShader}`.replace(
        '#include <map_fragment>',
        `float layer = floor(tile.x / 4.0);
        diffuseColor *= texture(tiles, vec3(tile.x - 4.0 * layer - 1.0, 1.0 - tile.y, layer));
        // Wide soft patches, so that a meadow doesn't look like one tile laid a thousand times.
        diffuseColor.rgb *= 1.0 + 0.06 * sin(0.31 * place.x + 2.0 * sin(0.17 * place.y)) * sin(0.27 * place.y + 1.7 * sin(0.19 * place.x));
        ${GFX > 0 ? 'diffuseColor.rgb = addLeaves(diffuseColor.rgb, layer);' : ''}`,
      );
  };
  return made;
}

function stackPictures(): DataArrayTexture {
  // Layers follow the order of TILED_KINDS, and meshes use the index in that list as their layer.
  const pictures = TILED_KINDS.map(kind => {
    const canvas = (BLOCK_MATS.get(kind) as MeshLambertMaterial).map?.image as HTMLCanvasElement;
    const g = canvas.getContext('2d') as CanvasRenderingContext2D;
    return g.getImageData(0, 0, canvas.width, canvas.height);
  });
  // The first picture sets the size for all: each must be a square of this side, or the layers
  // would not line up.
  const side = (pictures[0] as ImageData).width;
  const data = new Uint8Array(side * side * 4 * pictures.length);
  pictures.forEach((picture, layer) => {
    data.set(picture.data, layer * side * side * 4);
  });
  const texture = new DataArrayTexture(data, side, side, pictures.length);
  filterTiles(texture);
  texture.needsUpdate = true;
  return texture;
}

/**
 * GLSL wants a float here, so index 7 becomes "7.0". Comparing with == works because layer comes
 * from floor and is whole.
 */
const layerOf = (kind: string) => `${TILED_KINDS.indexOf(kind)}.0`;

/** Gives foliage single leaves, lit and shaded, that stir in the wind; grass has a hint of them. */
const LEAFAGE = `
uniform sampler2D leaves;
uniform float waterTime;
varying vec2 spray;
vec3 addLeaves(vec3 color, float layer) {
  bool isApple = layer == ${layerOf('appleL')};
  bool isBerry = layer == ${layerOf('berryB')};
  bool isGrass = layer == ${layerOf('grass')};
  if (!(isApple || isBerry || isGrass || layer == ${layerOf('leaf')} || layer == ${layerOf('pine')})) return color;
  vec2 wind = 0.012 * sin(1.7 * waterTime + 0.9 * spray.yx + 3.0 * sin(0.4 * spray));
  vec3 leaf = texture2D(leaves, 0.5 * spray + wind).rgb;
  if (isGrass) return color * (0.7 + 0.6 * leaf.r);
  if (isApple || isBerry) {
    // The fruit of the small picture is only a smear.
    color.rb = min(color.rb, 0.3 * color.g);
    color = mix(color, isApple ? vec3(0.8, 0.06, 0.04) : vec3(0.16, 0.14, 0.75), leaf.b);
  }
  return color * 2.0 * leaf.r;
}
`;

/** Two by two blocks full of leaves. Red is their light, half being plain; blue is where fruit hangs. */
function paintLeaves(): Texture {
  const side = 256;
  // A fixed seed gives the same leaves on every run. One more or one fewer draw would change all
  // that follow.
  const draw = seededRandom(21);
  const texture = paintTexture(side, side, g => {
    const spot = (color: string, length: number, width: number) => {
      const [x, y, turn] = [draw() * side, draw() * side, draw() * Math.PI];
      g.fillStyle = color;
      // What is cut by an edge goes on at the opposite one.
      for (const dx of [-side, 0, side]) {
        // A spot at x = 250 that reaches 13 further is cut at 256; its copy at x = -6 supplies the
        // missing 7 pixels.
        for (const dy of [-side, 0, side]) {
          g.beginPath();
          g.ellipse(x + dx, y + dy, length, width, turn, 0, 2 * Math.PI);
          g.fill();
        }
      }
    };
    g.fillStyle = 'rgb(58,0,0)';
    g.fillRect(0, 0, side, side);
    // The later a leaf is drawn the nearer to the light it hangs.
    for (let light = 75; light < 165; light += 0.1)
      spot(`rgb(${light + 20 * draw()},0,0)`, 8 + 5 * draw(), 5);
    // Drawn last, fruit lies over the leaves. Its full blue makes the shader's mix take the fruit
    // color entirely.
    for (let fruit = 0; fruit < 14; fruit++) spot('rgb(140,0,255)', 9, 9);
  });
  // These are amounts, not colors, and must reach the shader undecoded: red 128 has to arrive as
  // about 0.5, which doubled leaves the brightness as it was.
  texture.colorSpace = NoColorSpace;
  texture.wrapS = RepeatWrapping;
  texture.wrapT = RepeatWrapping;
  return texture;
}
