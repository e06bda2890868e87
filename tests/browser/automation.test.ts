/*
 * Drives the places of the game from inside their own pages, through the names on `__world`, and
 * compares what comes back with fixed values. The first test walks through the table `USES` in a
 * single page: it goes to a zone, waits for its world, and runs the row's function there. Time
 * inside a world is moved on with `run`, so the order of writes, runs and reads within a row
 * decides its outcome. The second test stays on the main page and uses `window.__LVT` instead.
 */
import { expect, test } from 'vitest';
import type { ZoneId } from '../../common/zones';
import type { World } from '../../world/automation';
import type { SchoolLayout } from '../../world/places/school/layout';
import { PLAYED, useGame } from './harness';
import { worldOf } from './play';

const game = useGame();

/**
 * This exists for the type checker alone. Because the worlds are intersected, a row that names a
 * member of another zone still compiles, and finds it undefined only when it runs.
 */
declare const __world: World<'arena'> &
  World<'carball'> &
  World<'island'> &
  World<'laser'> &
  World<'park'> &
  World<'race'> &
  World<'school'> &
  World<'trail'> &
  World<'train'>;

/** What a program does in a place with the members of `__world` alone, and what comes of it. */
const USES: readonly (readonly [zone: ZoneId, use: () => unknown, outcome: unknown])[] = [
  [
    'race',
    () => {
      const {
        RACE,
        raceStart,
        raceMeHit,
        raceTurbo,
        raceItemUse,
        racePlace,
        raceAt,
        raceProg,
        raceEnd,
        run,
      } = __world;
      raceStart('kart', { lv: 3 });
      const cur = RACE.cur!;
      // Two laps below zero put the hero behind all the others, which makes the place 6.
      cur.me.lap = -2;
      const last = racePlace(cur);
      Object.assign(cur.me, raceAt(cur.T, cur.T.L / 2).p, {
        idx: Math.round(cur.T.N / 2),
        lap: 1,
        item: 'shield',
      });
      // Progress is rounded to the nearest half, so a small offset at the middle of the track does
      // no harm: 1.48 doubles to 2.96, rounds to 3 and gives 1.5.
      const ahead = [racePlace(cur), Math.round(2 * raceProg(cur)) / 2];
      run(4);
      raceItemUse();
      const shield = cur.me.shield > 0;
      raceMeHit(cur);
      // The first hit uses up the shield and leaves `spinT` at 0. It must be read here, since the
      // second hit does spin the hero.
      const saved = cur.me.spinT === 0;
      raceMeHit(cur);
      RACE.free = 1;
      raceTurbo();
      const invitation = { host: 'eve', name: 'Ева', until: 0, lv: 2 };
      RACE.inv.wake = invitation;
      // Comparing by identity shows that `RACE` holds the very objects read and written here, not
      // copies of them.
      const isOne = RACE.cur === cur && RACE.inv.wake === invitation;
      // These are read before `raceEnd`, which sets `RACE.cur` to null.
      const news = [isOne, cur.me.spinT > 0, cur.me.boost > 0, RACE.free];
      raceEnd();
      return [cur.lv, cur.K.laps, last, ahead, shield, saved, news, RACE.cur];
    },
    [3, 3, 6, [1, 1.5], true, true, [true, true, true, 0], null],
  ],
  [
    'arena',
    () => {
      const { AR, P, arBeginSolo, arKey, run } = __world;
      arBeginSolo();
      AR.shield!.name = 'bubble';
      // With one point already won, a single further one makes it [2, 0] and the phase "over".
      AR.score = [1, 0];
      run(4);
      let hasWarned = false;
      // A blow may miss, so there are up to twenty tries. Each one refills the hero and leaves the
      // foe at 0.1, so that one hit is enough; the loop stops as soon as the phase changes.
      for (let tries = 0; tries < 20 && AR.ph === 'fight'; tries++) {
        AR.me!.hp = AR.me!.st = 100;
        const foe = AR.foe!;
        const bot = foe.bot!;
        foe.hp = 0.1;
        bot.wind = 1;
        // `copy` returns `P.pos` itself, so the subtraction moves the hero and not the bot. He
        // ends up 1.5 to the side and is then turned to face the foe.
        P.pos.copy(bot.pos).x -= 1.5;
        P.yaw = Math.PI / 2;
        arKey('KeyF');
        run(0.1);
        // The warning is read after a tenth of a second, before the next full second runs past it.
        hasWarned = AR.telegraph!.visible;
        run(1);
      }
      run(3);
      return [AR.on, AR.shield!.name, hasWarned, AR.score, AR.ph];
    },
    [true, 'bubble', true, [2, 0], 'over'],
  ],
  [
    'egg1',
    () => {
      const { EGG, FARM, EGG_ZB, P, eggSteal, eggThrow, eggTake, eggMulAt, run } = __world;
      const nest = EGG.nests[0];
      P.pos.set(0, 1, EGG_ZB[0] + 9);
      eggSteal(nest);
      const seen = [EGG.carry!.n.k, EGG.carryMesh !== null, nest.taken];
      eggThrow();
      // Throwing empties the hands and puts the egg among the drops, from where `eggTake` picks it
      // up again.
      const lies = [EGG.carry, EGG.drops.length];
      eggTake(nest, EGG.drops[0]);
      // Crossing from 9 beyond the line at `EGG_ZB[0]` to 6 before it moves the carried egg into
      // the bag on the next tick.
      P.pos.set(0, 1, EGG_ZB[0] - 6);
      run(0.1);
      return [seen, lies, FARM.s!.bag, EGG.carry, eggMulAt(25)];
    },
    [[0, true, true], [null, 1], [{ w: 0, t: 0 }], null, 4],
  ],
  [
    'farm',
    () => {
      const { FARM, EGG_HOME, P, farmTarget, farmAct, farmTick } = __world;
      P.pos.set(EGG_HOME.trackX + 1, 0.5, EGG_HOME.trackZ0 + 3);
      farmAct(farmTarget()!);
      // The number is taken out before the ticks, so that the growth over ten steps of 0.05, half
      // a second, can be seen.
      const { spx } = FARM.s!;
      for (let i = 0; i < 10; i++) farmTick(0.05);
      return [FARM.auto, FARM.s!.spx > spx, FARM.npcs.map(({ id }) => id)];
    },
    [true, true, ['trainer', 'merchant', 'keeper']],
  ],
  [
    'park',
    () => {
      const { PARK, ARC, parkTokens, rideStart, rideEnd, arcOpen, arcKey, arcClose, run } = __world;
      // Adding the difference gives exactly two tokens, whatever the place started with: 5 would
      // get -3. The ride then costs one, which leaves the expected 1.
      parkTokens(2 - PARK.tokens);
      const wheel = PARK.rides.find(({ id }) => id === 'wheel')!;
      rideStart(wheel, { idx: 3 });
      run(1);
      const sits = [PARK.tokens, PARK.ride!.r.id, PARK.ride!.s === wheel.seats[3]];
      rideEnd();
      arcOpen('snake');
      // The elements are evaluated from left to right, so the key is pressed before `ARC.keys` is
      // asked about it.
      const takes = [ARC.on, ARC.g, ARC.cv!.width > 0, arcKey('ArrowUp', true), ARC.keys.has('ArrowUp')];
      arcClose();
      return [sits, takes, ARC.on, PARK.ride];
    },
    [[1, 'wheel', true], [true, 'snake', true, true, true], false, null],
  ],
  [
    'carball',
    () => {
      const { CB, cbStart, run } = __world;
      cbStart();
      run(4);
      Object.assign(CB.ball, { x: 89, y: 4, z: 52, last: 0 });
      run(0.1);
      return [CB.me!.human, CB.myTeam, CB.score];
    },
    [true, 0, [1, 0]],
  ],
  [
    'laser',
    () => {
      const { LT, ltBegin, ltFire, ltSnap, run } = __world;
      ltBegin(null, 'crystal');
      run(4);
      const by = LT.me!;
      // `ltFire` takes the target as an index into `LT.fs`, hence `findIndex` and not `find`.
      const who = LT.fs.findIndex(({ team }) => team !== by.team);
      // The four seconds before may have left a stun, a cooldown or a shield behind, and these
      // would change the outcome of the shot.
      Object.assign(by, { stun: 0, cd: 0 });
      Object.assign(LT.fs[who], { stun: 0, shield: 0 });
      ltFire(by, who);
      return [LT.mode, LT.fs[who].stun, by.hits, LT.beams.length > 0, ltSnap().f.length];
    },
    ['crystal', 3, 1, true, 8],
  ],
  [
    'train',
    () => {
      const { GYM, AR, gymMenu, closeMenu, run } = __world;
      gymMenu(2);
      run(0.1);
      const trains = [GYM.open, GYM.anim, AR.fx()];
      closeMenu();
      // The animation ends on the next tick after the menu closes, not in `closeMenu` alone, so a
      // short run comes before the read.
      run(0.1);
      return [trains, GYM.anim];
    },
    [[true, 'run', 'run'], null],
  ],
  [
    'school',
    () => {
      const { MG, P, SC, W, mgSend, lobbyStart, run } = __world;
      SC.unlocked = 4;
      MG.best['school-4'] = 99;
      mgSend({ a: 'lvl', lvl: 4 });
      lobbyStart();
      run(0.1);
      // This is the state during the countdown. After another 3.5 seconds the phase is "play".
      const waits = [MG.s.phase, MG.freeze];
      run(3.5);
      // The locker's index here and the `i` sent below have to agree, as the hero must stand in
      // front of the locker he hides in.
      const { x, z } = (W as unknown as { mg: SchoolLayout }).mg.lockers[3];
      P.pos.set(x, 0.5, z + 1);
      mgSend({ a: 'hide', i: 3 });
      return [waits, MG.s.phase, MG.s.lvl, SC.hid, SC.unlocked, MG.rewarded, MG.best];
    },
    [['ready', true], 'play', 4, 3, 4, false, { 'school-4': 99 }],
  ],
  [
    'island',
    () => {
      const { BOSS, ISL, P, SKY, bossSet, islTarget, skyTick, SKY_RINGS, GUIDE_DEF, zone } = __world;
      bossSet({ id: 'b1', kind: 'yeti', hp: 9, max: 9, until: 0, top: [] }, 5);
      const stands = [BOSS.mesh !== null, BOSS.next];
      bossSet(null, 7);
      P.pos.copy(ISL.animals[0].mesh.position);
      const { text } = islTarget()!;
      const wasBuilt = SKY.built;
      // Reaching the ceiling gets the rings built, so `wasBuilt` has to be read before this.
      P.pos.y = SKY.ceiling;
      skyTick(0, 0);
      // The hero is put one below the first ring. The time passed to the next tick, 7, becomes the
      // start of the run.
      P.pos.copy(SKY_RINGS[0]!).y -= 1;
      skyTick(0, 7);
      const began = SKY.run?.t0;
      const { t, goals } = GUIDE_DEF[zone]!;
      return [stands, BOSS.mesh, text, [wasBuilt, SKY.built, began], t, goals().length > 3];
    },
    [[true, 5], null, '[E] Погладить корову 🐮', [false, true, 7], 'Остров героев', true],
  ],
];

/** The trail's day lasts 310 seconds; this is a morning. */
const MORNING = new Date(310_000 * 5_600_000);

test('each place can be played by its named members', async () => {
  const page = await game.open({ profile: PLAYED, time: MORNING });
  for (const [zone, use, outcome] of USES) {
    await page.evaluate(id => window.__LVT?.go('world', { zone: id }), zone);
    const world = await worldOf(page, zone);
    // The zone is given as the message, so that a failure names its row.
    expect(await world.evaluate(use), zone).toEqual(outcome);
  }
});

test('the main page shows its screens and tables by name', async () => {
  const page = await game.open({ profile: PLAYED });
  const titles = await page.evaluate(async () => {
    const { renderShop, renderNursery, WR, NET } = window.__LVT!;
    const shown: (string | null | undefined)[] = [];
    for (const render of [renderShop, renderNursery]) {
      // Each screen has to be finished before its heading is read, or the heading would still be
      // that of the screen before.
      await render();
      shown.push(document.querySelector('#app h1, #app h2')?.textContent);
    }
    return [...shown, Object.keys(WR).length, NET];
  });
  expect(titles).toEqual(['Лавка героев', 'Питомник', 6, null]);
});
