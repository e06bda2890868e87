import { Color, Fog, PointLight } from 'three';
import { hemiLight, scene, sunLight } from '../../core/graphics';
import { P } from '../../core/player';
import { W } from '../../core/world_record';
import { skyDome } from '../../scenery/sky';

const NIGHT = new Color('#05060F');
const LAMP = 2.4;

/** How the world looked before, while it is dark. */
let day: { sky: Color; ambient: number; sun: number } | null = null;
let lamp: PointLight;

/** A light that comes later makes the graphics card prepare the whole world anew: it is there from the start. */
export function startDarkness(): void {
  lamp = new PointLight('#FFE9B0', 0, 12, 1.5);
  scene.add(lamp);
}

/** Called every frame. In the dark the hero carries a lamp. */
export function updateHideDarkness(isDark: boolean): void {
  if (isDark && !day) fallDark();
  else if (!isDark && day) riseDay(day);
  if (isDark) lamp.position.set(P.pos.x, P.pos.y + 1.6, P.pos.z);
}

function fallDark(): void {
  day = {
    sky: scene.background as Color,
    ambient: hemiLight.intensity,
    sun: sunLight.intensity,
  };
  scene.background = NIGHT;
  scene.fog = new Fog(NIGHT, 3, 15);
  hemiLight.intensity = 0.18;
  sunLight.intensity = 0.08;
  lamp.intensity = LAMP;
  if (skyDome) skyDome.visible = false;
}

function riseDay({ sky, ambient, sun }: NonNullable<typeof day>): void {
  scene.background = sky;
  scene.fog = new Fog(W.sky, ...W.fog);
  hemiLight.intensity = ambient;
  sunLight.intensity = sun;
  lamp.intensity = 0;
  if (skyDome) skyDome.visible = true;
  day = null;
}
