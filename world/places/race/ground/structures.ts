/*
 * Builds what stands along a track: tunnels, bridge supports, arches and the base of the
 * drawbridge. The builders walk along the samples of the track and step sideways in metres from
 * its middle line; trackCell turns such a pair into a column of the world, so the structures
 * follow the bends. Which blocks the walls, roofs, pillars and arches are made of depends on the
 * theme of the land.
 */
import { setBlock } from '../../../core/blocks';
import { column, nearest } from '../../../ground/builder';
import type { Theme } from '../layout';
import { type Drawbridge, type Feature, type RaceTrack, trackCell } from '../tracks/track';

interface Look {
  wall: string;
  roof: string;
  cover: string;
  pillar: string;
  cap: string;
  /** Under bridges. */
  floor: string;
  bands: readonly string[];
}

const LOOKS: Record<Theme, Look> = {
  rain: {
    wall: 'baseB',
    roof: 'candyB',
    cover: 'grass',
    pillar: 'cloudB',
    cap: 'cloudB',
    floor: 'ice',
    bands: ['baseR', 'candyB', 'baseY', 'baseG', 'baseB', 'crystalB'],
  },
  forest: {
    wall: 'stone',
    roof: 'dirt',
    cover: 'leaf',
    pillar: 'wood',
    cap: 'wood',
    floor: 'ice',
    bands: ['wood', 'wood', 'leaf'],
  },
  city: {
    wall: 'brick',
    roof: 'metal',
    cover: 'path',
    pillar: 'metal',
    cap: 'lamp',
    floor: 'stone',
    bands: ['metal', 'metal', 'lamp'],
  },
};

/** Rings of gold at both ends, in samples. */
const GOLD_RING = 4;

export function buildTrackTunnel(track: RaceTrack, { i0, i1 }: Feature, theme: Theme): void {
  const { wall, roof, cover } = LOOKS[theme];
  // `track.w` is half the width of the road. The walls, two blocks thick, begin at least 1.5
  // metres past its edge.
  const side = Math.ceil(track.w + 1.5);
  for (let i = i0; i <= i1; i++) {
    const isEnd = i - i0 < GOLD_RING || i1 - i < GOLD_RING;
    for (let off = -side - 1; off <= side + 1; off++) {
      const [x, z] = trackCell(track, i, off);
      const away = Math.abs(off);
      if (away >= side) column(x, 1, 7, z, isEnd ? 'gold' : wall);
      setBlock(x, 8, z, isEnd ? 'gold' : roof);
      setBlock(x, 9, z, roof);
      // Heaps a mound over the roof: each layer ends 1.5 metres nearer to the middle, at side -
      // 0.5 for height 10 and at side - 8 for height 15.
      for (let y = 10; y <= 15 && away <= side + 1 - 1.5 * (y - 9); y++) setBlock(x, y, z, cover);
    }
    // Lamps hang under the roof in pairs, at samples 7, 21, 35 and so on from the entrance.
    if ((i - i0) % 14 !== 7) continue;
    for (const off of [-3, 3]) {
      const [x, z] = trackCell(track, i, off);
      setBlock(x, 7, z, 'lamp');
    }
  }
}

export function buildTrackSupports(track: RaceTrack, { k, i0, i1 }: Feature, theme: Theme): void {
  const { pillar, cap, floor } = LOOKS[theme];
  const { w, H } = track;
  for (let i = i0; i <= i1; i++) {
    for (let off = -w - 7; off <= w + 7; off++) {
      const [x, z] = trackCell(track, i, off);
      setBlock(x, 0, z, floor);
    }
    // The pillar stops at least 0.6 below the road: at a road height of 5 it reaches block 4 and
    // the cap takes block 5. Under a road lower than about 1.6 there is no room for one.
    const top = Math.floor(H[i]! - 0.6);
    if (top < 1 || (i - i0) % 7 !== 0) continue;
    for (const off of [-w + 1, w - 1]) {
      const [x, z] = trackCell(track, i, off);
      column(x, 1, top, z, pillar);
      if (k !== 'rainbow') setBlock(x, top + 1, z, cap);
    }
  }
}

const ARCH_STEPS = 90;

export function buildTrackArch(track: RaceTrack, { i0 }: Feature, theme: Theme): void {
  for (let k = 0; k <= ARCH_STEPS; k++) {
    const angle = (Math.PI * k) / ARCH_STEPS;
    for (const [band, kind] of LOOKS[theme].bands.entries()) {
      // Half an ellipse from one side of the course to the other. Band 0 stands 1.5 metres past
      // the edges and peaks at height 12; each further band is 0.9 larger, less than a block, so
      // no gap opens between them at the top.
      const y = nearest(1 + (11 + 0.9 * band) * Math.sin(angle));
      const off = (track.w + 1.5 + 0.9 * band) * Math.cos(angle);
      for (const i of [i0 - 2, i0, i0 + 2]) {
        const [x, z] = trackCell(track, i, off);
        setBlock(x, y, z, kind);
      }
    }
  }
}

/** Water beside and under the gap, and a lit post at each corner. */
export function buildDrawbridgeBase(track: RaceTrack, { g0, g1 }: Drawbridge): void {
  const reach = track.w + 22;
  for (let i = g0 - 2; i <= g1 + 1; i++)
    for (let off = -reach; off <= reach; off++) {
      const [x, z] = trackCell(track, i, off);
      setBlock(x, 0, z, 'ice');
    }
  // One sample before the water and two after it, so the posts stand on the banks.
  for (const i of [g0 - 3, g1 + 3])
    for (const off of [-track.w - 1, track.w + 1]) {
      const [x, z] = trackCell(track, i, off);
      column(x, 1, 9, z, 'metal');
      setBlock(x, 10, z, 'lamp');
    }
}
