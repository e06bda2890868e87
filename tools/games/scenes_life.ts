import { seededRandom } from '../../common/random';
import { cloud, DAY, EVENING, rainbow, ridge, sun } from './backdrops';
import { glow, mix } from './paint';
import { egg, flag, flower, lawn, pine, tree } from './props';
import { Scene } from './scene';

const GRASS = '#6FD05F';

/** Islanders wave from a small island with a hill, a portal and the sea all around. */
export function island(): Scene {
  const s = new Scene({ unit: 56, zero: [280, 132] });
  s.behind(DAY, sun(82, 58), cloud(20, 92, 0.6), cloud(420, 44, 0.9), ridge(166, 20, '#7CC6EC', 3));
  s.behind('<rect y="158" width="560" height="192" fill="#35B6EA"/>');
  s.box(-3, -1.5, -3, 16, 0.6, 16, '#35B6EA', { floor: true });
  s.box(-0.9, -0.9, -0.9, 8.6, 0.5, 8.6, '#FFE09A', { floor: true });
  s.box(-0.4, -0.4, -0.4, 7.2, 0.4, 7.2, GRASS, { floor: true });
  // The mountain with its snow, and the portal.
  s.box(0.8, 0, -0.4, 2.2, 1.1, 1.8, '#9CA8C4');
  s.box(1, 1.1, -0.4, 1.5, 0.8, 1.3, '#B9C3DA');
  s.box(1.2, 1.9, -0.4, 0.9, 0.4, 0.9, '#FFFFFF');
  s.box(0.3, 0, 2, 0.35, 2, 0.35, '#7B61D9');
  s.box(0.3, 0, 3.5, 0.35, 2, 0.35, '#7B61D9');
  s.box(0.3, 2, 1.85, 0.35, 0.35, 2.15, '#FFC93C');
  s.paint(
    'x',
    0.5,
    2,
    3.5,
    '<rect width="1.15" height="2" fill="#8EF0FF" opacity=".9"/><rect x=".25" y=".4" width=".65" height="1.2" fill="#fff" opacity=".65"/>',
    1.15,
    2,
  );
  tree(s, 5.9, 0, 0.5, 1.05);
  tree(s, 0.4, 0, 5.9, 1, '#4DB36A');
  s.hero('bunny', 'interact', 0.62, 3.7, 0, 3.3, 0.05, 1.3);
  s.hero('soccer', 'run', 0.42, 5.3, 0, 2.6, 0.3, 1.3);
  s.hero('fire', 'idle', 0.2, 2.9, 0, 4.9, -0.15, 1.25);
  flower(s, 5.9, 0, 4.2, '#FF7AC8');
  flower(s, 4.4, 0, 5.6, '#FFC93C');
  flower(s, 6.4, 0, 2.3, '#FFFFFF');
  flower(s, 5.6, 0, 5.8, '#FFFFFF');
  return s;
}

/** Pets hatch on a meadow under a rainbow. */
export function nursery(): Scene {
  const s = new Scene({ unit: 68, zero: [280, 116] });
  s.behind(
    DAY,
    rainbow(280, 204, 194, 13),
    cloud(12, 96, 0.9),
    cloud(456, 100, 0.9),
    ridge(168, 20, '#8FDCA0', 5),
  );
  s.box(-1, -0.6, -1, 14, 0.6, 14, GRASS, { floor: true });
  s.stand(2, 0, 2, egg('#B79BFF', '#FFD34E', 1.35), { w: 0.9, h: 1.8 });
  s.animal('unicorn', 1.15, 0, 4.6, 0.75, 1.05);
  s.animal('drakonchik', 4.7, 0, 1.5, -0.35, 1.3);
  s.animal('mushkid', 3.6, 0, 3.6, 0.1, 1.05);
  lawn(s);
  return s;
}

/** A big wheel turns over the tents. */
export function park(): Scene {
  const s = new Scene({ unit: 52, zero: [280, 176] });
  s.behind(EVENING, cloud(14, 66, 0.7, 0.6), cloud(470, 40, 0.7, 0.6), ridge(206, 18, '#C77FC0', 8));
  const spokes = Array.from({ length: 10 }, (_, i) => (i * Math.PI) / 5 + 0.16);
  const colors = ['#FF5A6E', '#FFC93C', '#4FB0EE', '#5CC98A', '#B28BFF'];
  const at = (a: number, r: number) => `${(Math.cos(a) * r).toFixed(1)} ${(Math.sin(a) * r).toFixed(1)}`;
  const cabin = (a: number, color: string) => {
    const edge = `stroke="${mix(color, '#1D1A4F', 0.6)}" stroke-width="1.6"`;
    return `<g transform="translate(${at(a, 106)}) scale(1.15)"><rect x="-13" y="-4" width="26" height="24" rx="5" fill="${color}" ${edge}/><rect x="-9" y="1" width="18" height="9" rx="3" fill="#FFF9E0"/><path d="M-15 -4L0 -13L15 -4Z" fill="#fff" ${edge}/></g>`;
  };
  s.behind(
    `<g transform="translate(280 126)">${glow(0, 0, 190, '#FFF3B8', 0.75)}<path d="M-56 130L0 0L56 130" fill="none" stroke="#5B4BC4" stroke-width="12" stroke-linejoin="round"/>`,
    '<g fill="none"><circle r="106" stroke="#fff" stroke-width="9"/><circle r="106" stroke="#FF5AA8" stroke-width="4"/><circle r="76" stroke="#fff" stroke-width="4"/>',
    ...spokes.map(a => `<path d="M0 0L${at(a, 106)}" stroke="#fff" stroke-width="4"/>`),
    '</g><circle r="17" fill="#FFC93C" stroke="#A86A10" stroke-width="2"/>',
    ...spokes.map((a, i) => cabin(a, colors[i % 5]!)),
    '</g>',
  );
  s.box(0, -0.6, 0, 16, 0.6, 16, '#7ED06A', { floor: true });
  tent(s, 5.5, -0.4, '#FF5A6E');
  tent(s, -0.4, 5.5, '#4FB0EE');
  s.hero('gym', 'dance', 0.7, 4.3, 0, 1.9, 0.1, 1.2);
  s.hero('cosmo', 'interact', 0.62, 1.9, 0, 4.3, -0.1, 1.2);
  const balloon = (x: number, color: string) =>
    `<path d="M0 0Q${x} -1 ${x} -1.6" fill="none" stroke="#fff" stroke-width=".035"/><ellipse cx="${x}" cy="-2" rx=".33" ry=".4" fill="${color}" stroke="${mix(color, '#1D1A4F', 0.6)}" stroke-width=".03"/><ellipse cx="${x - 0.11}" cy="-2.15" rx=".09" ry=".13" fill="#fff" opacity=".8"/>`;
  s.stand(4.7, 0.95, 1.5, balloon(0.5, '#4FB0EE') + balloon(0.15, '#FFC93C'), { h: 2.4, solid: false });
  lawn(s, 7.5);
  return s;
}

function tent(s: Scene, x: number, z: number, color: string): void {
  s.box(x - 0.8, 0, z - 0.8, 1.6, 0.9, 1.6, '#FFF6E4', { blocks: false });
  for (const [i, wide] of [2, 1.4, 0.8].entries())
    s.box(x - wide / 2, 0.9 + i * 0.34, z - wide / 2, wide, 0.34, wide, i % 2 ? '#FFFFFF' : color, {
      blocks: false,
    });
  flag(s, x, 1.92, z, '#FFC93C', 0.8);
}

/** Towers guard the castle against a row of slimes. */
export function td(): Scene {
  const s = new Scene({ unit: 54, zero: [262, 148] });
  s.behind(DAY, sun(96, 52), cloud(120, 90, 0.7), ridge(180, 26, '#8FD3B0', 14));
  s.box(-2.5, -0.6, -2.5, 18, 0.6, 18, GRASS, { floor: true });
  s.box(3.3, 0, 0, 1.6, 0.04, 14, '#F2D08A', { floor: true });
  castle(s, 2.8, -1.6);
  s.box(0.9, 0, 3, 1.5, 0.3, 1.5, '#9CA8C4', { blocks: false });
  s.box(1.1, 0.3, 3.2, 1.1, 1.3, 1.1, '#C9B8F5', { blocks: false });
  s.box(0.9, 1.6, 3, 1.5, 0.35, 1.5, '#7B61D9', { blocks: false });
  s.stand(
    1.65,
    1.95,
    3.75,
    '<path d="M0 -.95L.44 -.55L0 -.1L-.44 -.55Z" fill="#8EF0FF" stroke="#2A7FA4" stroke-width=".05"/><path d="M0 -.95L.14 -.55L0 -.1L-.44 -.55Z" fill="#fff" opacity=".6"/>',
    { h: 1 },
  );
  slime(s, 4.1, 3.2, '#FF7AC8', 1);
  slime(s, 4.1, 4.8, '#5CC8F5', 1.15);
  slime(s, 4.1, 6.6, '#FFA24A', 1.3);
  // A ray of the tower hits the middle one.
  const [tx, ty] = s.spot(1.65, 2.5, 3.75);
  const [hx, hy] = s.spot(4.1, 0.6, 4.8);
  s.before(
    `<path d="M${tx} ${ty}L${hx} ${hy}" stroke="#8EF0FF" stroke-width="9" opacity=".5" stroke-linecap="round"/><path d="M${tx} ${ty}L${hx} ${hy}" stroke="#fff" stroke-width="3.5" stroke-linecap="round"/>`,
    glow(hx, hy, 30, '#FFFFFF', 0.9),
  );
  s.hero('police', 'interact', 0.62, 6.5, 0, 2.3, -0.3, 1.3);
  pine(s, -1.2, 0, 4.4, 0.9);
  pine(s, -0.4, 0, 6.6, 1);
  lawn(s, 10);
  return s;
}

function castle(s: Scene, x: number, z: number): void {
  const wall = '#E6DDF2';
  s.box(x, 0, z, 2.6, 1.5, 1.8, wall);
  s.paint(
    'z',
    x + 0.75,
    1.2,
    z + 1.81,
    '<path d="M0 1.2V.5Q0 0 .55 0T1.1 .5V1.2Z" fill="#7A4A2C" stroke="#3F2418" stroke-width=".05"/><path d="M.36 .1V1.2M.74 .1V1.2" stroke="#3F2418" stroke-width=".04"/>',
    1.1,
    1.2,
  );
  for (const [a, b] of [
    [-0.5, 1],
    [2.2, 1],
    [2.2, -0.6],
  ] as const) {
    s.box(x + a, 0, z + b, 1, 2, 1, wall);
    s.box(x + a - 0.12, 2, z + b - 0.12, 1.24, 0.3, 1.24, '#E0503C', { blocks: false });
    s.box(x + a + 0.15, 2.3, z + b + 0.15, 0.7, 0.35, 0.7, '#F0635A', { blocks: false });
  }
  flag(s, x + 1.2, 1.5, z + 0.9, '#FFC93C', 1.5);
}

function slime(s: Scene, x: number, z: number, color: string, size: number): void {
  const dark = mix(color, '#1D1A4F', 0.6);
  s.stand(
    x,
    0.04,
    z,
    `<path d="M-.55 0Q-.66 -.82 0 -.86T.55 0Q0 .16 -.55 0Z" fill="${color}" stroke="${dark}" stroke-width=".04"/><ellipse cx="-.2" cy="-.64" rx=".14" ry=".08" fill="#fff" opacity=".75"/><circle cx="-.22" cy="-.36" r=".09" fill="#26324A"/><circle cx=".12" cy="-.36" r=".09" fill="#26324A"/><path d="M-.14 -.2q.09 .09 .18 0" fill="none" stroke="#26324A" stroke-width=".045" stroke-linecap="round"/>`,
    { size, w: 0.8, h: 0.7 },
  );
}

/** Hatched pets trot on their pads before the barn. */
export function farm(): Scene {
  const s = new Scene({ unit: 60, zero: [280, 138] });
  s.behind(DAY, sun(86, 56), cloud(420, 44, 0.9), ridge(178, 22, '#A9DE8A', 21));
  s.box(-1, -0.6, -1, 15, 0.6, 15, '#8BD45E', { floor: true });
  barn(s, 0, 0);
  for (const [x, z, color] of [
    [4.9, 1.6, '#FFC93C'],
    [1.6, 4.9, '#5CC8F5'],
  ] as const)
    s.box(x - 0.9, 0, z - 0.9, 1.8, 0.22, 1.8, color, { floor: true, blocks: false });
  s.animal('cow', 5.15, 0.22, 1.85, -0.5, 1.1);
  s.animal('fox', 1.75, 0.22, 5.05, 0.5, 1.5);
  s.stand(4.6, 0, 4.1, egg('#FFD86B', '#FF7AC8', 0.62), { w: 0.5, h: 0.8 });
  s.stand(3.2, 0, 4.7, egg('#8EE0C0', '#FFFFFF', 0.5), { w: 0.4, h: 0.7 });
  s.hero('soccer', 'dance', 0.7, 3.5, 0, 3.3, 0, 1.25);
  lawn(s, 8.6);
  return s;
}

function barn(s: Scene, x: number, z: number): void {
  s.box(x, 0, z, 2.6, 1.5, 2.6, '#E0503C');
  for (const [i, wide] of [3, 2.2, 1.4, 0.6].entries())
    s.box(x - 0.2, 1.5 + i * 0.3, z + 1.3 - wide / 2, 3, 0.3, wide, '#FFF1DA', { blocks: false });
  s.paint(
    'x',
    x + 2.61,
    1.3,
    z + 1.95,
    '<rect width="1.3" height="1.3" fill="#FFF1DA"/><rect x=".1" y=".1" width="1.1" height="1.2" fill="#A93626"/><path d="M.1 .1L1.2 1.3M1.2 .1L.1 1.3" stroke="#FFF1DA" stroke-width=".1"/>',
    1.3,
    1.3,
  );
  s.paint(
    'z',
    x + 0.8,
    1.15,
    z + 2.61,
    '<rect width="1" height=".75" fill="#FFF1DA"/><rect x=".1" y=".1" width=".8" height=".55" fill="#6CC8F0"/><path d="M.5 0V.75" stroke="#FFF1DA" stroke-width=".08"/>',
    1,
    0.75,
  );
}

/** All heroes together on the hill. */
export function friends(): Scene {
  const s = new Scene({ unit: 47, zero: [280, 188] });
  s.behind(
    EVENING,
    sun(280, 126),
    cloud(40, 70, 0.8, 0.7),
    cloud(440, 60, 0.8, 0.7),
    ridge(206, 18, '#B98AD8', 2),
  );
  s.box(-0.6, -0.6, -0.6, 14, 0.6, 14, GRASS, { floor: true });
  const row = [
    ['police', 'interact', 0.62],
    ['gym', 'dance', 0.7],
    ['soccer', 'jump', 0.3],
    ['bunny', 'interact', 0.62],
    ['cosmo', 'dance', 0.45],
    ['fire', 'interact', 0.62],
    ['rubi', '', 0],
  ] as const;
  row.forEach(([hero, clip, moment], i) => {
    const along = (i - 3) * 0.98;
    const near = 2.2 + (i % 2 ? 0.5 : 0);
    s.hero(hero, clip, moment, near + along, 0, near - along, -along * 0.12, hero === 'rubi' ? 1.15 : 1.25);
  });
  lawn(s, 6.4);
  const bits = ['#FF5A6E', '#FFC93C', '#4FB0EE', '#5CC98A', '#B28BFF', '#FFFFFF'];
  const random = seededRandom(5);
  for (let i = 0; i < 46; i++)
    s.behind(
      `<rect width="9" height="6" rx="1.5" fill="${bits[i % 6]}" transform="translate(${Math.round(random() * 560)} ${Math.round(random() * 150)}) rotate(${Math.round(random() * 90)})"/>`,
    );
  return s;
}
