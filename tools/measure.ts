export interface BenchResult {
  name: string;
  value: number;
  unit: string;
  limit: number;
}

export function usedMegabytes(): number {
  // The first run finds what is gone, the second frees what hung on it.
  globalThis.gc?.();
  globalThis.gc?.();
  const { heapUsed, arrayBuffers } = process.memoryUsage();
  return (heapUsed + arrayBuffers) / 2 ** 20;
}

export function time(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

export function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1] as number;
}
