import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { needChromium } from './chromium';

const REPORTS = '.cache/test-reports';

/** Runs one of the project's own programs and tells whether it succeeded. */
function run(name: string, ...args: string[]): Promise<boolean> {
  console.log(`\n— ${[name, ...args].join(' ')}`);
  const program = join('node_modules', '.bin', name);
  return new Promise(resolve => {
    const child = spawn(program, args, {
      stdio: ['ignore', 'inherit', 'inherit'],
      shell: process.platform === 'win32',
    });
    child.on('error', error => {
      console.error(error.message);
      resolve(false);
    });
    child.on('close', code => resolve(code === 0));
  });
}

interface Result {
  passed: number;
  failed: number;
}

async function check(name: string, ...args: string[]): Promise<Result> {
  const right = await run(name, ...args);
  return { passed: 0, failed: right ? 0 : 1 };
}

async function tests(name: string, ...args: string[]): Promise<Result> {
  const report = join(REPORTS, `${name}.json`);
  const right = await run(
    'vitest',
    'run',
    ...args,
    '--reporter=default',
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

/** A check that finds something counts as one failure; the tests count one by one. */
export async function runAll(): Promise<boolean> {
  rmSync(REPORTS, { recursive: true, force: true });
  mkdirSync(REPORTS, { recursive: true });
  const results = [
    await check('biome', 'check', '.'),
    await check('tsc', '--noEmit'),
    await check('knip'),
    await tests('unit'),
  ];
  const chromium = needChromium();
  if (chromium) {
    process.env.CHROMIUM = chromium;
    results.push(await tests('browser', '--config', 'tests/browser/vitest.config.ts'));
  } else {
    console.error(
      '\nThe browser tests need Chromium: install it, or name its program in the setting CHROMIUM.',
    );
    results.push({ passed: 0, failed: 1 });
  }
  const sum = (key: keyof Result) => results.reduce((total, result) => total + result[key], 0);
  console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
  return sum('failed') === 0;
}
