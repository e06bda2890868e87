/*
 * Holds the round of hide and seek that the place's modules share.
 */
import { GameRound } from '../../minigames/game';
import { HIDE } from './rules';

export const game = new GameRound(HIDE);

export const isSeeker = (id = game.me.id): boolean => game.state.seekers.includes(id);
