import { BackSide, Color, type Material, Mesh, MeshToonMaterial, type Object3D } from 'three';
import type { Team } from './layout';
import { LT_TEAM_COLORS } from './state';

export interface Cloth {
  /** What the garment was sewn in: its own shades are found by it. */
  sewn: string;
  /** Its colours now: base, dark, light and darkest spots. */
  palette: readonly [string, string, string, string];
  opacity: number;
  team: Team;
}

/** A garment's details are sewn in these shades of its colour. */
export function camoShades(color: string): Color[] {
  const shades = [1, 0.68, 0.7, 0.78, 0.8].map(factor => new Color(color).multiplyScalar(factor));
  return [...shades, new Color(color).lerp(new Color('#FFFFFF'), 0.35)];
}

const NOISE = `
uniform vec3 clothShades[6];
uniform vec3 clothPalette[4];
uniform vec3 clothLight;
uniform float clothSeed;
uniform float clothOpacity;
uniform float clothTeam;
varying vec3 vCloth;
float clothHash(vec3 q) { return fract(sin(dot(q, vec3(12.9898, 78.233, 37.719))) * 43758.5453); }
float clothNoise(vec3 p) {
  vec3 i = floor(p);
  vec3 f = fract(p);
  f = f * f * (3.0 - 2.0 * f);
  vec2 o = vec2(0.0, 1.0);
  return mix(
    mix(mix(clothHash(i), clothHash(i + o.yxx), f.x), mix(clothHash(i + o.xyx), clothHash(i + o.yyx), f.x), f.y),
    mix(mix(clothHash(i + o.xxy), clothHash(i + o.yxy), f.x), mix(clothHash(i + o.xyy), clothHash(i + 1.0), f.x), f.y),
    f.z);
}
`;

const PAINT = `
bool isCloth = false;
for (int i = 0; i < 6; i++) isCloth = isCloth || distance(vColor.rgb, clothShades[i]) < 0.03;
if (isCloth) {
  vec3 paint = clothPalette[0];
  if (clothNoise(vCloth * 30.0 + clothSeed) > 0.5) paint = clothPalette[1];
  if (clothNoise(vCloth * 24.0 + vec3(5.0, 2.0, 9.0) + clothSeed) > 0.62) paint = clothPalette[2];
  if (clothNoise(vCloth * 44.0 + vec3(1.0, 7.0, 3.0) + clothSeed) > 0.72) paint = clothPalette[3];
  float shade = dot(vColor.rgb, vec3(1.0 / 3.0)) / max(0.001, dot(clothShades[0], vec3(1.0 / 3.0)));
  diffuseColor.rgb = paint * clamp(shade, 0.6, 1.15);
  diffuseColor.a *= clothOpacity;
}
`;

/** Blue suits shine in rings, orange ones in dots: the teams differ without their colours. */
const GLOW = `
if (isCloth) {
  float rings = smoothstep(0.82, 0.9, sin(vCloth.y * 48.0));
  float dots = smoothstep(0.5, 0.6, abs(sin(vCloth.y * 42.0) * sin(atan(vCloth.z, vCloth.x) * 4.0)));
  totalEmissiveRadiance += clothLight * mix(rings, dots, clothTeam);
}
`;

const after = (source: string, chunk: string, more: string) =>
  source.replace(`#include <${chunk}>`, `#include <${chunk}>\n${more}`);

/** All such materials share one program. */
function ltCamoShader(material: Material, { sewn, palette, opacity, team }: Cloth, seed: number): void {
  const uniforms = {
    clothShades: { value: camoShades(sewn) },
    clothPalette: { value: palette.map(color => new Color(color)) },
    clothLight: { value: new Color(LT_TEAM_COLORS[team]).lerp(new Color('#FFFFFF'), 0.35) },
    clothSeed: { value: seed },
    clothOpacity: { value: opacity },
    clothTeam: { value: team },
  };
  material.onBeforeCompile = shader => {
    Object.assign(shader.uniforms, uniforms);
    shader.vertexShader = after(shader.vertexShader, 'common', 'varying vec3 vCloth;');
    shader.vertexShader = after(shader.vertexShader, 'begin_vertex', 'vCloth = position;');
    shader.fragmentShader = after(shader.fragmentShader, 'common', NOISE);
    shader.fragmentShader = after(shader.fragmentShader, 'color_fragment', PAINT);
    shader.fragmentShader = after(shader.fragmentShader, 'emissivemap_fragment', GLOW);
  };
  material.customProgramCacheKey = () => 'ltcamo2';
}

/** Dyes the garments of one hero. Its materials are copied first: other heroes wear the same. */
export function dye(hero: Object3D, cloth: Cloth): void {
  const seed = 50 * Math.random();
  const dyed = new Map<Material, Material>();
  hero.traverse(piece => {
    if (!(piece instanceof Mesh)) return;
    const material = piece.material as Material;
    // Through a ghost the back of its own outline would be seen.
    if (cloth.opacity < 1 && material.side === BackSide && piece.parent?.name !== 'Head')
      piece.visible = false;
    if (!(material instanceof MeshToonMaterial) || !material.vertexColors) return;
    let own = dyed.get(material);
    if (!own) {
      own = material.clone();
      own.userData = {};
      own.transparent ||= cloth.opacity < 1;
      ltCamoShader(own, cloth, seed);
      dyed.set(material, own);
    }
    piece.material = own;
  });
}
