import { promisify } from 'node:util';
import { gunzip } from 'node:zlib';
import { flag, oneOf, orElse, type Reader, recordOf, text, textLike, whole } from '../../common/readers';
import type { Game } from '../game';
import { CARD, giftIds } from '../rules/card';
import { RECOVERY_CODE } from '../rules/codes';
import { events } from '../rules/contests';
import { packProgress } from '../rules/pack';
import { isPlayer, playerKey } from '../rules/players';
import { RATING_TABS, rating } from '../rules/rating';
import { Refusal } from '../rules/refusal';
import { accountOf, findProgress, keepProgress } from '../rules/saves';
import { syncPlayer } from '../rules/sync';
import { addTime, COURSE_IDS, COURSES, tournament } from '../rules/tournament';
import { unless, word } from '../rules/words';
import type { Limits } from './limits';
import { device, KB, key, type Routes, route } from './route';

const IDENTITY = { device, pid: unless('web', textLike(/^[\w-]{1,64}$/)) };

/** As `packProgress` gives it. A profile without medals could never be restored. */
const profile = recordOf({
  carrots: whole(0),
  netId: orElse(text(40), ''),
  packed: (value: unknown) => (value instanceof Uint8Array ? Buffer.from(value) : undefined),
});

const seconds: Reader<number> = value =>
  typeof value === 'number' && value > 0 && Number.isFinite(value) ? value : undefined;

/** A big profile is never read here: the children's games would stand still meanwhile. */
const progressReply = async (packed: Buffer) =>
  Buffer.concat([Buffer.from('{"ok":true,"data":'), await promisify(gunzip)(packed), Buffer.from('}')]);

/** What the children's pages ask. */
export function playerRoutes(game: Game, limits: Limits): Routes {
  /** Those whom the server doesn't know yet cost it room. */
  const welcome = (player: string, address: string) => {
    if (!isPlayer(game.database, player)) limits.newcomers.pass(address);
  };

  return [
    [
      'POST /api/save',
      {
        read: packProgress,
        ...route(
          {
            ...IDENTITY,
            code: textLike(RECOVERY_CODE),
            name: word,
            ver: word,
            data: profile,
            restored: unless(false, flag),
            done: unless(0, whole(0)),
          },
          ({ device, pid, code, name, ver, data, restored, done }, address) => {
            const player = playerKey(device, pid);
            limits.ofPlayer.pass(`save ${player}`);
            if (accountOf(game, code)) welcome(player, address);
            else limits.newcomers.pass(address);
            keepProgress(game, { code, name, version: ver, player, data, restored, done });
          },
          8 * KB * KB,
        ),
      },
    ],
    [
      'GET /api/restore',
      // A code of the wrong form gets the same answer as an unknown one.
      route({ code: word }, ({ code }, address) => {
        limits.wrongCodes.check(address);
        limits.ofPlayer.pass(`restore ${code}`);
        const packed = findProgress(game, code);
        if (packed) return progressReply(packed);
        limits.wrongCodes.add(address);
        throw new Refusal(404, 'Такого кода нет');
      }),
    ],
    [
      'POST /api/sync',
      route(
        { ...IDENTITY, ...CARD, ack: giftIds },
        ({ device, pid, ...card }, address) => {
          const player = playerKey(device, pid);
          limits.ofPlayer.pass(`sync ${player}`);
          welcome(player, address);
          return syncPlayer(game, player, card);
        },
        16 * KB,
      ),
    ],
    [
      'GET /api/events',
      route({ key }, ({ key }) => {
        limits.ofPlayer.pass(`events ${key}`);
        return events(game, key);
      }),
    ],
    [
      'POST /api/tourney',
      route({ ...IDENTITY, g: oneOf(COURSE_IDS), time: seconds }, ({ device, pid, g, time }, address) => {
        const player = playerKey(device, pid);
        limits.ofPlayer.pass(`time ${player}`);
        const { from, below } = COURSES[g];
        if (time < from || time >= below) throw new Refusal(400, 'Такого времени не бывает');
        welcome(player, address);
        addTime(game, player, g, time);
      }),
    ],
    [
      'GET /api/tourney',
      route({ key }, ({ key }) => {
        limits.ofPlayer.pass(`tourney ${key}`);
        return tournament(game, key);
      }),
    ],
    [
      'GET /api/rating',
      route({ key, tab: oneOf(RATING_TABS) }, ({ key, tab }) => {
        limits.ofPlayer.pass(`rating ${key}`);
        return rating(game, tab, key);
      }),
    ],
  ];
}
