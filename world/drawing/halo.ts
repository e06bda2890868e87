import { AdditiveBlending, Sprite, SpriteMaterial, type Texture } from 'three';
import { paintTexture } from './painted_texture';

const textures = new Map<string, Texture>();

/** A round glow in a colour "#RRGGBB", made once. */
export function haloTexture(color: string): Texture {
  let texture = textures.get(color);
  if (!texture) {
    texture = paintTexture(128, 128, g => {
      const glow = g.createRadialGradient(64, 64, 4, 64, 64, 62);
      glow.addColorStop(0, `${color}CC`);
      glow.addColorStop(0.5, `${color}55`);
      glow.addColorStop(1, `${color}00`);
      g.fillStyle = glow;
      g.fillRect(0, 0, 128, 128);
    });
    textures.set(color, texture);
  }
  return texture;
}

/** How far a halo lies behind its middle, in shares of its size: no limb may stand out of the light. */
const BEHIND = 0.5;

/** Moves a sprite away from the eye without making it look smaller. One behind the eye would come out before it. */
function layBehind(material: SpriteMaterial): void {
  const project = 'gl_Position = projectionMatrix * mvPosition;';
  material.onBeforeCompile = shader => {
    shader.vertexShader = shader.vertexShader.replace(
      project,
      `if (mvPosition.z < 0.0) mvPosition.xyz *= 1.0 - ${BEHIND} * scale.x / mvPosition.z;\n${project}`,
    );
  };
  material.customProgramCacheKey = () => 'halo';
}

/** Light around something, whatever side it is seen from. */
export function haloSprite(color: string, opacity: number, size: number): Sprite {
  const material = new SpriteMaterial({
    map: haloTexture(color),
    opacity,
    depthWrite: false,
    blending: AdditiveBlending,
  });
  layBehind(material);
  const halo = new Sprite(material);
  halo.scale.setScalar(size);
  return halo;
}
