import { BUILDING } from './building';
import { FINDS } from './finds';
import { ISLAND } from './island';
import { MINI_GAMES, PREPARATION } from './minigames';
import { FARM, NURSERY } from './pets';
import { type AnyPosted, type Arrived, deliver, type MessageTable, type SentFields } from './protocol';
import { SEA, SKY } from './side_areas';
import { ARENA, CAR_FOOTBALL, LASER, PARK, RACE } from './sports';
import { VISIT } from './visit';

/** Everything a new page of the world needs to know of the child. Fields meant for other zones are null, `rev` 0. */
const START = {
  ...VISIT.start,
  ...FINDS.start,
  ...BUILDING.start,
  ...ISLAND.start,
  ...SEA.start,
  ...SKY.start,
  ...MINI_GAMES.start,
  ...PREPARATION.start,
  ...FARM.start,
  ...NURSERY.start,
  ...RACE.start,
  ...PARK.start,
  ...CAR_FOOTBALL.start,
  ...ARENA.start,
  ...LASER.start,
} as const;

/** From the main page to the world. */
const GAME_MESSAGES = {
  init: START,
  ...VISIT.toWorld,
  ...BUILDING.toWorld,
  ...SEA.toWorld,
  ...SKY.toWorld,
  ...PREPARATION.toWorld,
  ...NURSERY.toWorld,
  ...RACE.toWorld,
  ...PARK.toWorld,
  ...ARENA.toWorld,
} as const satisfies MessageTable;

/** From the world to the main page. */
const WORLD_MESSAGES = {
  ...VISIT.toGame,
  ...FINDS.toGame,
  ...BUILDING.toGame,
  ...ISLAND.toGame,
  ...SEA.toGame,
  ...SKY.toGame,
  ...MINI_GAMES.toGame,
  ...PREPARATION.toGame,
  ...FARM.toGame,
  ...NURSERY.toGame,
  ...RACE.toGame,
  ...PARK.toGame,
  ...CAR_FOOTBALL.toGame,
  ...ARENA.toGame,
  ...LASER.toGame,
} as const satisfies MessageTable;

type GameTable = typeof GAME_MESSAGES;
type WorldTable = typeof WORLD_MESSAGES;
export type GameMessageType = keyof GameTable;
export type WorldMessageType = keyof WorldTable;

/** What a handler gets. */
export type GameMessage<Type extends GameMessageType = GameMessageType> = Arrived<GameTable, Type>;
export type WorldMessage<Type extends WorldMessageType = WorldMessageType> = Arrived<WorldTable, Type>;

/** What a sender posts; `from` is added on the way. */
export type GamePost = AnyPosted<GameTable>;
export type WorldPost = AnyPosted<WorldTable>;
/** The record that starts a page of the world. */
export type StartRecord = SentFields<typeof START>;

/** One handler for each message. */
export type GameHandlers = {
  readonly [type in GameMessageType]: (message: GameMessage<type>) => void;
};
export type WorldHandlers = {
  readonly [type in WorldMessageType]: (message: WorldMessage<type>) => void;
};

type Handlers = Parameters<typeof deliver>[4];

/** The main page's door: `world` is the window of the visit's frame. */
export function deliverFromWorld(
  event: Pick<MessageEvent, 'data' | 'source'>,
  world: unknown,
  handlers: WorldHandlers,
): void {
  deliver(event, world, 'world', WORLD_MESSAGES, handlers as Handlers);
}

/** The world's door: `game` is its parent window. A place leaves out the news of others. */
export function deliverFromGame(
  event: Pick<MessageEvent, 'data' | 'source'>,
  game: unknown,
  handlers: Partial<GameHandlers>,
): void {
  deliver(event, game, 'game', GAME_MESSAGES, handlers as Handlers);
}
