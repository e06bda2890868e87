import { DataArrayTexture, type MeshLambertMaterial } from 'three';
import { GFX } from '../core/graphics';
import { makeMaterial } from '../drawing/materials';
import { TILED_KINDS } from './block_kinds';
import { BLOCK_MATS, filterTiles } from './block_materials';

let material: MeshLambertMaterial | undefined;

/** One material for all kinds that differ only in their picture: a face names its layer in its u. */
export function tiledMaterial(): MeshLambertMaterial {
  material ??= makeTiledMaterial();
  return material;
}

function makeTiledMaterial(): MeshLambertMaterial {
  const tiles = { value: stackPictures() };
  const made = makeMaterial('#FFFFFF', { vertexColors: GFX > 0 });
  made.onBeforeCompile = shader => {
    shader.uniforms.tiles = tiles;
    shader.vertexShader = `varying vec2 tile;\nvarying vec2 place;\n${shader.vertexShader}`.replace(
      '#include <uv_vertex>',
      'tile = uv;\nplace = position.xz;',
    );
    shader.fragmentShader =
      `uniform sampler2DArray tiles;\nvarying vec2 tile;\nvarying vec2 place;\n${shader.fragmentShader}`.replace(
        '#include <map_fragment>',
        `float layer = floor(tile.x / 4.0);
        diffuseColor *= texture(tiles, vec3(tile.x - 4.0 * layer - 1.0, 1.0 - tile.y, layer));
        // Wide soft patches, so that a meadow doesn't look like one tile laid a thousand times.
        diffuseColor.rgb *= 1.0 + 0.06 * sin(0.31 * place.x + 2.0 * sin(0.17 * place.y)) * sin(0.27 * place.y + 1.7 * sin(0.19 * place.x));`,
      );
  };
  return made;
}

function stackPictures(): DataArrayTexture {
  const pictures = TILED_KINDS.map(kind => {
    const canvas = (BLOCK_MATS.get(kind) as MeshLambertMaterial).map?.image as HTMLCanvasElement;
    const g = canvas.getContext('2d') as CanvasRenderingContext2D;
    return g.getImageData(0, 0, canvas.width, canvas.height);
  });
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
