import { GameRound } from '../../minigames/game';
import { SCHOOL_RULES } from './rules';
import { type SchoolPlayer, type SchoolState, schoolPlayer } from './state';

export const game = new GameRound(SCHOOL_RULES);

/** The own child in the round; none for whoever came too late for it. */
export const ownPlayer = (): SchoolPlayer | undefined => schoolPlayer(game.state as SchoolState, game.me.id);
