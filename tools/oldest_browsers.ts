import { readFileSync } from 'node:fs';
import { dirname, relative } from 'node:path';
import type { BrowserName, CompatStatement, Identifier } from '@mdn/browser-compat-data';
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

/** The oldest browsers that the pages are built for, such as "safari15.4". */
const OLDEST = [config.build?.target || []].flat().map(target => {
  const [, name, version] = /^([a-z]+)([\d.]+)$/.exec(target) ?? [];
  return { target, name: (name === 'safari' ? 'safari_ios' : name) as BrowserName, version: Number(version) };
});

function lackedBy({ support }: CompatStatement): string[] {
  return OLDEST.filter(({ name, version }) => {
    const told = [support[name] ?? []].flat();
    const since = told
      .filter(({ flags, prefix, alternative_name }) => !flags && !prefix && !alternative_name)
      .map(({ version_added }) => Number.parseFloat(String(version_added).replace('≤', '')));
    return told.length > 0 && !since.some(first => first <= version);
  }).map(({ target }) => target);
}

const { api, javascript } = known;
const builtins = javascript['builtins']!;
const LOOKBEHIND = lackedBy(javascript['regular_expressions']!['lookbehind_assertion']!.__compat!);

/** What browsers can do, by name. `owner` is the interface that has it, or its own name when it is a global one. */
const FEATURES = new Map<string, { owner: string; lackers: string[] }[]>();
for (const [owner, members] of [api, builtins, builtins['Intl']!].flatMap(Object.entries<Identifier>)) {
  for (const [key, { __compat }] of Object.entries<Identifier>({ ...members, [owner]: members })) {
    if (!__compat) continue;
    const name = key.replace(/_static$/, '');
    FEATURES.set(name, [...(FEATURES.get(name) ?? []), { owner, lackers: lackedBy(__compat) }]);
  }
}

/** Each name with what stands before its dot. `?.()` asks first whether there is such a function. */
const NAMES = /(?<=(\w+)\??\.|)\b\w+\b(?!\?\.\()/g;

const isSuspect = (name: string) =>
  !MAY_LACK.has(name) && FEATURES.get(name)?.some(({ lackers }) => lackers.length > 0);

function lackersOf(name: string, before: string | undefined, meaning: Meaning | undefined): string[] {
  const file = meaning?.declarations[0]?.path ?? '';
  if (meaning?.name !== name || !/\/lib\.[\w.]+\.d\.ts$/.test(file)) return [];
  const type = meaning.getParent()?.name ?? name;
  // A style that is unknown is left out.
  if (type.startsWith('CSS')) return [];
  const all = FEATURES.get(name)!;
  const own = all.filter(({ owner }) => owner === (type === '__type' ? before : type));
  // Some interfaces exist in the types only, and browsers have their members elsewhere: there all of a name count.
  const meant = own.length > 0 ? own : all;
  return meant.every(({ lackers }) => lackers.length > 0) ? meant[0]!.lackers : [];
}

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
        const tell = ({ index }: RegExpExecArray, name: string, lackers: readonly string[]) =>
          lackers.length > 0
            ? `${relative(dirname(project), path)}:${text.slice(0, index).split('\n').length} ${name}: not in ${lackers.join(', ')}`
            : [];
        const names = [...text.matchAll(NAMES)].filter(([name]) => isSuspect(name));
        const meanings = checker.getSymbolAtPosition(
          path,
          names.map(({ index }) => index),
        );
        return [
          ...names.flatMap((found, i) => tell(found, found[0], lackersOf(found[0], found[1], meanings[i]))),
          ...[...text.matchAll(/\(\?<[=!]/g)].flatMap(found => tell(found, 'lookbehind', LOOKBEHIND)),
        ];
      });
  } finally {
    compiler.close();
  }
}
