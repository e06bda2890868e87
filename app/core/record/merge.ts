import { isRecord } from '../../../common/records';

const isSame = (a: unknown, b: unknown) => a === b || JSON.stringify(a) === JSON.stringify(b);

const areNames = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every(entry => typeof entry === 'string');

/** What both have added to a list of names, without what either has taken out. */
function mergedNames(was: readonly string[], own: readonly string[], other: readonly string[]): string[] {
  const kept = other.filter(name => own.includes(name) || !was.includes(name));
  return [...kept, ...own.filter(name => !other.includes(name) && !was.includes(name))];
}

/**
 * Two windows have gone on from the same record: brings into `mine` what `theirs` has changed since, field by field. Where
 * both have changed one thing, `mine` holds. The records in it stay the same ones, for whoever is working with them;
 * those in lists are replaced.
 */
export function takeIn(
  before: Record<string, unknown>,
  mine: Record<string, unknown>,
  theirs: Record<string, unknown>,
): void {
  for (const name of Object.keys({ ...theirs, ...mine })) {
    const [was, own, other] = [before[name], mine[name], theirs[name]];
    if (isSame(was, other)) continue;
    if (isRecord(own) && isRecord(other)) takeIn(isRecord(was) ? was : {}, own, other);
    else if (areNames(own) && areNames(other)) mine[name] = mergedNames(areNames(was) ? was : [], own, other);
    else if (!isSame(was, own)) continue;
    else if (other === undefined) delete mine[name];
    else mine[name] = other;
  }
}
