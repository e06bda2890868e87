import { cloud, crowd, DAY, ridge, sky, sun } from './backdrops';
import { glow, mix } from './paint';
import { ball, flag, kart, lawn, patches, pine, tree } from './props';
import { Scene } from './scene';

/** Two cars race for a ball bigger than they are. */
export function carball(): Scene {
  const s = new Scene({ unit: 58, zero: [280, 112] });
  s.behind(
    sky('#3A4FD0', '#7FB4F8', '#FFE9C4'),
    crowd(74, ['#5B6FD8', '#7B8AE8', '#FF9F8A', '#FFD98A', '#8FA2F0']),
  );
  for (const x of [70, 190, 370, 490]) s.behind(glow(x, 28, 60, '#FFFFFF', 0.95));
  for (let i = 0; i < 9; i++)
    s.box(-1 + i * 2, -0.5, -1, 2, 0.5, 18, i % 2 ? '#55C25C' : '#7CDB6E', { floor: true, blocks: false });
  s.stand(2.7, 0, 2.7, ball('#F4F6FB', 1.25, patches(1.25)), { w: 1.8, h: 2.4 });
  kart(s, 1.6, 0, 5.3, 'x', '#F0503C', 'fire');
  kart(s, 5.3, 0, 1.6, 'z', '#2F8CF0', 'police');
  return s;
}

/** Two heroes face each other in the ring, the cup between them. */
export function arena(): Scene {
  const s = new Scene({ unit: 62, zero: [280, 100] });
  s.behind(
    sky('#2A1B62', '#6B2F8F', '#E8604A'),
    crowd(60, ['#4A2A80', '#5B3590', '#7A3F98', '#3F2474', '#9A4FA0'], 5),
  );
  for (const x of [120, 440])
    s.behind(
      `<polygon points="${x - 12},0 ${x + 12},0 ${x * 0.1 + 382},230 ${x * 0.1 + 122},230" fill="#FFF3B8" opacity=".17"/>`,
    );
  s.box(0, -0.8, 0, 7, 0.8, 7, '#E0503C', { floor: true, blocks: false });
  s.box(0.3, 0, 0.3, 6.4, 0.06, 6.4, '#FFE6B0', { floor: true });
  for (const [i, color] of ['#F4F6FB', '#FFC93C', '#3B9BE0'].entries()) {
    s.box(0.2, 0.5 + i * 0.4, 0.2, 6.6, 0.09, 0.08, color, { blocks: false });
    s.box(0.2, 0.5 + i * 0.4, 0.2, 0.08, 0.09, 6.6, color, { blocks: false });
  }
  for (const [x, z, color] of [
    [0, 0, '#FFC93C'],
    [6.6, 0, '#3B9BE0'],
    [0, 6.6, '#E0503C'],
  ] as const)
    s.box(x, 0, z, 0.4, 1.6, 0.4, color, { blocks: false });
  s.stand(1.7, 0.06, 1.7, CUP, { h: 1.6, size: 1.2 });
  s.hero('gym', 'sprint', 0.3, 2.2, 0.06, 4.8, 0.95, 1.4);
  s.hero('soccer', 'sprint', 0.3, 4.8, 0.06, 2.2, -0.95, 1.4);
  const rays = Array.from({ length: 16 }, (_, i) => {
    const reach = i % 2 ? 12 : 28;
    return `${(Math.cos((i * Math.PI) / 8) * reach).toFixed(1)},${(Math.sin((i * Math.PI) / 8) * reach).toFixed(1)}`;
  });
  s.before(
    `<g transform="translate(280 176)">${glow(0, 0, 54, '#FFF3B8', 0.9)}<polygon points="${rays.join(' ')}" fill="#FFC93C" stroke="#fff" stroke-width="3"/></g>`,
  );
  return s;
}

const CUP =
  '<path d="M-.3 0H.3V-.16H.1V-.5H-.1V-.16H-.3Z" fill="#E8A020" stroke="#7A4A08" stroke-width=".04"/><path d="M-.4 -1.3Q-.75 -1.25 -.62 -.95T-.25 -.7M.4 -1.3Q.75 -1.25 .62 -.95T.25 -.7" fill="none" stroke="#E8A020" stroke-width=".1"/><path d="M-.42 -1.4H.42Q.42 -.5 0 -.46T-.42 -1.4Z" fill="#FFC93C" stroke="#7A4A08" stroke-width=".04"/><path d="M-.28 -1.3Q-.26 -.85 -.12 -.7" fill="none" stroke="#FFF3B8" stroke-width=".09" stroke-linecap="round"/>';

/** Karts shoot out from under the chequered gate. */
export function race(): Scene {
  const s = new Scene({ unit: 52, zero: [232, 136] });
  s.behind(DAY, sun(70, 50), cloud(430, 40, 0.8), ridge(170, 26, '#8FD3C0', 17));
  s.box(-6, -0.6, -3, 22, 0.6, 19, '#74D062', { floor: true });
  s.box(-6, 0, 0.6, 22, 0.03, 4.4, '#5F6788', { floor: true, blocks: false });
  for (let i = 0; i < 20; i++)
    for (const z of [0.3, 5])
      s.box(-6 + i, 0, z, 1, 0.16, 0.3, i % 2 ? '#F0503C' : '#FFFFFF', { blocks: false });
  for (let i = 0; i < 9; i++)
    s.box(-5 + i * 2.2, 0.03, 2.75, 1.1, 0.01, 0.2, '#FFFFFF', { blocks: false, solid: false });
  for (const z of [0, 5.3]) s.box(0, 0, z, 0.4, 2.2, 0.4, '#7B61D9', { blocks: false });
  s.box(0, 2.2, 0, 0.4, 0.8, 5.7, '#FFFFFF', { blocks: false });
  const squares = Array.from({ length: 42 }, (_, i) =>
    (i + Math.floor(i / 14)) % 2
      ? ''
      : `<rect x="${(i % 14) * 0.407}" y="${Math.floor(i / 14) * 0.267}" width=".407" height=".267" fill="#26324A"/>`,
  );
  s.paint('x', 0.41, 3, 5.7, squares.join(''), 5.7, 0.8);
  kart(s, 4.7, 0.03, 1.7, 'x', '#FFC93C', 'bunny');
  kart(s, 3.5, 0.03, 3.9, 'x', '#F0503C', 'cosmo');
  tree(s, 4.2, 0, -1.4, 0.9);
  tree(s, 7, 0, -1.3, 1.1);
  lawn(s, 12);
  return s;
}

/** A runner leaps over blocks, the catcher at his heels. */
export function chase(): Scene {
  const s = new Scene({ unit: 62, zero: [280, 112] });
  s.behind(
    sky('#FF9A5A', '#FFC978', '#FFF1CF'),
    cloud(16, 56, 0.9, 0.8),
    cloud(440, 44, 0.8, 0.8),
    ridge(150, 22, '#F0A878', 12),
  );
  s.box(-2, -0.6, -2, 16, 0.6, 16, '#F7D287', { floor: true });
  s.box(5.9, 0, -0.4, 1.4, 1.2, 1.4, '#4FB0EE');
  s.box(6, 1.2, -0.2, 0.9, 0.9, 0.9, '#FFC93C');
  s.box(-0.5, 0, 5.4, 1.3, 1.2, 1.3, '#B28BFF');
  s.box(2.1, 0, -0.4, 1.3, 1.1, 1.3, '#FF8FC0');
  s.box(-0.2, 0, 1.4, 1.3, 1.7, 1.3, '#FF7A6A');
  s.box(4.4, 0, 2.6, 0.9, 0.55, 0.9, '#5CC98A');
  s.hero('soccer', 'jump', 0.3, 4.9, 0.75, 2.7, 0.5, 1.45);
  s.hero('police', 'sprint', 0.3, 2.7, 0, 4.8, 0.35, 1.5, true);
  const dust = [
    [-0.5, 0.2],
    [-0.85, 0.16],
    [-1.15, 0.11],
  ].map(([x, r]) => `<circle cx="${x}" cy="-.12" r="${r}" fill="#fff" opacity=".85"/>`);
  s.stand(2.3, 0, 5.2, dust.join(''), { solid: false, h: 0.3 });
  for (const [x, y, w] of [
    [56, 148, 70],
    [36, 172, 62],
    [66, 196, 50],
    [256, 82, 60],
    [238, 106, 66],
    [262, 130, 44],
  ])
    s.before(`<rect x="${x}" y="${y}" width="${w}" height="5" rx="2.5" fill="#fff" opacity=".8"/>`);
  return s;
}

/** Glass over the water: one tile holds, its neighbour breaks. */
export function bridge(): Scene {
  const s = new Scene({ unit: 60, zero: [244, 156] });
  s.behind(sky('#3F5BD8', '#7FB8F5', '#D9F3FF'), cloud(250, 40, 0.8), cloud(450, 74, 0.7));
  s.box(-6, -2.6, -6, 24, 0.6, 24, '#2FA9E8', { floor: true });
  s.box(-3, -2, 0, 3.4, 2, 4.2, '#FFC93C', { floor: true });
  for (let i = 0; i < 5; i++)
    for (const lane of [0, 1]) {
      if (i === 1 && lane === 1) continue;
      const [x, z] = [0.8 + i * 1.75, 0.5 + lane * 1.75];
      s.box(x, -0.2, z, 1.5, 0.2, 1.45, i === 1 ? '#FFE14E' : '#8EE8FF', {
        blocks: false,
        opacity: 0.9,
        floor: true,
      });
      s.paint(
        'y',
        x,
        0.001,
        z,
        '<path d="M.2 1.2L1.1 .2M.5 1.25L1.25 .5" stroke="#fff" stroke-width=".1" opacity=".9" stroke-linecap="round"/>',
        1.5,
        1.45,
      );
    }
  for (const z of [0.25, 3.9]) s.box(0.4, -0.34, z, 9, 0.14, 0.14, '#7B61D9', { blocks: false });
  const shard = (x: number, y: number, turn: number, size = 1.5) =>
    `<path d="M-.2 .12L.04 -.22L.24 .1Z" transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" fill="#D9FAFF" stroke="#2A7FA4" stroke-width=".025"/>`;
  s.stand(
    3.3,
    -0.7,
    3,
    shard(-0.6, 0, 20) +
      shard(0.1, 0.3, 80, 1.8) +
      shard(0.65, -0.1, 150) +
      shard(-0.1, -0.4, 200) +
      shard(0.4, 0.75, 40, 1.2) +
      shard(-0.35, 0.7, 110, 1.1),
    { solid: false, h: 0.6 },
  );
  s.hero('cosmo', 'jump', 0.3, 3.4, 0.25, 1.2, 0.5, 1.4);
  s.hero('gym', 'interact', 0.62, -0.3, 0, 3.1, 0.4, 1.15);
  return s;
}

/** A swaying bridge high between the tree tops. */
export function rope(): Scene {
  const s = new Scene({ unit: 58, zero: [280, 206] });
  s.behind(sky('#5CC4E8', '#B8ECD8', '#FFF6CF'), sun(180, 54), cloud(330, 60, 0.8));
  s.behind(
    ridge(180, 34, '#A4E0BA', 4),
    ridge(230, 30, '#74CC94', 25, 20),
    ridge(276, 26, '#4DB07A', 33, 24),
    ridge(318, 20, '#2F8F66', 37, 30),
  );
  for (const side of [-1, 1]) {
    const [x, z] = [2.85 * side, -2.85 * side];
    s.box(x - 0.35, -5, z - 0.35, 0.7, 7.3, 0.7, '#A8683C');
    s.box(x - 1.1, -0.3, z - 1.1, 2.2, 0.3, 2.2, '#D99A5B', { floor: true });
    s.box(x - 1.2, 2.3, z - 1.2, 2.4, 0.9, 2.4, '#3FB268');
    s.box(x - 0.8, 3.2, z - 0.8, 1.6, 0.7, 1.6, '#6CD07A');
  }
  // From tree to tree, straight across the picture.
  const [left, level] = s.spot(-1.8, 0, 1.8);
  const [right] = s.spot(1.8, 0, -1.8);
  const hang = (t: number) => 4 * t * (1 - t) * 30;
  const across = (t: number) => left + (right - left) * t;
  const line = (up: number, width: number) =>
    `<path d="M${left} ${level - up}Q280 ${level - up + 60} ${right} ${level - up}" fill="none" stroke="#8A5226" stroke-width="${width}"/>`;
  const planks = Array.from({ length: 13 }, (_, i) => {
    const t = (i + 0.5) / 13;
    return `<g transform="translate(${across(t).toFixed(1)} ${(level + hang(t)).toFixed(1)}) rotate(${((0.5 - t) * 26).toFixed(1)})"><path d="M-12 5L-7 -9H13L9 5Z" fill="#F2C07A" stroke="#6A3E1C" stroke-width="1.6"/><rect x="-12" y="5" width="21" height="7" fill="#B87840" stroke="#6A3E1C" stroke-width="1.6"/></g>`;
  });
  const ties = Array.from({ length: 6 }, (_, i) => {
    const t = (i + 0.5) / 6;
    return `<path d="M${across(t)} ${level + hang(t)}v-52" stroke="#8A5226" stroke-width="3"/>`;
  });
  s.behind(line(64, 4), line(-2, 6), ...planks);
  s.hero('gym', 'dance', 0.7, 0, -0.52, 0, 0.1, 1.45);
  s.hero('fire', 'interact', 0.62, -2, 0, 3, 0.4, 1.05);
  s.before(line(52, 5), ...ties);
  return s;
}

/** Bright tiles under dancing feet; the wrong ones fall. */
export function color(): Scene {
  const s = new Scene({ unit: 60, zero: [280, 100] });
  s.behind(sky('#2B1F7A', '#6B3FC0', '#FF7AC8'));
  for (const [x, tone] of [
    [70, '#4FB0EE'],
    [200, '#FFC93C'],
    [360, '#FF7AC8'],
    [490, '#5CE0A0'],
  ] as const)
    s.behind(
      `<polygon points="${x - 6},0 ${x + 6},0 ${x + 70},250 ${x - 70},250" fill="${tone}" opacity=".25"/>`,
      glow(x, 4, 46, tone, 1),
    );
  const colors = ['#F0503C', '#FFC93C', '#3FBF6B', '#3B9BF0', '#9B6BF0', '#FF7AC8'];
  for (let x = 0; x < 7; x++)
    for (let z = 0; z < 7; z++) {
      const tone = colors[(x * 2 + z * 3 + ((x * z) % 2)) % 6]!;
      const fallen = (x * 5 + z * 3) % 7 === 4 && x !== z;
      s.box(
        x * 1.5,
        fallen ? -1.3 : -0.4,
        z * 1.5,
        1.42,
        0.4,
        1.42,
        fallen ? mix(tone, '#2B1F7A', 0.35) : tone,
        { floor: true, blocks: false },
      );
    }
  s.hero('bunny', 'dance', 0.7, 3.7, 0, 3.7, 0, 1.35);
  s.hero('fire', 'dance', 0.45, 2.1, 0, 5.3, -0.1, 1.3);
  s.hero('cosmo', 'jump', 0.3, 5.3, 0.3, 2.1, 0.2, 1.3);
  return s;
}

/** Snowballs fly between the red and the blue fort. */
export function snowball(): Scene {
  const s = new Scene({ unit: 62, zero: [280, 116] });
  s.behind(
    sky('#5C9CF0', '#B4DAFF', '#FFEBDD'),
    ridge(150, 26, '#9CC2F2', 19),
    ridge(176, 18, '#C4DCFA', 23, 20),
  );
  s.box(-2, -0.6, -2, 17, 0.6, 17, '#D2E8FF', { floor: true });
  pine(s, 1, 0, 1, 0.95, '#2FA08A');
  pine(s, 3, 0, -0.8, 0.8, '#2FA08A');
  pine(s, -0.8, 0, 3, 0.8, '#2FA08A');
  const fort = (x: number, z: number, tone: string) => {
    for (let i = 0; i < 3; i++) {
      s.box(x + i * 0.75, 0, z - i * 0.75, 0.75, 0.6, 0.75, '#CFE4FF', { blocks: false });
      if (i !== 1) s.box(x + i * 0.75, 0.6, z - i * 0.75, 0.75, 0.3, 0.75, tone, { blocks: false });
    }
    flag(s, x + 0.3, 0.9, z + 0.3, tone, 1.7);
  };
  fort(-0.3, 5.9, '#F0503C');
  fort(4.6, 1, '#2F8CF0');
  s.hero('fire', 'idle', 0.2, 2.5, 0, 4.9, 0.6, 1.4, true);
  s.hero('police', 'idle', 0.2, 4.9, 0, 2.5, -0.6, 1.4, true);
  const flying = (x: number, y: number, r: number, back: number) =>
    `<path d="M${x} ${y - r}Q${x + back * 0.5} ${y - r * 1.2} ${x + back} ${y + r * 0.6}Q${x + back * 0.4} ${y + r * 0.6} ${x} ${y + r}Z" fill="#fff" opacity=".6"/><circle cx="${x}" cy="${y}" r="${r}" fill="#fff" stroke="#6F9CDC" stroke-width="2.5"/><circle cx="${x + r * 0.2}" cy="${y + r * 0.25}" r="${r * 0.6}" fill="#DCEBFF"/>`;
  s.before(flying(306, 92, 19, -60), flying(258, 142, 14, 46));
  for (let i = 0; i < 40; i++)
    s.before(
      `<circle cx="${(i * 89) % 560}" cy="${(i * 61) % 340}" r="${1.6 + (i % 3)}" fill="#fff" opacity=".85"/>`,
    );
  return s;
}
