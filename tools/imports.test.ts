import { expect, test } from 'vitest';
import { allForbiddenImports, forbiddenImports } from './imports';

test('every file imports only what its folder may', () => {
  expect(allForbiddenImports().join('\n')).toBe('');
});

const TABLE = {
  common: [],
  'app/core': ['node'],
  'app/core/deep': [],
  app: ['app/core', 'three'],
  'app/games/*': [],
  tools: ['*'],
};

test.each([
  ['app/core/a.ts', "import { x } from '../shell/b';"],
  ['app/core/a.ts', "import type { X } from '../shell/b';"],
  ['app/core/a.ts', "export * from '../shell/b';"],
  ['app/core/a.ts', "const late = () => import('../shell/b');"],
  ['app/core/a.ts', "let x: import('../shell/b').X;"],
  ['app/core/a.ts', "import 'three/addons/b.js';"],
  ['app/core/a.css', '@import "../styles/b.css";'],
  ['app/core/deep/a.ts', "import 'node:fs';"],
  ['common/a.ts', "import '../app/core/b';"],
  ['app/a.ts', "import '../apple/b';"],
  ['app/games/chess/a.ts', "import '../draughts/b';"],
  ['elsewhere/a.ts', ''],
])('%s with %s is told', (path, text) => {
  expect(forbiddenImports(path, text, TABLE)).toEqual([expect.stringContaining(path)]);
});

test.each([
  ['app/core/a.ts', "import '../../common/b'; import './b'; import 'node:fs'; // import '../shell/b'"],
  ['app/a.ts', "import './core/b'; import 'three';"],
  ['app/games/chess/deep/a.ts', "import '../b'; import '../../../../common/b';"],
  ['common/a.test.ts', "import '../app/core/b';"],
  ['tools/a.ts', "import '../app/core/b';"],
])('%s with %s is right', (path, text) => {
  expect(forbiddenImports(path, text, TABLE)).toEqual([]);
});
