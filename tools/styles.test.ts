import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const FILES = readdirSync('app', { recursive: true, encoding: 'utf8' }).map(path =>
  path.replaceAll('\\', '/'),
);
const featureOf = (path: string) => path.split('/')[0]!;
const read = (path: string) => readFileSync(`app/${path}`, 'utf8');

/** Which features have an element of a class. */
function usersOfClasses(): Map<string, Set<string>> {
  const users = new Map<string, Set<string>>();
  for (const path of FILES.filter(path => /(?<!\.test)\.ts$/.test(path))) {
    for (const [, value] of read(path).matchAll(/\bclass="([^"]*)"/g)) {
      // Of a computed part only the texts can be names.
      const names = value!.replace(
        /\$\{(.*?)\}/g,
        (_, code: string) => code.match(/'[^']*'/g)?.join(' ') ?? '',
      );
      for (const name of names.match(/[a-z][\w-]*/gi) ?? [])
        users.set(name, (users.get(name) ?? new Set()).add(featureOf(path)));
    }
  }
  return users;
}

function selectorsIn(css: string): string[] {
  const heads = css.replace(/\/\*.*?\*\//gs, '').matchAll(/([^{};]+)\{/g);
  return [...heads].flatMap(([, head]) => head!.trim().split(/,(?![^(]*\))/)).map(each => each.trim());
}

test('the styles of one feature reach no element of another, for they stay when a screen is left', () => {
  const users = usersOfClasses();
  const reaching = FILES.filter(path => path.endsWith('.css') && !path.startsWith('styles/')).flatMap(path =>
    selectorsIn(read(path))
      .filter(selector => {
        const names = [...selector.matchAll(/\.([a-z][\w-]*)/gi)].map(([, name]) => name!);
        const others = (name: string) => [...(users.get(name) ?? [])].some(user => user !== featureOf(path));
        return names.length > 0 && names.every(others);
      })
      .map(selector => `app/${path}: ${selector}`),
  );
  expect(reaching).toEqual([]);
});
