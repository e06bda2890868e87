import { RATE, type Stereo, silence } from './sound';

/** Samples from wall to wall: numbers without a common measure, so that no echo stands out. */
const WALLS = [1423, 1777, 2039, 2393, 2741, 3067, 3461, 3889];

/** What a room of stone and wood answers, without the sound itself. The sound runs in a loop, and so does the answer. */
export function roomAnswer(sound: Stereo, seconds: number): Stereo {
  const [left, right] = sound;
  const out = silence(left.length);
  const lines = WALLS.map(size => new Float32Array(size));
  const keep = WALLS.map(size => 0.001 ** (size / RATE / seconds));
  const soft = WALLS.map(() => 0);
  const heard = WALLS.map(() => 0);
  // The first time round only fills the room with what the loop's end leaves in it.
  for (let i = -left.length; i < left.length; i++) {
    const at = i < 0 ? i + left.length : i;
    let sum = 0;
    for (let k = 0; k < WALLS.length; k++) {
      const line = lines[k]!;
      soft[k]! += (line[(i + left.length) % line.length]! - soft[k]!) * 0.55;
      heard[k] = soft[k]! * keep[k]!;
      sum += heard[k]!;
    }
    for (let k = 0; k < WALLS.length; k++) {
      const line = lines[k]!;
      line[(i + left.length) % line.length] = heard[k]! - sum / 4 + (k % 2 ? right : left)[at]!;
    }
    if (i < 0) continue;
    out[0][i] = (heard[0]! + heard[2]! - heard[4]! - heard[6]!) / 2;
    out[1][i] = (heard[1]! + heard[3]! - heard[5]! - heard[7]!) / 2;
  }
  return out;
}
