/*
 * Each function here sets up one picture and returns the finished scene, still without its
 * photographs. Boxes, paintings and heroes are placed in metres and sorted by depth when the scene
 * is drawn. Layers given to `behind` and `before` are in picture pixels and keep their call order.
 * Pixel positions written as plain numbers are fitted to the view and the heroes, so moving either
 * means adjusting them by hand.
 */
import { cloud, DAY, moon, NIGHT, ridge, sky, stars, sun } from './backdrops';
import { glow } from './paint';
import { flag, pine } from './props';
import { Scene } from './scene';

/** Beams of light cross in the dark. */
export function laser(): Scene {
  const s = new Scene({ unit: 62, zero: [280, 112] });
  s.behind(
    sky('#140F3C', '#2E1B6E', '#5A2A9A'),
    glow(90, 90, 190, '#FF2E88', 0.6),
    glow(470, 90, 190, '#22D8F0', 0.6),
  );
  // The slab is 0.6 thick and starts at -0.6, which puts its top at y = 0, where everything
  // stands.
  s.box(-2, -0.6, -2, 16, 0.6, 16, '#4234A0', { floor: true });
  // The glowing strips are not solid, so they throw no shadow on the floor.
  s.box(-2, 0, 6.2, 16, 0.02, 0.14, '#22E0F5', { blocks: false, solid: false });
  s.box(6.2, 0, -2, 0.14, 0.02, 16, '#FF2E88', { blocks: false, solid: false });
  const lamp = (x: number, z: number, w: number, h: number, tone: string) => {
    s.box(x, 0, z, w, h, w, '#5546B8', { blocks: false });
    s.box(x, h, z, w, 0.16, w, tone, { blocks: false });
    s.box(x, h * 0.45, z, w + 0.02, 0.1, w + 0.02, tone, { blocks: false, solid: false });
  };
  lamp(0.6, 0.6, 1.3, 1.4, '#FFC93C');
  lamp(5.7, -1, 1.2, 1.7, '#22D8F0');
  lamp(-1, 5.7, 1.2, 1.7, '#FF2E88');
  lamp(3.4, 3.4, 1, 0.55, '#9B7BFF');
  // Swapping x and z mirrors a place about the view's zero. At about 43.8 pixels per metre
  // sideways, (2, 5) lands at x = 280 - 131 = 149 and (5, 2) at 411.
  s.hero('cosmo', 'idle', 0.2, 2, 0, 5, 0.75, 1.45, true);
  s.hero('soccer', 'idle', 0.2, 5, 0, 2, -0.75, 1.45, true);
  // `way` is 1 or -1 and flips the drawing to point right or left.
  const gun = (x: number, y: number, way: number, tone: string) =>
    `<g transform="translate(${x} ${y}) scale(${way * 1.1} 1.1)"><path d="M-8 -7H24L30 -3V4H6L2 15H-7L-4 4H-8Z" fill="#F4F6FB" stroke="#1D1A4F" stroke-width="2"/><rect x="4" y="-4" width="16" height="4" rx="2" fill="${tone}"/></g>`;
  const beam = (x1: number, y1: number, x2: number, y2: number, tone: string) => {
    const path = `<path d="M${x1} ${y1}L${x2} ${y2}"`;
    return `<g stroke-linecap="round">${path} stroke="${tone}" stroke-width="14" opacity=".4"/>${path} stroke="${tone}" stroke-width="7"/>${path} stroke="#fff" stroke-width="2.6"/></g>`;
  };
  // The beams start at the muzzles: a gun's tip lies 30 * 1.1 = 33 pixels from its origin, so the
  // one at 184 ends at 217 and the flipped one at 370 ends at 337. Guns are added last to cover
  // the beams' ends.
  s.before(beam(216, 145, 394, 162, '#FF2E88'), beam(336, 131, 164, 160, '#22E0F5'));
  s.before(glow(396, 162, 30, '#FF9AC8', 1), glow(162, 160, 30, '#9EF6FF', 1));
  s.before(gun(184, 147, 1, '#FF2E88'), gun(370, 133, -1, '#22D8F0'));
  return s;
}

/** Friends sit around the fire; eyes shine in the forest. */
export function camp(): Scene {
  const s = new Scene({ unit: 62, zero: [280, 124] });
  s.behind(NIGHT, stars(80), moon(448, 48));
  // The second ridge is painted over the first, so the nearer one has to come last.
  s.behind(ridge(134, 30, '#37358C', 31, 20), ridge(160, 26, '#2B4F86', 35, 16));
  s.box(-2, -0.6, -2, 16, 0.6, 16, '#2F8F74', { floor: true });
  for (const [x, z, size] of [
    [5, -1.5, 0.9],
    [-1.5, 5, 0.9],
    [6.8, -1.1, 1.15],
    [-1.1, 6.8, 1.15],
    [0.2, 0.2, 0.7],
    [2.2, -1.4, 0.7],
    [-1.4, 2.2, 0.7],
  ] as const)
    pine(s, x, 0, z, size, '#1F8A86');
  // Firelight on the ground, centred at -1 + 4.6 = 3.6 on both axes, close to the fire's foot. The
  // tiny size given makes it sort as a speck in the far corner, so the logs, the fire and the
  // heroes are drawn over it.
  s.paint('y', -1, 0.001, -1, glow(4.6, 4.6, 4.6, '#FFC24A', 0.95), 0.01, 0.01);
  s.box(3.1, 0, 3.5, 1.1, 0.24, 0.26, '#8A5230', { blocks: false, solid: false });
  s.box(3.5, 0, 3.1, 0.26, 0.3, 1.1, '#A8683C', { blocks: false, solid: false });
  s.stand(3.65, 0.15, 3.65, FIRE, { solid: false, h: 1.5, w: 0.5, size: 1.15 });
  s.box(1.1, 0, 4.7, 0.9, 0.42, 0.9, '#A8683C', { blocks: false });
  s.box(4.7, 0, 1.1, 0.9, 0.42, 0.9, '#A8683C', { blocks: false });
  // A hero's extent reaches 0.3 m around the foot point, so this one begins at x = 2.0, exactly
  // where the log seat ends. That puts the hero in front of the seat; the other pair does the same
  // along z.
  s.hero('bunny', 'sit', 0.2, 2.3, 0, 5.3, 0.6, 1.4);
  s.hero('fire', 'sit', 0.2, 5.3, 0, 2.3, -0.6, 1.4);
  // Laid over the whole stage, so the heroes catch the warm light too.
  s.before(glow(280, 170, 190, '#FFB04A', 0.38));
  for (const [x, y] of [
    [262, 82],
    [300, 60],
    [318, 104],
    [246, 116],
    [284, 36],
  ])
    s.before(`<rect x="${x}" y="${y}" width="5" height="5" fill="#FFD36B"/>`);
  return s;
}

/** Steps wind up around the tower into the clouds. */
export function tower(): Scene {
  const s = new Scene({ unit: 50, zero: [280, 254] });
  s.behind(
    DAY,
    sun(90, 66),
    cloud(10, 170, 1.2),
    cloud(440, 120, 1.1),
    cloud(420, 36, 0.6),
    cloud(130, 110, 0.5),
  );
  // Six blocks of 1 m reach from -2.4 to 3.6, where the platform begins. The lowest lies below the
  // picture's edge, so no foot of the tower shows.
  for (let floor = 0; floor < 6; floor++)
    s.box(-0.9, -2.4 + floor, -0.9, 1.8, 1, 1.8, floor % 2 ? '#E6DDF2' : '#CBB8F2');
  const colors = ['#F0503C', '#FF9F45', '#FFC93C', '#5CC98A', '#4FB0EE', '#9B7BFF'];
  // Four steps lead once around.
  const round = [
    [-2.5, 0.9],
    [0.9, 0.9],
    [0.9, -2.5],
    [-2.5, -2.5],
  ] as const;
  for (let i = 0; i < 8; i++) {
    const [x, z] = round[i % 4]!;
    // Each step is 0.75 higher than the last, so one round climbs 3 m. Step 6 stands at the place
    // of step 2 and its top is at -2.7 + 4.5 + 0.3 = 2.1.
    s.box(x, -2.7 + i * 0.75, z, 1.6, 0.3, 1.6, colors[i % 6]!, { floor: true, blocks: false });
  }
  s.box(-1.2, 3.6, -1.2, 2.4, 0.3, 2.4, '#FFC93C', { blocks: false, floor: true });
  flag(s, 0, 3.9, 0, '#F0503C', 1.1);
  // Heroes' heights follow the steps: the tops of steps 4 and 6 are at 0.6 and 2.1, and the jumper
  // hangs 0.2 above step 5, whose top is at 1.35.
  s.hero('soccer', 'jump', 0.3, 1.7, 1.55, 1.7, 0.3, 1.25);
  s.hero('gym', 'interact', 0.62, 1.7, 2.1, -1.7, -0.2, 1.25);
  s.hero('bunny', 'run', 0.4, -1.7, 0.6, 1.7, 0.4, 1.25);
  s.before(cloud(20, 300, 2, 0.95), cloud(350, 306, 2.2, 0.95));
  return s;
}

/** Long ears behind the sofa, a torch that searches. */
export function hide(): Scene {
  const s = new Scene({ unit: 62, zero: [280, 116] });
  s.behind(sky('#2B2560', '#3F3585', '#54459A'));
  s.box(0, -0.4, 0, 14, 0.4, 14, '#C98A5A', { floor: true });
  // Both walls lie outside zero, so their inner faces are at x = 0 and z = 0.
  s.box(-0.3, 0, -0.3, 0.3, 3.4, 14, '#8068D8', { blocks: false });
  s.box(0, 0, -0.3, 14, 3.4, 0.3, '#8068D8', { blocks: false });
  s.paint(
    'z',
    1.2,
    1.8,
    0.01,
    '<rect width="1.5" height="1.3" fill="#FFF1DA"/><rect x=".12" y=".12" width="1.26" height="1.06" fill="#2A3A8A"/><circle cx="1" cy=".45" r=".22" fill="#FFF3D0"/><path d="M.75 0V1.3M0 .65H1.5" stroke="#FFF1DA" stroke-width=".09"/>',
    1.5,
    1.3,
  );
  s.box(0, 0, 1.3, 0.7, 1.9, 1.6, '#B87840', { blocks: false });
  s.paint(
    'x',
    0.71,
    1.8,
    2.8,
    '<path d="M0 .7H1.4M0 1.45H1.4" stroke="#6A3E1C" stroke-width=".08"/><path d="M.1 .7V.15H.3V.7ZM.75 1.45V.95H1V1.45Z" fill="#F0503C"/><path d="M.35 .7V.25H.55V.7ZM.2 1.45V.85H.4V1.45Z" fill="#4FB0EE"/><path d="M.62 .7V.1H.78V.7ZM.45 1.45V1H.65V1.45Z" fill="#FFC93C"/>',
    1.4,
    1.8,
  );
  // The bunny's extent ends at z = 1.8, before the sofa's back begins at 2.1. The sofa is
  // therefore drawn over the bunny and hides what does not rise above it.
  s.hero('bunny', 'idle', 0.2, 4.4, 0, 1.5, -0.2, 1.15);
  s.box(4.4, 0, 4.6, 4.4, 0.05, 4.2, '#3FC0B0', { floor: true, blocks: false });
  // Starts at 0.05, on top of the larger rug, and leaves a border of 0.4 m all round.
  s.box(4.8, 0.05, 5, 3.6, 0.02, 3.4, '#FFE6B0', { floor: true, blocks: false });
  const sofa = '#F0503C';
  s.box(3.3, 0, 2.1, 2.9, 1.35, 0.4, sofa, { blocks: false });
  s.box(3.3, 0, 2.5, 2.9, 0.5, 1, '#FF8A7A', { blocks: false });
  // The arms adjoin the seat: 2.95 + 0.35 = 3.3 on one side and 3.3 + 2.9 = 6.2 on the other.
  for (const x of [2.95, 6.2]) s.box(x, 0, 2.1, 0.35, 0.8, 1.4, sofa, { blocks: false });
  s.hero('police', 'idle', 0.2, 2.2, 0, 5.4, 0.7, 1.45, true);
  // The cone fades from the torch outwards and lies over everything on the stage. Its points and
  // the torch are pixels matched to the hero's hand.
  s.before(
    '<linearGradient id="torch"><stop stop-color="#FFF3B8" stop-opacity=".9"/><stop offset="1" stop-color="#FFF3B8" stop-opacity=".08"/></linearGradient><polygon points="176,142 452,50 462,176" fill="url(#torch)"/>',
    '<g transform="translate(160 146) rotate(-8)"><rect x="-10" y="-5" width="22" height="10" rx="3" fill="#26324A"/><path d="M10 -6L20 -10V10L10 6Z" fill="#FFC93C" stroke="#26324A" stroke-width="2"/></g>',
  );
  return s;
}

/** Out of the school door with the golden key, the director behind. */
export function school(): Scene {
  const s = new Scene({ unit: 58, zero: [250, 134] });
  s.behind(NIGHT, stars(60), moon(90, 60), ridge(176, 20, '#33367F', 13));
  s.box(-3, -0.6, -3, 18, 0.6, 18, '#4FA87A', { floor: true });
  s.box(0, 0, -0.6, 6.6, 2.3, 1.8, '#F2A65A');
  s.box(-0.2, 2.3, -0.8, 7, 0.35, 2.2, '#E0483C', { blocks: false });
  const pane = (light: string) =>
    `<rect width="1" height=".9" fill="#FFF1DA"/><rect x=".1" y=".1" width=".8" height=".7" fill="${light}"/><path d="M.5 0V.9M0 .45H1" stroke="#FFF1DA" stroke-width=".07"/>`;
  // Windows and door are painted at z = 1.21, just in front of the wall, which ends at -0.6 + 1.8
  // = 1.2.
  for (const [x, light] of [
    [0.3, '#FFE14E'],
    [1.5, '#3A4A9A'],
    [4.2, '#FFE14E'],
    [5.4, '#3A4A9A'],
  ] as const)
    s.paint('z', x, 1.85, 1.21, pane(light), 1, 0.9);
  s.paint(
    'z',
    2.65,
    1.8,
    1.21,
    '<rect width="1.4" height="1.8" fill="#FFF1DA"/><rect x=".12" y=".12" width="1.16" height="1.68" fill="#FFE14E"/>',
    1.4,
    1.8,
  );
  // The path begins just beyond the door's painting and is centred on it at x = 3.35. It is 0.1
  // high, hence the heroes' y of 0.1.
  s.box(2.4, 0, 1.22, 1.9, 0.1, 11, '#D8CBB8', { floor: true });
  s.hero('director', 'sprint', 0.3, 4, 0.1, 2.6, -0.4, 1.25, true);
  s.hero('gym', 'sprint', 0.3, 3.2, 0.1, 5.2, -0.3, 1.45);
  // Converted from metres, so the key follows changes of the view, but not a move of the hero who
  // holds it.
  const [x, y] = s.spot(3.2, 1.2, 6.6);
  s.before(
    glow(x - 8, y, 60, '#FFF3B8', 0.9),
    `<g transform="translate(${x - 8} ${y}) rotate(-35)" fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="M-8 0H26M18 0V10M26 0V8" stroke="#7A4A08" stroke-width="11"/><circle cx="-18" r="10" stroke="#7A4A08" stroke-width="11"/><path d="M-8 0H26M18 0V10M26 0V8" stroke="#FFC93C" stroke-width="6.5"/><circle cx="-18" r="10" stroke="#FFC93C" stroke-width="6.5"/></g>`,
  );
  return s;
}

/**
 * Three flames, one inside the other, from the outer to the bright core. The constant may stand
 * below `camp` because it is read when that function runs, after the module has loaded.
 */
const FIRE =
  '<path d="M-.55 0Q-.8 -.6 -.35 -1.05Q-.3 -.75 -.12 -.8Q-.25 -1.4 .15 -1.85Q.1 -1.3 .42 -1.1Q.5 -.95 .46 -.75Q.85 -.5 .55 0Q0 .2 -.55 0Z" fill="#FF6A2E"/><path d="M-.36 0Q-.5 -.42 -.2 -.66Q-.12 -.5 0 -.55Q-.06 -.95 .16 -1.2Q.16 -.8 .34 -.6Q.5 -.3 .34 0Q0 .14 -.36 0Z" fill="#FFC93C"/><path d="M-.17 0Q-.24 -.3 .02 -.55Q.26 -.28 .16 0Q0 .08 -.17 0Z" fill="#FFF6CF"/>';
