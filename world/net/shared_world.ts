import { pagePart } from '../core/hud';
import { WNET } from '../core/net';
import { W } from '../core/world_record';
import { dropFigure } from './figures';
import { interruptQueue } from './team_queue';
import { labelAllPlots } from './village';

/** Everybody who is online may come here: nobody steals, and each builds on a plot of the own. */
export function enterSharedWorld(): void {
  WNET.pub = true;
  pagePart('chatb').hidden = false;
  pagePart('plotb').hidden = !W.village;
  const lock = document.getElementById('lockb');
  if (lock) lock.hidden = true;
  labelAllPlots();
}

/** The connection to the shared world is lost, and with it everybody there. */
export function clearPeers(): void {
  for (const peer of WNET.peers.values()) dropFigure(peer);
  WNET.peers.clear();
  interruptQueue();
}
