let last = Promise.resolve();

/** Heavy work waits here for a frame of its own, so that many creatures never stop the picture together. */
export function ownFrame(): Promise<void> {
  last = last.then(() => new Promise(resolve => requestAnimationFrame(() => resolve())));
  return last;
}
