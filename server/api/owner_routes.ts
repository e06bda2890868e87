import { flag, listOf, optional, type Reader, text, tupleOf } from '../../common/readers';
import type { Game, LiveWorlds } from '../game';
import { count } from '../rules/card';
import * as owner from '../rules/owner';
import { Refusal } from '../rules/refusal';
import { unless, word, words } from '../rules/words';
import type { Limits } from './limits';
import { device, KB, key, ownerRoute, type Routes, route } from './route';
import type { OwnerSignIns } from './sign_in';

const medals: Reader<number> = value => {
  const read = count(value);
  return read && read <= 1_000_000 ? read : undefined;
};

/** What the administration's pages ask. */
export function ownerRoutes(game: Game, live: LiveWorlds, limits: Limits, signIns: OwnerSignIns): Routes {
  return [
    [
      'POST /api/admin/login',
      route(
        { pw: text() },
        ({ pw }, address) => {
          limits.wrongPasswords.check(address);
          const token = signIns.signIn(pw);
          if (token) return { token };
          limits.wrongPasswords.add(address);
          throw new Refusal(401, 'Неверный пароль');
        },
        KB,
      ),
    ],
    ['GET /api/admin/players', ownerRoute({}, () => ({ players: owner.allPlayers(game) }))],
    ['GET /api/admin/saves', ownerRoute({}, () => ({ saves: owner.allSaves(game) }))],
    ['GET /api/admin/online', ownerRoute({}, () => owner.whoIsOnline(game, live))],
    [
      'POST /api/admin/cloudcode',
      ownerRoute({ acct: text(40) }, ({ acct }) => owner.giveFurtherCode(game, acct)),
    ],
    [
      'POST /api/admin/gift',
      ownerRoute(
        {
          keys: listOf(key),
          note: unless('', words(120)),
          medals: optional(medals),
          items: optional(tupleOf(tupleOf(words(40), words(80), unless('', words(80))))),
        },
        ({ keys, note, medals, items }) => {
          if (!medals === !items)
            throw new Refusal(400, 'В подарке должны быть медали, от 1 до 1 000 000, или вещь');
          return { count: owner.giveToAll(game, keys, { medals, items, note: note.trim() }) };
        },
        KB * KB,
      ),
    ],
    ['POST /api/admin/remove', ownerRoute({ key }, ({ key }) => owner.hidePlayer(game, key))],
    [
      'POST /api/admin/ban',
      ownerRoute({ dev: device, name: word, off: unless(false, flag) }, ({ dev, name, off }) =>
        off ? owner.liftBan(game, dev) : owner.ban(game, live, dev, name),
      ),
    ],
    [
      'POST /api/admin/boss',
      ownerRoute({}, () => {
        if (!live.callBoss()) throw new Refusal(409, 'Босс уже на острове');
      }),
    ],
    ['POST /api/admin/plotclear', ownerRoute({ key }, ({ key }) => owner.clearPlot(game, live, key))],
  ];
}
