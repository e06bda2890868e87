import { parentPort } from 'node:worker_threads';
import { gzipSync } from 'node:zlib';

// Reads a request to save, of up to some megabytes, and packs the profile in it. See pack.ts.
parentPort.on('message', ({ id, body: bytes }) => {
  let saved = null;
  try {
    const body = JSON.parse(Buffer.from(bytes).toString());
    // The profile holds its recovery code in the clear. Whoever restores it knows the code.
    const { cloud, ...data } = body.data;
    const packed = gzipSync(JSON.stringify(data), { level: 3 });
    saved = { ...body, data: { carrots: data.carrots, netId: data.netId, packed } };
  } catch {
    // Not JSON, without a profile, or nested too deeply to be one.
  }
  parentPort.postMessage({ id, saved });
});
