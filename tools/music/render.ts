/*
 * Turns the written bars of a piece into one stereo loop. Chords are read first and voiced across
 * all sections; then each part becomes timed notes, which are played and mixed one by one. The
 * room must hear the finished mix, and the loudness is measured with the room in it, so these two
 * steps come last and in this order. Timing, stress and voices draw from one random sequence, so a
 * part added early changes the small unevenness of what follows.
 */
import { seededRandom } from '../../common/random';
import { type Chord, leadVoices, readChords, readTune, voiceUnder } from './harmony';
import type { Figure, Melody, Piece } from './piece';
import { roomAnswer } from './room';
import { louder, loudness, mix, RATE, type Stereo, silence } from './sound';
import { VOICES } from './voices';

/** All pieces are as loud as each other; the loudest note of each stays well below the limit. */
const LOUDNESS = 0.1;
/** Seconds of silence before the first note: there the loop closes. */
const BREATH = 0.12;

/**
 * Counted from the start of its section; `render` adds the bars that went before.
 */
interface Played {
  /**
   * In semitones: 69 is 440 Hz, 81 is 880 Hz.
   */
  pitch: number;
  /** In eighths. */
  at: number;
  length: number;
}

/** The whole piece as sound. Its end runs on into its beginning. */
export function render(piece: Piece): Stereo {
  // Half of a quarter note, which lasts 60 / tempo: about 0.395 seconds at tempo 76.
  const eighth = 30 / piece.tempo;
  const chords = piece.sections.map(section => readChords(section.chords));
  const voicings = leadVoices(chords.flat());
  const sound = silence(Math.round(RATE * eighth * piece.barLength * voicings.length));
  const random = seededRandom(7);
  let bar = 0;
  for (const [i, section] of piece.sections.entries()) {
    const own = voicings.slice(bar, bar + chords[i]!.length);
    for (const part of section.parts) {
      const notes = 'tune' in part ? melody(part, chords[i]!, piece) : figure(part, chords[i]!, own, piece);
      for (const { pitch, at, length } of notes) {
        const note = { pitch: 440 * 2 ** ((pitch - 69) / 12), seconds: length * eighth };
        // Nobody plays like a clock.
        const late = BREATH + 0.014 * random();
        // At tempo 76, bar 2 and eighth 3 give 19 * 30 / 76 = 7.5 seconds, to which the delay is
        // added.
        const from = Math.round(RATE * ((bar * piece.barLength + at) * eighth + late));
        const stress = (piece.strong.includes(at % piece.barLength) ? 1 : 0.82) * (0.92 + 0.16 * random());
        const played = VOICES[part.voice](note, random);
        mix(sound, played, from, part.level * stress, part.side);
        if (piece.echo && length < piece.barLength) {
          const again = from + Math.round(RATE * piece.echo.eighths * eighth);
          // The echo is the same samples again, softer and from the opposite side.
          mix(sound, played, again, part.level * stress * piece.echo.level, -(part.side ?? 0));
        }
      }
    }
    bar += chords[i]!.length;
  }
  const answer = roomAnswer(sound, piece.room.seconds);
  for (const side of [0, 1] as const) {
    for (let i = 0; i < sound[side].length; i++) sound[side][i]! += answer[side][i]! * piece.room.level;
  }
  return louder(sound, LOUDNESS / loudness(sound));
}

function melody({ tune, under, up = 0 }: Melody, chords: readonly Chord[], { barLength }: Piece): Played[] {
  const notes = readTune(tune, barLength);
  const sung = under ? voiceUnder(notes, chords, barLength) : notes;
  return sung.map(note => ({ ...note, pitch: note.pitch + up }));
}

function figure(
  { figure }: Figure,
  chords: readonly Chord[],
  voicings: readonly number[][],
  { barLength }: Piece,
): Played[] {
  const bars = figure.split('|');
  return chords.flatMap(({ root }, bar) => {
    const steps = Array.from(bars[bar % bars.length]!);
    if (steps.length !== barLength) throw new Error(`Not a bar: ${figure}`);
    return steps.flatMap((step, i) => {
      if (step === '.') return [];
      // A note lasts until the next sign that is no dot, or to the end of the bar: in '1.3.4.3.'
      // each lasts 2.
      const next = steps.findIndex((other, k) => k > i && other !== '.');
      const length = (next < 0 ? barLength : next) - i;
      return pitches(step, root, voicings[bar]!).map(pitch => ({ pitch, at: bar * barLength + i, length }));
    });
  });
}

/**
 * 'c' gives the whole chord, '0' the bass: root 5 becomes 40 + 13 % 12 = 41.
 */
function pitches(step: string, root: number, voices: readonly number[]): readonly number[] {
  if (step === 'c') return voices;
  const place = Number(step) - 1;
  // The bass lies between a low E and the E flat above it.
  if (place < 0) return [40 + ((root + 8) % 12)];
  // '7' is place 6: voice 2, counted from 0, plus 12.
  return [voices[place % 4]! + 12 * Math.floor(place / 4)];
}
