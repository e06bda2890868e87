/*
 * Checks lackingFeatures twice: on this project's own pages, which must yield no line, and on a
 * tiny project written to a temporary folder, whose expected complaints are known exactly.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { lackingFeatures } from './oldest_browsers';

const folder = mkdtempSync(join(tmpdir(), 'tilimora-browsers-'));
afterAll(() => rmSync(folder, { recursive: true }));

test('the pages use only what the oldest browsers have', () => {
  // Paths are taken relative to the working directory, so the test has to run from the project's
  // root.
  const isOfPage = (path: string) =>
    /^(app|common|preview|world)\b/.test(relative('', path)) && !path.endsWith('.test.ts');
  expect(lackingFeatures('tsconfig.json', isOfPage)).toEqual([]);
});

test('what an old Safari lacks is told where it is used', () => {
  const project = join(folder, 'tsconfig.json');
  writeFileSync(project, JSON.stringify({ compilerOptions: { lib: ['ES2023', 'DOM'] }, files: ['a.ts'] }));
  writeFileSync(
    join(folder, 'a.ts'),
    `const own = { timeout: 1, checkVisibility: () => own.timeout };
own.checkVisibility();
document.body.checkVisibility();
document.body.checkVisibility?.();
AbortSignal.timeout(new XMLHttpRequest().timeout);
[3, 1].toSorted().at(-1);
new Path2D().roundRect(0, 0, 1, 1);
'a b'.split(/(?<!a) /);
`,
  );
  expect(lackingFeatures(project, path => path.endsWith('a.ts'))).toEqual([
    'a.ts:3 checkVisibility: not in safari15.4',
    'a.ts:5 timeout: not in safari15.4',
    'a.ts:6 toSorted: not in chrome108, safari15.4',
    'a.ts:7 roundRect: not in safari15.4',
    'a.ts:8 lookbehind: not in safari15.4',
  ]);
});
