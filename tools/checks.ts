import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { needChromium } from './chromium';

const REPORTS = '.cache/test-reports';

/** Runs one of the project's own programs and tells whether it succeeded. It speaks only when it failed, in one piece. */
function run(title: string, name: string, ...args: string[]): Promise<boolean> {
  const said: Buffer[] = [];
  const start = performance.now();
  return new Promise(resolve => {
    const end = (right: boolean) => {
      const seconds = Math.round((performance.now() - start) / 1000);
      console.log(`${right ? '✓' : '✗'} ${title}, ${seconds} s`);
      if (!right) process.stdout.write(Buffer.concat(said));
      resolve(right);
    };
    const child = spawn(join('node_modules', '.bin', name), args, {
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
      env: process.stdout.isTTY ? { FORCE_COLOR: '1', ...process.env } : process.env,
    });
    for (const stream of [child.stdout, child.stderr]) stream.on('data', part => said.push(part));
    child.on('error', error => {
      said.push(Buffer.from(`${error.message}\n`));
      end(false);
    });
    child.on('close', code => end(code === 0));
  });
}

interface Result {
  passed: number;
  failed: number;
}

async function check(title: string, name: string, ...args: string[]): Promise<Result> {
  const right = await run(title, name, ...args);
  return { passed: 0, failed: right ? 0 : 1 };
}

async function tests(title: string, ...args: string[]): Promise<Result> {
  const report = join(REPORTS, `${title}.json`);
  const right = await run(
    title,
    'vitest',
    'run',
    ...args,
    '--reporter=minimal',
    '--reporter=json',
    `--outputFile.json=${report}`,
  );
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'));
    // A file that cannot even be loaded fails without a failed test.
    return { passed: numPassedTests, failed: Math.max(numFailedTests, right ? 0 : 1) };
  } catch {
    return { passed: 0, failed: 1 };
  }
}

function browserTests(): Result | Promise<Result> {
  const chromium = needChromium();
  if (chromium) {
    process.env.CHROMIUM = chromium;
    return tests('browser tests', '--config', 'tests/browser/vitest.config.ts');
  }
  console.error(
    '\nThe browser tests need Chromium: install it, or name its program in the setting CHROMIUM.',
  );
  return { passed: 0, failed: 1 };
}

/**
 * A check that finds something counts as one failure; the tests count one by one. The browser tests come last: pages that
 * play together need the whole machine.
 */
export async function runAll(): Promise<boolean> {
  rmSync(REPORTS, { recursive: true, force: true });
  mkdirSync(REPORTS, { recursive: true });
  console.log('Lint, types, dead code and unit tests run side by side, then the browser tests…\n');
  const results = await Promise.all([
    check('lint', 'biome', 'check', '.'),
    check('types', 'tsc', '--noEmit'),
    check('dead code', 'knip'),
    tests('unit tests'),
  ]);
  results.push(await browserTests());
  const sum = (key: keyof Result) => results.reduce((total, result) => total + result[key], 0);
  console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
  return sum('failed') === 0;
}
