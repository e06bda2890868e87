/*
 * Renders each score to stereo samples, packs them as MP3 or Ogg by the ending of the file's name
 * and writes them out, with a line of figures to judge the result by. The recorded effects take
 * the same way through `pack`, but end up as text in one JSON file. Both encoders are made once
 * and shared, so sounds have to be packed one after another.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { createMp3Encoder, createOggEncoder } from 'wasm-media-encoders';
import { recordEffects } from './music/effects';
import type { Piece } from './music/piece';
import { bardsTale } from './music/pieces/bards_tale';
import { peacefulTown } from './music/pieces/peaceful_town';
import { underwaterTheme } from './music/pieces/underwater_theme';
import { render } from './music/render';
import { loudness, peak, RATE, type Stereo } from './music/sound';

// Plays the scores of tools/music into public/audio, and records the effects of data/sound_clips.json.

const PIECES: Readonly<Record<string, Piece>> = {
  'bards_tale.mp3': bardsTale,
  'peaceful_town.ogg': peacefulTown,
  'underwater_theme.mp3': underwaterTheme,
};

const mp3 = await createMp3Encoder();
const ogg = await createOggEncoder();

function pack(sound: Stereo, name: string): Buffer {
  const format = { sampleRate: RATE, channels: 2 } as const;
  // An encoder is used again for later sounds, so it is configured anew before each one, after
  // `finalize` has closed the last.
  if (name.endsWith('.mp3')) mp3.configure({ ...format, bitrate: 80 });
  else ogg.configure({ ...format, vbrQuality: 0.5 });
  const encoder = name.endsWith('.mp3') ? mp3 : ogg;
  // Each answer lies in the encoder's own memory until the next call.
  return Buffer.concat([Buffer.from(encoder.encode([...sound])), Buffer.from(encoder.finalize())]);
}

const decibels = (value: number) => `${(20 * Math.log10(value)).toFixed(1)} dB`;

mkdirSync('public/audio', { recursive: true });
for (const [name, piece] of Object.entries(PIECES)) {
  const sound = render(piece);
  const bytes = pack(sound, name);
  writeFileSync(`public/audio/${name}`, bytes);
  const seconds = sound[0].length / RATE;
  // 125 bytes are one kilobit: 1,000,000 bytes over 100 s come to 80 kbit/s.
  console.log(
    `${name}: ${seconds.toFixed(0)} s, ${Math.round(bytes.length / 1024)} KB,`,
    `${Math.round(bytes.length / 125 / seconds)} kbit/s,`,
    `loudness ${decibels(loudness(sound))}, peak ${decibels(peak(sound))}`,
  );
}

/**
 * The name given here only selects the Ogg encoder; no such file is written. JSON cannot hold
 * bytes, hence base64.
 */
const clips = recordEffects().map(([name, takes]) => [
  name,
  takes.map(take => pack(take, 'clip.ogg').toString('base64')),
]);
const text = `${JSON.stringify(Object.fromEntries(clips))}\n`;
writeFileSync('data/sound_clips.json', text);
console.log(`data/sound_clips.json: ${Math.round(text.length / 1024)} KB`);
