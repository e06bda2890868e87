/** Who may say it. Friends have a room of their own; anybody may come to a shared world. */
type From = 'server' | 'host' | 'friend' | 'anybody';

export interface SocketRule {
  readonly from: From;
  /** The field that names who speaks. In other fields a player tells of things and of others. */
  readonly speaker?: 'id' | 'from' | 'thief' | 'owner' | 'a.pid';
  /** The others hear it in the server's own words, if at all. */
  readonly to?: 'server';
  /** With it a player says who it is. */
  readonly introduces?: true;
  /** The others give it back to a host who has lost it. */
  readonly givenBack?: true;
}

const server = { from: 'server' } as const;
const toServer = { from: 'anybody', to: 'server' } as const;
/** One page decides for its room. */
const host = { from: 'host' } as const;
const friend = (speaker?: SocketRule['speaker']) =>
  ({ from: 'friend', ...(speaker && { speaker }) }) as const;
const anybody = (speaker?: SocketRule['speaker']) =>
  ({ from: 'anybody', ...(speaker && { speaker }) }) as const;

/** All that is said on the sockets between pages and server, by the type in `t`. */
const MESSAGES = {
  // The room
  room: server,
  cnt: server,
  err: server,
  left: server,
  hello: { ...anybody('id'), introduces: true },
  pos: anybody('id'),
  emo: anybody('id'),
  fx: anybody('id'),

  // Teams
  q: toServer,
  unq: toServer,
  qs: server,
  match: server,

  // Building
  block: friend('id'),
  sync: host,
  built: host,
  plots: server,
  plot: server,
  plotoff: server,
  plotwipe: server,
  pb: toServer,
  pbk: server,
  pbr: server,

  // The island: bases and their creatures, the boss
  base: anybody('id'),
  steal: friend('thief'),
  stolen: friend('owner'),
  kept: friend('thief'),
  caught: friend('owner'),
  giveback: friend(),
  boss: server,
  bossWin: server,
  hit: toServer,

  // The guardian trail
  egm: server,
  egb: server,
  egi: server,
  egs: server,
  egl: server,
  egw: server,
  egr: server,
  egt: toServer,
  egd: toServer,
  egp: toServer,
  egy: anybody(),
  egu: anybody(),
  egk: anybody(),
  egx: anybody(),

  // Tools and rides
  chop: anybody(),
  shot: anybody('id'),
  ride: anybody('id'),

  // Games with rounds
  mg: { ...host, givenBack: true },
  mact: friend('a.pid'),
  sbshot: friend(),
  camp: { ...host, givenBack: true },
  cact: friend('a.pid'),

  // Car football
  cbj: friend('id'),
  cbi: friend('id'),
  cbw: host,
  cbs: host,
  cbn: host,

  // Laser tag
  ltj: friend('id'),
  ltp: friend('id'),
  ltf: friend('id'),
  lts: host,
  ltn: host,

  // The arena
  arj: friend('id'),
  arx: friend('id'),
  arp: friend('id'),
  ark: friend('id'),
  ara: friend('from'),
  arh: friend(),
  ars: host,
  are: host,

  // The campfire without 3D
  join: { ...friend('id'), introduces: true },
  wood: friend('id'),
  miss: friend('id'),
  feed: friend('id'),
  state: host,
} as const satisfies Readonly<Record<string, SocketRule>>;

export type SocketType = keyof typeof MESSAGES;

/** What a page may say. */
export type PageSays = {
  [T in SocketType]: (typeof MESSAGES)[T]['from'] extends 'server' ? never : T;
}[SocketType];

const RULES: ReadonlyMap<string, SocketRule> = new Map(Object.entries(MESSAGES));

/** A newer page may say what this server doesn't know. */
export const socketRule = (type: string): SocketRule => RULES.get(type) ?? anybody();
