import type { IncomingMessage } from 'node:http';
import { PassThrough } from 'node:stream';
import { expect, test } from 'vitest';
import { withBody } from './body';

const MB = Buffer.alloc(2 ** 20);

function upload(megabytes: number) {
  const stream = new PassThrough({ highWaterMark: 2 ** 24 });
  const size = withBody(stream as unknown as IncomingMessage, 2 ** 23, async body => body.length);
  size.catch(() => {});
  for (let i = 0; i < megabytes; i++) stream.write(MB);
  return { stream, size };
}

test('uploads that stand still make way for those that go on', async () => {
  const stalled = Array.from({ length: 34 }, () => upload(8));
  await expect(stalled[0]!.size).rejects.toThrow('Сервер занят');
  const { stream, size } = upload(7);
  stream.end();
  expect(await size).toBe(7 * 2 ** 20);
  expect(stalled.filter(each => !each.stream.destroyed)).toHaveLength(31);
  for (const each of stalled) each.stream.destroy();
});
