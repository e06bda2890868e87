/*
 * Turns messages of the running world into profile changes, replies and page changes. Many
 * handlers pass straight to the module that keeps that part of the game; several written out here
 * also read or change WORLD, the open visit, and allow for there being none. The ready message
 * starts the exchange with a start record and the medals, and later messages may replace the
 * network mode or load another zone. Edits that carry a number are stored first and then confirmed
 * with it.
 */
import type { WorldHandlers } from '../../common/messages/messages';
import { giveArtifact } from '../core/artifacts';
import { $ } from '../core/page';
import { go } from '../core/router';
import { changeSound } from '../core/sound_settings';
import { speak } from '../core/speech';
import { toast } from '../core/toast';
import { worldLook } from '../core/world_look';
import { arResult, chooseBot, train } from './arena';
import { onlineObstacle } from './availability';
import {
  endOldWishes,
  flushBuildings,
  keepEdits,
  keepHostEdits,
  keepPlotDraft,
  keepWishes,
} from './buildings';
import { CAR_FOOTBALL_NEWS } from './car_football';
import { IN_PREPARATION } from './chase_skills';
import { moment } from './connection';
import { openUnicornChest, phoenixGift } from './daily_gifts';
import { buyFurniture, moveFurniture } from './furniture';
import { ltResult } from './laser';
import { sendMedals } from './medal_poster';
import { changeZone, isGuest, keepRoom, withoutHint } from './network_mode';
import { coverNotices, tellOnPage, tellUnread } from './notices';
import { ON_MEADOW } from './nursery';
import { keepOwnRoom } from './own_room';
import { changeTokens, winInPark } from './park';
import { askOverWorld } from './question_overlay';
import { endRace } from './race';
import { raceBuy, tellGarage, useTurbo } from './race_garage';
import { forgetResume, rsBeat } from './resume';
import { pay } from './rewards';
import { openShopOverWorld } from './shop_overlay';
import { SIDE_AREAS } from './side_areas';
import { startRecord } from './start_record';
import { endGame, winBoss, winCamp } from './victories';
import { send, WORLD } from './visit';
import {
  chooseCompanion,
  findSecret,
  keepCrystals,
  keepFarm,
  keepPets,
  keepTreasure,
  openChest,
  shiftIslandEdits,
} from './world_records';
import { loadZone, worldFail } from './zone_page';

/** The world waits with what it tells other players until it is written down. */
function confirm(n: number | null): void {
  // Without a number there is no reply, and no early flush either. With one, the flush must stay
  // ahead of the message, or the world would hear "kept" while the edits were still pending.
  if (n === null) return;
  flushBuildings();
  send({ t: 'kept', n });
}

/** What the main page does with each message of the world. */
export const HANDLERS: WorldHandlers = {
  ready({ zone }) {
    if (!WORLD) return;
    // The browser's Back button may have brought an earlier page.
    WORLD.zone = zone ?? WORLD.zone;
    WORLD.covered = false;
    // The start record is built while the mode still has its hint; removing the hint earlier would
    // hide it from startRecord. A failure in any step is shown over the world and then thrown on,
    // so it does not vanish here.
    try {
      shiftIslandEdits();
      endOldWishes();
      send(startRecord(WORLD.zone, WORLD));
      sendMedals();
      tellUnread();
      WORLD.mode = withoutHint(WORLD.mode);
      phoenixGift();
    } catch (failure) {
      worldFail(String(failure));
      throw failure;
    }
  },
  gpu(message) {
    if (!WORLD) return;
    // The stored message also marks that the graphics have reported, which the error handler
    // relies on to tell a late nuisance from a failed start.
    WORLD.gpu = message;
    clearTimeout(WORLD.dog);
    // It was only late.
    $('.worldwrap > .wfail')?.remove();
  },
  error({ msg, soft }) {
    // A soft error goes to the console only once the graphics have reported. The same error before
    // that, or any other error, shows the failure.
    if (soft && WORLD?.gpu) console.error(`world: ${msg}`);
    else worldFail(msg);
  },
  zone(wish) {
    if (!WORLD) return;
    // A notice from changeZone wins; the text sent with the wish is used when there is none. The
    // new mode is stored before loadZone runs.
    const { mode, zone, toast: notice = wish.say } = changeZone(WORLD.mode, wish, moment());
    WORLD.mode = mode;
    loadZone(zone);
    // For the page that comes: the old one is gone.
    if (notice) tellOnPage(notice);
  },
  roomCode({ code }) {
    if (!WORLD || !code) return;
    // This stands before the network check, so a school visit without a network gets it too.
    if (WORLD.zone === 'school') rsBeat();
    if (!WORLD.mode.net) return;
    WORLD.mode = keepRoom(WORLD.mode, code, moment());
    WORLD.roomCode = code;
    // Read again after keepRoom, because the mode was just replaced and the old net may lack the
    // lasting address. Guests do not record the room as their own.
    const { net } = WORLD.mode;
    if (net?.host) keepOwnRoom(net);
  },
  // Switching it off forgets the saved visit even when no world is open.
  resume({ on }) {
    if (WORLD) WORLD.rsOn = on;
    if (!on) forgetResume();
  },
  arBuy: train,
  arBot: chooseBot,
  arResult,
  arOnline() {
    // An obstacle ends in a notice, and the child stays where they are.
    if (onlineObstacle()) toast('Нужен интернет и включённый онлайн');
    else go('world', { zone: 'train', pub: true, queue: 'arena' });
  },
  readable: coverNotices,
  exit: () => go('home'),
  shop: () => void openShopOverWorld(),
  speak: ({ text }) => speak(text),
  ask: ({ diff, subj }) => askOverWorld(diff, subj),

  save: ({ zone, got }) => keepCrystals(zone ?? 'island', got),
  chest({ zone }) {
    if (zone) openChest(zone);
  },
  pets: ({ pets }) => keepPets(pets),
  income: ({ n }) => pay('income', { n }),
  secret: findSecret,
  fruit: () => pay('fruit'),
  wood: () => pay('wood'),
  uniChest: openUnicornChest,
  artifact: () => giveArtifact('chest'),
  bossWin: winBoss,
  campWin: winCamp,
  mgWin: endGame,
  parkTok: changeTokens,
  parkWin: winInPark,
  raceWin: endRace,
  // Inside the method the name means the imported function, not this handler, so it does not call
  // itself. The garage is told whatever came of the purchase.
  raceBuy(wish) {
    raceBuy(wish);
    tellGarage();
  },
  raceTurboUse: useTurbo,
  ltResult,
  treasure: ({ id }) => keepTreasure(id),
  // What a guest builds belongs to the host of the room.
  edits({ zone, edits }) {
    // Edits without a zone are dropped as well, since there is nowhere to file them.
    if (zone && WORLD && !isGuest(WORLD.mode)) keepEdits(zone, edits);
  },
  hostEdits({ edits, guests, n }) {
    // Leaving here also skips the confirmation, so a page that is not hosting never claims to have
    // kept the edits.
    if (!edits || !WORLD?.mode.net?.host) return;
    keepHostEdits(edits, guests);
    confirm(n);
  },
  plotDraft({ draft }) {
    if (draft) keepPlotDraft(draft);
  },
  ...SIDE_AREAS,
  ...CAR_FOOTBALL_NEWS,
  furnBuy: ({ id }) => buyFurniture(id),
  furnUse: ({ id, d }) => moveFurniture(id, d),
  wishes({ wishes, moves, n }) {
    keepWishes(wishes, moves);
    confirm(n);
  },
  farmSave: ({ farm }) => keepFarm(farm),
  raceEv({ ev }) {
    if (WORLD) WORLD.raceEv = ev;
  },
  setComp({ id }) {
    // The new look is sent only if the choice was accepted.
    if (chooseCompanion(id)) send({ t: 'look', look: worldLook() });
  },
  sndSet: ({ cfg }) => changeSound(cfg ?? {}),
  ...ON_MEADOW,
  ...IN_PREPARATION,
};
