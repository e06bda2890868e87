/*
 * Puts the training hall together as a `Place`: its ground, room, messages, per-frame work,
 * prompts and goals. News about the hero's skills reaches `prepApply` both at the beginning and
 * with each `prepState` message. `prepTarget` picks what the E key offers, and `PREP.runOn`, which
 * the training code switches, decides whether the hero is held on the treadmill.
 */
import { publish, withMore } from '../../core/exports';
import { goalAt } from '../../core/goal';
import { pagePart, showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { urlParams } from '../../core/params';
import { postToParent } from '../../core/parent';
import { paused } from '../../core/pause';
import type { Place } from '../../core/place';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { QUEUE } from '../../net/team_queue';
import { genPrep } from './ground';
import { COACH, GOAL, PREP_STATIONS, STATION_KEYS } from './layout';
import { buildPrepRoom, tickRoom } from './room';
import { isTrainingAt, PREP, prepApply, prepSkillMenu, tickTreadmill } from './training';

/** With whom the chase is played afterwards. */
const next = urlParams.get('next') === 'online' ? 'online' : 'solo';

const isGathering = () => QUEUE.g === 'chase';

function prepTarget(): Target | null {
  if (paused) return null;
  // The stations lie farther apart than twice this reach, so at most one of them can match.
  const station = STATION_KEYS.find(key => isNearOnMap(PREP_STATIONS[key].x, PREP_STATIONS[key].z, 4.2));
  // A hero at height 6 or more, as in a high leap, is not offered the station, and the checks
  // below still run.
  if (station && P.pos.y < 6) {
    // Ends the search, so no prompt is offered while this station's menu is already open.
    if (isTrainingAt(station)) return null;
    const { icon, name, skill } = PREP_STATIONS[station];
    const text = `[E] ${icon} ${name} — прокачать «${skill}»`;
    return { kind: 'prep', text, act: () => prepSkillMenu(station) };
  }
  if (isNearOnMap(GOAL.x, GOAL.z, 4)) {
    const company = next === 'solo' ? 'с ботами' : isGathering() ? 'сбор идёт' : 'онлайн';
    return { kind: 'prep', text: `[E] ➡️ Идти в погоню (${company})`, act: leaveForChase };
  }
  if (!isNearOnMap(COACH.x, COACH.z, 3.4)) return null;
  return { kind: 'prep', text: '[E] 🐶 Тренер Рекс — поговорить', act: hearCoach };
}

function leaveForChase(): void {
  // While the online gathering runs, the hero stays in the hall and only gets a message. In solo
  // mode a gathering does not hold anyone back.
  if (next === 'online' && isGathering())
    return showMsg(
      'Сбор в погоню уже идёт — игра начнётся сама, как соберутся герои. Пока потренируйся! 💪',
      4,
    );
  postToParent({ t: 'prepGo', next });
}

function hearCoach(): void {
  showMsg(
    'Тренер Рекс: «Побеждай онлайн — каждые 5 побед дарят +1 ко всем навыкам, а потом каждые 10! Боты в погоне будут твоего уровня.»',
    8,
  );
}

/**
 * Built when the module loads, but published only in `start`, after the room is built.
 */
export const members = { PREP: withMore(PREP, { built: true, next }) };

/** The hall where heroes train for the chase, and wait for others to play it with. */
export const place: Place = {
  ground: genPrep,
  start() {
    for (const id of ['buildb', 'crysp']) pagePart(id).hidden = true;
    buildPrepRoom();
    publish(members);
  },
  begin: ({ prep }) => prepApply(prep),
  hears: { prepState: ({ prep }) => prepApply(prep) },
  // Both this and `clip` read the flag afresh, so the running pose ends together with the hold
  // once `tickTreadmill` clears it.
  hold: () => (PREP.runOn ? 'carried' : null),
  clip: () => (PREP.runOn ? 'run' : null),
  tick(dt) {
    tickTreadmill(dt);
    tickRoom(dt);
  },
  target: prepTarget,
  goals: () => [
    ...STATION_KEYS.flatMap(key => {
      // `goalAt` gives a list, which is why the stations go through `flatMap` and the arch is
      // spread.
      const { icon, name, x, z } = PREP_STATIONS[key];
      return goalAt(key, icon, name, { x, z });
    }),
    ...goalAt('go', '➡️', 'Арка «В погоню»', GOAL),
  ],
};
