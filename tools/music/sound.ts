export const RATE = 44100;

/** Left and right. */
export type Stereo = readonly [Float32Array, Float32Array];

export const silence = (length: number): Stereo => [new Float32Array(length), new Float32Array(length)];

/** Adds a sound from a sample on. What passes the end comes back at the beginning, for this will be played in a loop. */
export function mix(into: Stereo, sound: Float32Array, from: number, level: number, side = 0): void {
  const angle = ((side + 1) * Math.PI) / 4;
  for (const [channel, gain] of [Math.cos(angle) * level, Math.sin(angle) * level].entries()) {
    const out = into[channel]!;
    for (let i = 0; i < sound.length; i++) out[(from + i) % out.length]! += sound[i]! * gain;
  }
}

export function loudness(sound: Stereo): number {
  const power = sound.reduce(
    (sum, channel) => sum + channel.reduce((all, value) => all + value * value, 0),
    0,
  );
  return Math.sqrt(power / 2 / sound[0].length);
}

export const peak = (sound: Stereo): number =>
  sound.reduce((top, channel) => channel.reduce((high, value) => Math.max(high, Math.abs(value)), top), 0);

export const louder = (sound: Stereo, times: number): Stereo => [
  sound[0].map(value => value * times),
  sound[1].map(value => value * times),
];
