/**
 * The database's layout, a step for each version that was ever in use: a step that has been released is never
 * changed, only followed by another. Times are milliseconds since 1970, weeks and days are texts like 2026-12-21.
 */
export const LAYOUT_STEPS: readonly string[] = [
  `
  -- A child's saved progress. Its codes are kept as hashes only, and so are its further codes.
  create table accounts (
    id text primary key,
    name text not null,
    owner text not null,
    medals integer not null,
    version text not null,
    at integer not null,
    extra integer not null default 0,
    data blob not null
  ) strict;
  create table codes (
    hash text primary key,
    account text not null references accounts (id)
  ) strict, without rowid;
  create table daily_saves (
    account text not null references accounts (id),
    day text not null,
    data blob not null,
    primary key (account, day)
  ) strict;

  -- A player is one child on one device; the key is its only secret. net_id is its name in shared worlds.
  create table players (
    key text primary key,
    device text not null,
    net_id text,
    public_name text not null,
    name_key text not null unique,
    card text not null,
    seen integer not null,
    hidden integer not null default 0
  ) strict;
  create index players_of_device on players (device);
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

  create table week_stars (
    week text not null,
    player text not null,
    stars integer not null,
    primary key (week, player)
  ) strict, without rowid;
  -- A socket names only its device: whose hits these are is found out when they are counted.
  create table boss_hits (
    week text not null,
    device text not null,
    net_id text not null,
    name text not null,
    hits integer not null,
    primary key (week, device, net_id)
  ) strict, without rowid;
  create table course_times (
    week text not null,
    course text not null,
    player text not null,
    seconds real not null,
    primary key (week, course, player)
  ) strict, without rowid;
  -- Written together with the week's prizes.
  create table closed_weeks (
    week text primary key,
    results text not null
  ) strict;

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
  create table sign_ins (
    hash text primary key,
    until integer not null
  ) strict, without rowid;
  `,
];
