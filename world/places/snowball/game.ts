import { solid } from '../../core/blocks';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import { P } from '../../core/player';
import { pendingQuestion } from '../../core/questions';
import type { Point } from '../../core/world_record';
import { GameRound } from '../../minigames/game';
import { snowPosOf } from './bots';
import type { Team } from './field';
import { snowballRules } from './rules';
import { type Surroundings, snowTeamOf } from './state';

const around: Surroundings = {
  whereIs(id) {
    // Nobody hits a child who solves a task.
    if (id === game.me.id) return pendingQuestion ? null : P.pos;
    const peer = WNET.peers.get(id);
    return peer?.zone === zone && !peer.busy ? peer.pos : null;
  },
  isWall: (x, z) => solid.hasAt(Math.round(x), 1, Math.round(z)),
};

export const game = new GameRound(snowballRules(around));

export const myTeam = (): Team | null => snowTeamOf(game.state, game.me.id);
export const isFrozen = (id = game.me.id): boolean => Object.hasOwn(game.state.frozen, id);

/** Half the width of a body, and how far below and above its feet it can be hit. */
const BODY = { reach: 0.55, below: 0.1, above: 1.95 };

/** The player of the other team whom a ball has reached. */
export function snowHitTest({ x, y, z }: Point, team: Team): string | undefined {
  const { state } = game;
  return Object.keys(state.teams).find(id => {
    const at = state.teams[id] === team ? null : snowPosOf(state, id, around);
    return (
      at &&
      Math.abs(at.x - x) <= BODY.reach &&
      Math.abs(at.z - z) <= BODY.reach &&
      y >= at.y - BODY.below &&
      y <= at.y + BODY.above
    );
  });
}
