import { cloudOn, playerIdentity } from '../core/server_link';
import { askServer } from '../services/ask_server';
import { pubAllowed } from './availability';

const COURSES: readonly string[] = ['reef', 'rings', 'tower', 'bridge'];

/** The tournament's name for a course. Of the rope park only the hard one counts. */
function courseOf(game: string, level: number): string | undefined {
  if (game === 'rope') return level === 3 ? 'rope3' : undefined;
  return COURSES.find(course => course === game);
}

/** Tells the tournament of the week a time in seconds. One that gets lost is no harm: the next run is the next chance. */
export function tourSend(game: string, level: number, time: number): void {
  const course = courseOf(game, level);
  if (course && cloudOn() && pubAllowed())
    void askServer('tourney', { ...playerIdentity(), g: course, time });
}
