/*
 * Brings the rules of each arcade game together with the function that draws it, in one table by
 * game id.
 */
import type { ArcadeGameId } from './cabinets';
import { type ArcadeGame, game, type Play } from './game';
import { blocksRules } from './games/blocks';
import { drawBlocks } from './games/blocks_view';
import { breakoutRules } from './games/breakout';
import { drawBreakout } from './games/breakout_view';
import { flappyRules } from './games/flappy';
import { drawFlappy } from './games/flappy_view';
import { ghostsRules } from './games/ghosts';
import { drawGhosts } from './games/ghosts_view';
import { memoryRules } from './games/memory';
import { drawMemory } from './games/memory_view';
import { raceRules } from './games/race';
import { drawRace } from './games/race_view';
import { seaBattleRules } from './games/seabattle';
import { drawSeaBattle } from './games/seabattle_view';
import { snakeRules } from './games/snake';
import { drawSnake } from './games/snake_view';
import { spaceRules } from './games/space';
import { drawSpace } from './games/space_view';
import { tirRules } from './games/tir';
import { drawTir } from './games/tir_view';

/**
 * The Record type asks for exactly one entry per id, so an id without a game does not compile.
 * Each call of game runs once, when this module loads, and its result is a function that makes a
 * game from a Play. Both arguments of an entry must work on the same state: drawSnake reads the
 * Snake that snakeRules changes.
 */
export const ARC_MAKERS: Record<ArcadeGameId, (play: Play) => ArcadeGame> = {
  seabattle: game(seaBattleRules, drawSeaBattle),
  snake: game(snakeRules, drawSnake),
  blocks: game(blocksRules, drawBlocks),
  breakout: game(breakoutRules, drawBreakout),
  space: game(spaceRules, drawSpace),
  ghosts: game(ghostsRules, drawGhosts),
  race: game(raceRules, drawRace),
  flappy: game(flappyRules, drawFlappy),
  memory: game(memoryRules, drawMemory),
  tir: game(tirRules, drawTir),
};
