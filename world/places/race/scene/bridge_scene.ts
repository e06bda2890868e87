/*
 * Builds the moving parts of a drawbridge and poses them from the race clock alone. The builder
 * leaves a closure over its meshes in the module's pose variable, and drawbridgeSet runs it;
 * before a bridge is built that call does nothing.
 */
import { type Group, Mesh, SphereGeometry } from 'three';
import { litBoxes } from '../../../drawing/box_model';
import { glowMaterial } from '../../../drawing/materials';
import { drawbridgeOpen, drawbridgeWarns } from '../rules/drawbridge';
import { headingOf } from '../rules/racer';
import type { Drawbridge, RaceTrack } from '../tracks/track';

const red = glowMaterial('#FF3B2F', 0.8);
const green = glowMaterial('#3FD86B', 0.8);

let pose: ((clock: number) => void) | null = null;

/** Two leaves over the gap, a barrier before each, and lamps at the barriers' ends. */
export function addDrawbridge(track: RaceTrack, { g0, g1 }: Drawbridge, group: Group): void {
  const { S, Tn, Nr, L, N, w, y } = track;
  const mid = Math.floor((g0 + g1) / 2);
  // g0 and g1 are sample numbers, and L / N is the way between two samples: 12 samples on a track
  // of length 600 with 300 samples make 24.
  const length = ((g1 - g0) * L) / N;
  const along = Tn[mid]!;
  // Places a mesh relative to the middle of the gap: ahead runs along the road, off runs across
  // it.
  const place = (mesh: Mesh, ahead: number, height: number, off = 0) => {
    mesh.position.set(
      S[mid]!.x + ahead * along.x + off * Nr[mid]!.x,
      height,
      S[mid]!.z + ahead * along.z + off * Nr[mid]!.z,
    );
    mesh.rotation.y = headingOf(track, mid);
  };
  const sides = [-1, 1] as const;
  const leaves = sides.map(() =>
    litBoxes([
      { size: [2 * (w + 1), 0.45, length / 2], at: [0, 0, 0], color: '#8A5A2B' },
      { size: [2 * w, 0.05, 0.5], at: [0, 0.24, 0], color: '#FFC93C' },
    ]),
  );
  const barriers = sides.map(side => {
    const bar = litBoxes([{ size: [2 * w + 1, 0.3, 0.35], at: [0, 0, 0], color: '#E0503C' }]);
    place(bar, side * (length / 2 + 1.5), y + 0.9);
    return bar;
  });
  const lamps = sides.flatMap(side =>
    sides.map(edge => {
      const lamp = new Mesh(new SphereGeometry(0.4, 12, 8), green);
      place(lamp, side * (length / 2 + 1.5), y + 3.2, edge * (w + 1));
      return lamp;
    }),
  );
  group.add(...leaves, ...barriers, ...lamps);

  pose = clock => {
    const open = drawbridgeOpen(clock);
    const warns = drawbridgeWarns(clock);
    // Closed, a leaf is centred a quarter of the gap from the middle, so the two halves meet. With
    // open at 1 and a gap of 12, the centre moves from 3 out to 11, which clears the gap.
    for (const [k, side] of sides.entries())
      place(leaves[k]!, side * (length / 4 + open * (length / 2 + 2)), y - 0.18);
    for (const bar of barriers) bar.visible = warns.barriers;
    for (const [k, lamp] of lamps.entries()) {
      lamp.material = warns.lamps ? red : green;
      // Warning lamps change every quarter second, and k makes the two at one barrier take turns:
      // at 0.3 s lamp 0 is dark (1 + 0 is odd) and lamp 1 is lit.
      lamp.visible = !warns.lamps || (Math.floor(4 * clock) + k) % 2 === 0;
    }
  };
  // The leaves have no place of their own until the pose has run once.
  pose(0);
}

/** It moves by the clock of the race, and keeps its pose between races. */
export function drawbridgeSet(clock: number): void {
  pose?.(clock);
}
