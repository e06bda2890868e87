/*
 * Supplies the scenery that several scenes share, in two forms. Some functions put boxes and
 * upright drawings straight into a scene, in metres. Others only return SVG in metres, with the
 * foot at zero and up as minus, for the caller to stand somewhere. What goes into a scene is
 * sorted by depth later, so the calls need not run from back to front.
 */
import type { HeroId } from '../../common/heroes';
import { seededRandom } from '../../common/random';
import { mix, rim } from './paint';
import type { Scene } from './scene';

const WOOD = '#A8683C';
const LEAF = '#3FA66B';

/**
 * The point is the middle of the trunk's foot, and the whole tree is 2.5 m tall at size 1. The
 * trunk reaches 0.1 m into the crown, so no gap opens between them.
 */
export function tree(s: Scene, x: number, y: number, z: number, size = 1, color = LEAF): void {
  s.box(x - 0.18 * size, y, z - 0.18 * size, 0.36 * size, 1.1 * size, 0.36 * size, WOOD);
  s.box(x - 0.8 * size, y + 1 * size, z - 0.8 * size, 1.6 * size, 0.9 * size, 1.6 * size, color);
  s.box(x - 0.5 * size, y + 1.9 * size, z - 0.5 * size, size, 0.6 * size, size, mix(color, '#FFE97A', 0.18));
}

export function pine(s: Scene, x: number, y: number, z: number, size = 1, color = '#2B7F66'): void {
  s.box(x - 0.15 * size, y, z - 0.15 * size, 0.3 * size, 0.5 * size, 0.3 * size, WOOD);
  // Each tier is 0.6 high and starts where the last one ends, from 0.5 up to 2.9 at size 1. Higher
  // tiers get 7% more white each.
  for (const [i, wide] of [1.7, 1.25, 0.8, 0.36].entries())
    s.box(
      x - (wide / 2) * size,
      y + (0.5 + i * 0.6) * size,
      z - (wide / 2) * size,
      wide * size,
      0.6 * size,
      wide * size,
      mix(color, '#FFFFFF', i * 0.07),
      { blocks: false },
    );
}

export function flower(s: Scene, x: number, y: number, z: number, color: string): void {
  s.stand(
    x,
    y,
    z,
    `<path d="M0 0V-.3" stroke="#2F8A55" stroke-width=".06"/><rect x="-.13" y="-.46" width=".26" height=".26" rx=".07" fill="${color}" stroke="${rim(color)}" stroke-width=".025"/><rect x="-.045" y="-.375" width=".09" height=".09" rx=".03" fill="#FFF3B8"/>`,
    { h: 0.4, w: 0.2, solid: false },
  );
}

/**
 * The group is lifted by the radius so that the ball rests on its foot point. A pattern is
 * therefore drawn around the ball's middle, and it lies under the outline.
 */
export function ball(color: string, radius: number, pattern = ''): string {
  const id = `b${color.slice(1)}${radius}`.replace('.', '_');
  return `<radialGradient id="${id}" cx=".34" cy=".28" r=".8"><stop stop-color="#fff"/><stop offset=".45" stop-color="${color}"/><stop offset="1" stop-color="${mix(color, '#2B2370', 0.5)}"/></radialGradient><g transform="translate(0 ${-radius})"><circle r="${radius}" fill="url(#${id})"/>${pattern}<circle r="${radius}" fill="none" stroke="${rim(color)}" stroke-width=".04"/></g>`;
}

/** The black patches of a football. */
export function patches(radius: number): string {
  // Five directions 72 degrees apart; -90 is straight up because y runs down.
  const degrees = [0, 1, 2, 3, 4].map(i => i * 72 - 90);
  const across = (turn: number) => Math.cos((turn * Math.PI) / 180);
  const down = (turn: number) => Math.sin((turn * Math.PI) / 180);
  // The squeeze applies before the turn, so it flattens a patch along the direction it is turned
  // to. At 0.5 the outer patches look foreshortened, as on the curve of a ball.
  const five = (x: number, y: number, r: number, squeeze: number, turn: number) =>
    `<polygon transform="translate(${x * radius} ${y * radius}) rotate(${turn}) scale(${squeeze} 1)" points="${degrees
      .map(a => `${(across(a) * r * radius).toFixed(3)},${(down(a) * r * radius).toFixed(3)}`)
      .join(' ')}" fill="#26324A"/>`;
  const seams = degrees.map(
    a =>
      `<path d="M${across(a) * 0.3 * radius} ${down(a) * 0.3 * radius}L${across(a) * 0.72 * radius} ${down(a) * 0.72 * radius}" stroke="#26324A" stroke-width="${radius * 0.05}"/>`,
  );
  const outer = degrees.map(a => five(across(a) * 0.84, down(a) * 0.84, 0.26, 0.5, a));
  // Seams come first: they start at 0.3 of the radius, just under the corners of the middle patch,
  // which reach 0.31.
  return [...seams, five(0, 0, 0.31, 1, 0), ...outer].join('');
}

export function egg(color: string, spots: string, size = 1): string {
  const id = `egg${color.slice(1)}`;
  // Stands on zero and is 1.36 m tall at size 1. The path is used twice, for the body and for the
  // outline over the spots.
  const shape = 'M0 0C-.42 0-.58-.3-.52-.62-.46-1-.22-1.36 0-1.36S.46-1 .52-.62C.58-.3 .42 0 0 0Z';
  return `<g transform="scale(${size})"><radialGradient id="${id}" cx=".32" cy=".25" r=".9"><stop stop-color="#fff"/><stop offset=".4" stop-color="${color}"/><stop offset="1" stop-color="${mix(color, '#2B2370', 0.42)}"/></radialGradient><path d="${shape}" fill="url(#${id})"/><g fill="${spots}" opacity=".85"><circle cx="-.24" cy="-.46" r=".12"/><circle cx=".1" cy="-.82" r=".14"/><circle cx=".24" cy="-.3" r=".1"/><circle cx="-.18" cy="-1.04" r=".07"/><circle cx="-.05" cy="-.18" r=".06"/></g><path d="${shape}" fill="none" stroke="${rim(color)}" stroke-width=".035"/></g>`;
}

const wheel = (r: number) =>
  `<circle r="${r}" fill="#2A2F45"/><circle r="${r * 0.52}" fill="#E9EEF6"/><circle r="${r * 0.2}" fill="#5B6780"/>`;

/** A car that drives to the lower right ('x') or to the lower left ('z'), with its middle at a point. */
export function kart(
  s: Scene,
  x: number,
  y: number,
  z: number,
  to: 'x' | 'z',
  color: string,
  hero?: HeroId,
): void {
  // Along the car and across it, from the rear left corner of its floor plan.
  const box = (
    along: number,
    up: number,
    across: number,
    length: number,
    height: number,
    width: number,
    tone: string,
  ) =>
    to === 'x'
      ? s.box(x - 1.2 + along, y + up, z - 0.7 + across, length, height, width, tone, { blocks: false })
      : s.box(x - 0.7 + across, y + up, z - 1.2 + along, width, height, length, tone, { blocks: false });
  const white = '#F4F6FB';
  // The parts are stacked by hand: the body ends at 0.25 + 0.36 = 0.61, where the next two begin,
  // and the rear one ends at 0.91, where the white bar begins. Change one height and the others
  // must follow.
  box(0, 0.25, 0, 2.4, 0.36, 1.4, color);
  box(1.5, 0.61, 0.15, 0.8, 0.22, 1.1, mix(color, '#FFFFFF', 0.12));
  box(0, 0.61, 0.12, 0.5, 0.3, 1.16, mix(color, '#1D1A4F', 0.15));
  box(-0.1, 0.91, 0, 0.36, 0.12, 1.4, white);
  // The side that is seen, with its wheels, and the front.
  const wheels = (a: number, b: number) =>
    `<g transform="translate(${a} .42)">${wheel(0.36)}</g><g transform="translate(${b} .42)">${wheel(0.36)}</g><rect x="${Math.min(a, b) + 0.5}" y=".1" width=".5" height=".12" rx=".05" fill="#fff" opacity=".85"/>`;
  // Painted 0.005 m outside the body so that it sorts in front of it. The right side is measured
  // from the front of the car backwards, so its wheel positions are mirrored: 2.4 - 0.5 = 1.9 and
  // 2.4 - 1.95 = 0.45.
  if (to === 'x') s.paint('z', x - 1.2, y + 0.62, z + 0.705, wheels(0.45, 1.9), 2.4, 0.62);
  else s.paint('x', x + 0.705, y + 0.62, z + 1.2, wheels(0.5, 1.95), 2.4, 0.62);
  const lamps =
    '<rect x=".1" y=".08" width=".3" height=".18" rx=".08" fill="#FFF3B8"/><rect x="1" y=".08" width=".3" height=".18" rx=".08" fill="#FFF3B8"/><rect x=".5" y=".12" width=".4" height=".12" rx=".05" fill="#2A2F45"/>';
  // The lamps are symmetric across the 1.4 m width, so one drawing suits both directions.
  if (to === 'x') s.paint('x', x + 1.205, y + 0.6, z + 0.7, lamps, 1.4, 0.4);
  else s.paint('z', x - 0.7, y + 0.6, z + 1.205, lamps, 1.4, 0.4);
  // The driver sits 0.2 m behind the middle. That keeps the figure's extent behind the bonnet,
  // which starts 0.3 m ahead of the middle and so is drawn over the figure.
  if (hero)
    s.hero(
      hero,
      'drive',
      0.2,
      x + (to === 'x' ? -0.2 : 0),
      y + 0.35,
      z + (to === 'z' ? -0.2 : 0),
      to === 'x' ? 0.7 : -0.7,
      1.1,
    );
}

/** A pole with a flag that blows to the right. */
export function flag(s: Scene, x: number, y: number, z: number, color: string, height = 2): void {
  // The extent covers just the pole, so the cloth, which reaches more than a metre to the right,
  // counts neither for sorting nor for the shadow.
  s.stand(
    x,
    y,
    z,
    `<path d="M0 0V${-height}" stroke="#F4F6FB" stroke-width=".09" stroke-linecap="round"/><path d="M.04 ${-height}q.3-.14 .55 0t.55 0v.62q-.28 .14-.55 0t-.55 0Z" fill="${color}" stroke="${rim(color)}" stroke-width=".035"/>`,
    { h: height, w: 0.1 },
  );
}

/** Tufts of grass and some flowers on the lawn before the scene. */
export function lawn(
  s: Scene,
  from = 7.5,
  petals: readonly string[] = ['#FF7AC8', '#FFC93C', '#FFFFFF'],
): void {
  // The seed follows from the starting distance, so lawns with the same `from` have the same
  // layout.
  const random = seededRandom(from * 10);
  for (let i = 0; i < 26; i++) {
    const near = from + random() * 8;
    const across = (random() - 0.5) * 13;
    // `near` is x + z, the depth in the picture, and `across` is x - z, the place sideways. A near
    // of 10 and an across of 4 give x = 7 and z = 3.
    const [x, z] = [(near + across) / 2, (near - across) / 2];
    // Every fourth plant is a flower and the petals take turns: i = 16 gives 4 % 3 = 1, the second
    // colour. The list must not be empty.
    if (i % 4 === 0) flower(s, x, 0, z, petals[(i / 4) % petals.length]!);
    else
      s.stand(
        x,
        0,
        z,
        '<path d="M-.16 0L-.2 -.2L-.08 -.08L0 -.3L.08 -.08L.2 -.2L.16 0Z" fill="#2F9A4F" opacity=".75"/>',
        { h: 0.2, w: 0.1, solid: false },
      );
  }
}
