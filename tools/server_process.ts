/*
 * Runs the server in a child Node process and hands back its address and a way to stop it. The
 * child's stdin is a pipe from this process, so it closes when this process dies and the child
 * exits too; the address is picked out of what the child prints.
 */
import { type ChildProcess, spawn } from 'node:child_process';

export interface ServerProcess {
  url: string;
  end(signal: 'SIGTERM' | 'SIGKILL'): Promise<void>;
}

/** Ends with whoever started it, however that one ended. */
const END_ALONG = `process.stdin.once('close', () => process.exit()).resume().unref()`;

/** The real server in a process of its own, with its data in `folder`. */
export async function startServerProcess(folder: string): Promise<ServerProcess> {
  const start = `${END_ALONG}; import('./server/main.ts').then(server => server.main([]))`;
  const child = spawn(process.execPath, ['--import', 'tsx', '-e', start], {
    env: { ...process.env, PORT: '0', DATA: folder },
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  // Listens before the address is awaited, so an early exit isn't missed; ending twice gives the
  // same promise.
  const ended = new Promise<void>(resolve => child.once('exit', () => resolve()));
  return {
    url: await addressOf(child),
    end(signal) {
      child.kill(signal);
      return ended;
    },
  };
}

function addressOf(child: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    let said = '';
    child.stdout?.on('data', part => {
      said += part;
      const url = /http:\S+/.exec(said)?.[0];
      if (url) resolve(url);
    });
    // Once the address is known this rejection changes nothing, as a promise settles only once.
    child.once('exit', code => reject(new Error(`The server ended with ${code}`)));
  });
}
