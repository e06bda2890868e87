/*
 * Plays the host of one campfire game over a single socket. Messages from the room and `tick` both
 * change the same state object, and after either the whole of it is sent out again. The room code
 * settles the promise once; the same listener then goes on handling joins, leaves and actions as
 * long as the socket lives.
 */
import { WebSocket } from 'ws';
import { type Camper, FIRE, type FireState } from '../app/campfire/state';

interface FireHost {
  /** What friends type to come. */
  readonly code: string;
  /** The game as the host has it. A test may change it; the next tick tells everybody. */
  readonly state: FireState;
  /** Lets so many seconds pass. */
  tick(seconds: number): void;
  close(): void;
}

/** Hosts a game at the campfire in a room of the real server, as another installation would. */
export async function openFireHost(server: string): Promise<FireHost> {
  const socket = new WebSocket(new URL('/ws?room=NEW&game=fire', server.replace('http', 'ws')));
  const state: FireState = {
    phase: 'lobby',
    night: 1,
    t: FIRE.DAY,
    fire: 60,
    wood: 0,
    wolves: 0,
    players: {},
    log: [],
  };
  const tell = () => socket.send(JSON.stringify({ t: 'state', s: state }));

  // Keyed by message type. A type without an entry changes nothing, and only a player who has
  // joined gets this far.
  const ACTIONS: Record<string, (camper: Camper, fast: boolean) => void> = {
    wood(camper, fast) {
      camper.stars++;
      // At night the same message drives a wolf off, never below zero; otherwise it brings wood,
      // two pieces when fast.
      if (state.phase === 'night') {
        camper.wolves++;
        state.wolves = Math.max(0, state.wolves - 1);
      } else {
        camper.wood += fast ? 2 : 1;
        state.wood += fast ? 2 : 1;
      }
    },
    miss: camper => void camper.miss++,
    feed(camper) {
      if (state.wood === 0) return;
      state.wood--;
      state.fire = Math.min(100, state.fire + 10);
      state.log = [`${camper.name} подкидывает дрова`, ...state.log].slice(0, 4);
    },
  };

  const code = await new Promise<string>((resolve, reject) => {
    socket.on('error', reject);
    socket.on('message', data => {
      const { t, id, code, fast, name, hero, outfit, skin } = JSON.parse(String(data));
      if (t === 'room') return resolve(code);
      if (t === 'join')
        state.players[id] = { name, hero, outfit, skin, stars: 0, miss: 0, wood: 0, wolves: 0 };
      else if (t === 'left') delete state.players[id];
      else if (state.players[id]) ACTIONS[t]?.(state.players[id], fast);
      tell();
    });
  });

  return {
    code,
    state,
    tick(seconds) {
      state.t -= seconds;
      // Half a unit a second: from 60, `tick(30)` leaves 45.
      state.fire = Math.max(0, state.fire - seconds / 2);
      // A fire that is out decides before the clock does. A new phase gets its full time, so
      // seconds beyond the old one's end are dropped.
      if (state.fire === 0) state.phase = 'lose';
      else if (state.t <= 0 && state.phase === 'day')
        Object.assign(state, { phase: 'night', t: FIRE.NIGHT, wolves: 3 + state.night });
      else if (state.t <= 0 && state.night === FIRE.NIGHTS) state.phase = 'win';
      else if (state.t <= 0) Object.assign(state, { phase: 'day', t: FIRE.DAY, night: state.night + 1 });
      state.t = Math.max(0, state.t);
      tell();
    },
    close: () => socket.close(),
  };
}
