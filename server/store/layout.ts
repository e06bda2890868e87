/**
 * The database's layout, a step for each version that was ever in use: a step that has been released is never
 * changed, only followed by another. Times are milliseconds since 1970, weeks and days are texts like 2026-12-21.
 */
export const LAYOUT_STEPS: readonly string[] = [
  `
  -- A child's saved progress, packed. Its codes are kept as hashes only.
  create table accounts (
    id text primary key,
    name text not null,
    -- Who plays on with this progress: the newest device.
    player text not null,
    medals integer not null,
    version text not null,
    at integer not null,
    further_codes integer not null default 0,
    data blob not null
  ) strict;
  create table codes (
    hash text primary key,
    account text not null references accounts (id)
  ) strict, without rowid;
  -- The last state of each of the past days.
  create table daily_saves (
    account text not null references accounts (id),
    day text not null,
    data blob not null,
    primary key (account, day)
  ) strict;
  -- Which players save there, and how shared worlds know them.
  create table savers (
    player text primary key,
    account text not null references accounts (id),
    net_id text not null
  ) strict, without rowid;
  create index savers_of_account on savers (account);

  -- A player is one child on one device; the key is its only secret. The card is what its last sync told.
  create table players (
    key text primary key,
    device text not null,
    public_name text not null,
    name_key text not null unique,
    card text not null,
    listed integer not null,
    seen integer not null,
    hidden integer not null default 0
  ) strict;
  create index players_of_device on players (device);
  -- until 0 is for ever.
  create table frames (
    player text not null,
    id text not null,
    until integer not null,
    primary key (player, id)
  ) strict, without rowid;
  create table gifts (
    id text primary key,
    player text not null,
    at integer not null,
    medals integer not null,
    items text not null,
    note text not null
  ) strict;
  create index gifts_of_player on gifts (player, at);

  -- What players are ranked by. Boards that never begin anew have the empty week.
  create table scores (
    week text not null,
    board text not null,
    player text not null,
    value real not null,
    at integer not null,
    primary key (week, board, player)
  ) strict, without rowid;
  create index scores_of_player on scores (player);
  -- A socket names only its device: the hits move to the scores once it is known whose they are.
  create table boss_hits (
    week text not null,
    device text not null,
    net_id text not null,
    name text not null,
    hits integer not null,
    primary key (week, device, net_id)
  ) strict, without rowid;
  -- Written together with the week's prizes.
  create table closed_weeks (
    week text primary key
  ) strict, without rowid;
  create table winners (
    week text not null references closed_weeks (week),
    board text not null,
    place integer not null,
    player text not null,
    name text not null,
    primary key (week, board, place)
  ) strict, without rowid;
  create index winners_of_player on winners (player);

  -- The building plots of the shared island. The owner is a device and a net_id.
  create table plots (
    id integer primary key,
    device text not null,
    net_id text not null,
    name text not null,
    at integer not null,
    unique (device, net_id)
  ) strict;
  create table plot_edits (
    plot integer not null references plots (id),
    k text not null,
    v text,
    primary key (plot, k)
  ) strict, without rowid;

  create table bans (
    device text primary key,
    name text not null,
    at integer not null
  ) strict, without rowid;
  `,
  `
  -- How often the owner of the server has emptied it.
  alter table plots add column cleared integer not null default 0;
  `,
];
