/*
 * Runs the benches one after another, in the order of the table, and prints each result beside its
 * limit. A name on the command line picks a single bench; without one they all run.
 */
import { benchCreatures } from './bench_creatures';
import { benchCrowd } from './bench_crowd';
import { benchFrame } from './bench_frame';
import { benchHeroes } from './bench_heroes';
import { benchPage } from './bench_page';
import { benchPlaces } from './bench_places';
import { benchRooms } from './bench_rooms';
import { benchKills, benchSaves } from './bench_saves';
import { benchWorld } from './bench_world';
import type { BenchResult } from './measure';

// npm run bench [page|places|frame|crowd|heroes|creatures|world|saves|kills|rooms]

const BENCHES: Record<string, () => BenchResult[] | Promise<BenchResult[]>> = {
  page: benchPage,
  places: benchPlaces,
  frame: benchFrame,
  crowd: benchCrowd,
  heroes: benchHeroes,
  creatures: benchCreatures,
  world: benchWorld,
  rooms: benchRooms,
  saves: benchSaves,
  kills: benchKills,
};

const only = process.argv[2];
for (const [name, bench] of Object.entries(BENCHES)) {
  if (only && only !== name) continue;
  for (const { name: what, value, unit, limit } of await bench()) {
    // A value equal to its limit passes, so a limit of 0 demands exactly 0.
    const over = value > limit;
    // Setting the code without exiting lets the remaining benches run and print.
    if (over) process.exitCode = 1;
    console.log(
      `${over ? '✗' : '✓'} ${what.padEnd(40)}${value.toFixed(2).padStart(9)} ${unit.padEnd(3)} of ${limit}`,
    );
  }
}
