import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import type { CompatStatement, Identifier, SimpleSupportStatement } from '@mdn/browser-compat-data';
import known from '@mdn/browser-compat-data/forLegacyNode';
import { API, type Symbol as Meaning } from 'typescript/sync';
import config from '../vite.config';

/** Without these a page does as well. */
const MAY_LACK = new Set([
  // A dialog covers what lies behind it anyway.
  'inert',
  // A picture that is made smaller looks a little rougher.
  'imageSmoothingQuality',
]);

const NAMES = { chrome: 'chrome', firefox: 'firefox', safari: 'safari_ios' } as const;

/** The oldest browsers that the pages are built for, such as "safari15.4". */
const OLDEST = [config.build?.target || []].flat().map(target => {
  const [, name, version] = /^([a-z]+)([\d.]+)$/.exec(target) ?? [];
  return { target, name: NAMES[name as keyof typeof NAMES], version: Number(version) };
});

interface Feature {
  /** The interface that has it; its own name, when it is a global one. */
  owner: string;
  lackedBy: string[];
}

const { api, javascript } = known;
const builtins = javascript['builtins']!;
const LOOKBEHIND = lackedBy(javascript['regular_expressions']!['lookbehind_assertion']!.__compat!);

/** What browsers can do, by name. */
const FEATURES = new Map<string, Feature[]>();
for (const [owner, members] of [api, builtins, builtins['Intl']!].flatMap(Object.entries<Identifier>)) {
  for (const [key, { __compat }] of Object.entries<Identifier>({ ...members, [owner]: members })) {
    if (!__compat) continue;
    const name = key.replace(/_static$/, '');
    FEATURES.set(name, [...(FEATURES.get(name) ?? []), { owner, lackedBy: lackedBy(__compat) }]);
  }
}

function lackedBy({ support }: CompatStatement): string[] {
  return OLDEST.filter(({ name, version }) => {
    const told = [support[name] ?? []].flat();
    return told.length > 0 && !told.some(statement => holds(statement, version));
  }).map(({ target }) => target);
}

function holds(statement: SimpleSupportStatement, version: number): boolean {
  const { version_added: since, version_removed: until, flags, prefix, alternative_name } = statement;
  if (!since || flags || prefix || alternative_name) return false;
  return (
    Number.parseFloat(since.replace('≤', '')) <= version && !(until && Number.parseFloat(until) <= version)
  );
}

/** Some interfaces exist in the types only, and browsers have their members elsewhere: there all of a name count. */
function lackersOf(name: string, owner: string): string[] {
  const all = FEATURES.get(name) ?? [];
  const own = all.filter(feature => feature.owner === owner);
  const meant = own.length > 0 ? own : all;
  return meant.every(feature => feature.lackedBy.length > 0) ? (meant[0]?.lackedBy ?? []) : [];
}

interface Finding {
  at: number;
  name: string;
  lackers: readonly string[];
}

const isOfBrowser = ({ declarations: [first] }: Meaning) => /\/lib\.[\w.]+\.d\.ts$/.test(first?.path ?? '');

/** `?.()` asks first whether there is such a function. */
function functionsIn(
  text: string,
  meaningsAt: (places: number[]) => readonly (Meaning | undefined)[],
): Finding[] {
  const names = text.matchAll(/(?:(\w+)\??\.)?\b(\w+)\b(?!\?\.\()/g);
  const suspects = Array.from(names, ({ index, 0: { length }, 1: before = '', 2: name = '' }) => {
    return { before, name, at: index + length - name.length };
  }).filter(
    ({ name }) => !MAY_LACK.has(name) && FEATURES.get(name)?.some(({ lackedBy }) => lackedBy.length > 0),
  );
  const meanings = meaningsAt(suspects.map(({ at }) => at));
  return suspects.flatMap(({ before, name, at }, i) => {
    const meaning = meanings[i];
    if (meaning?.name !== name || !isOfBrowser(meaning)) return [];
    const type = meaning.getParent()?.name ?? name;
    // A style that is unknown is left out.
    if (type.startsWith('CSS')) return [];
    return { at, name, lackers: lackersOf(name, type === '__type' ? before : type) };
  });
}

const lookbehindsIn = (text: string): Finding[] =>
  Array.from(text.matchAll(/\(\?<[=!]/g), ({ index, 0: name }) => ({ at: index, name, lackers: LOOKBEHIND }));

/** Where the scripts of a project use what one of the oldest browsers lacks, a line for each. */
export function lackingFeatures(project: string, isMeant: (path: string) => boolean): string[] {
  const compiler = new API();
  try {
    const { program, checker } = compiler.createSnapshot({ openProjects: [project] }).getProjects()[0]!;
    return program
      .getSourceFileNames()
      .filter(isMeant)
      .flatMap(path => {
        const text = readFileSync(path, 'utf8');
        const found = functionsIn(text, places => checker.getSymbolAtPosition(path, places));
        return [...found, ...lookbehindsIn(text)]
          .filter(({ lackers }) => lackers.length > 0)
          .map(
            ({ at, name, lackers }) =>
              `${basename(path)}:${text.slice(0, at).split('\n').length} ${name}: not in ${lackers.join(', ')}`,
          );
      });
  } finally {
    compiler.close();
  }
}
