import { mixPoses, type Pose } from './pose';

export interface Move {
  /** Seconds. */
  duration: number;
  keysPerSecond: number;
  /** The pose at a moment, 0 to 1. A looping move ends as it starts. */
  at(phase: number): Pose;
}

const { sin, cos, PI, abs } = Math;
const TURN = PI * 2;
const wave = (phase: number, times = 1) => sin(phase * TURN * times);

/** A smooth loop through evenly spaced values. */
function loop(...values: number[]): (phase: number) => number {
  const at = (i: number) => values[((i % values.length) + values.length) % values.length]!;
  return phase => {
    const place = (((phase % 1) + 1) % 1) * values.length;
    const i = Math.floor(place);
    const t = place - i;
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    return b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
  };
}

/** Rises and falls smoothly: 0 before `from`, 1 between `full` and `fade`, 0 after `to`. */
function hump(from: number, full: number, fade: number, to: number): (phase: number) => number {
  const ease = (t: number) => {
    const x = Math.max(0, Math.min(1, t));
    return x * x * (3 - 2 * x);
  };
  return phase => ease((phase - from) / (full - from)) * (1 - ease((phase - fade) / (to - fade)));
}

const STAND_HEIGHT = 0.61;
const ANKLE = 0.113;
const PELVIS_BACK = -0.025;

function standing(phase: number): Pose {
  const breath = wave(phase);
  const sway = wave(phase + 0.15);
  const arm = (side: number): Pose['armL'] => ({
    upper: [0.46 + 0.03 * breath, -1, -0.03 + 0.02 * side * sway],
    fore: [0.2 + 0.02 * breath, -1, 0.3 + 0.03 * side * sway],
  });
  const leg = { ankle: [0.1, ANKLE, -0.02], pitch: 0, toes: 0, out: 0.16 } satisfies Pose['legL'];
  return {
    pelvis: [0.004 * sway, STAND_HEIGHT + 0.0024 * breath, PELVIS_BACK],
    hips: [0, 0, 0.012 * sway],
    chest: [-0.02 - 0.025 * breath, 0.02 * sway, -0.012 * sway],
    head: [0.02 * wave(phase - 0.1), 0.03 * sway, -0.02 * sway],
    armL: arm(1),
    armR: arm(-1),
    legL: leg,
    legR: leg,
  };
}

interface Gait {
  stride: number;
  lean: number;
  bounce: number;
  kick: number;
  armSwing: number;
}

/** Running on the spot: the ground goes by at an even speed under the standing foot, and both feet leave it in between. */
function running(phase: number, gait: Gait): Pose {
  const { stride, lean, bounce, kick, armSwing } = gait;
  // Eight moments of a foot: it lands, stands under the body, pushes off, folds up behind and swings through.
  const forward = loop(0.78, 0.1, -0.58, -1, -0.85, -0.1, 0.75, 1.02);
  const height = loop(0, 0, 0.06, 0.5, 1, 0.86, 0.5, 0.2);
  const pitch = loop(-0.12, 0, 0.45, 1.1, 1.3, 0.75, 0.15, -0.22);
  const toes = loop(0, 0, 0.4, 0.25, 0, 0, 0, 0);
  const leg = (p: number): Pose['legL'] => ({
    ankle: [0.075, ANKLE + kick * height(p), PELVIS_BACK + 0.03 + stride * forward(p)],
    pitch: pitch(p),
    toes: toes(p),
    out: 0.05,
  });
  const swing = cos((phase - 0.02) * TURN);
  const arm = (s: number): Pose['armL'] => ({
    upper: [0.42, -0.8, -0.2 + armSwing * s],
    fore: [-0.12 - 0.25 * s, 0.12 + 0.6 * s, 0.9],
  });
  return {
    pelvis: [
      0.01 * wave(phase),
      STAND_HEIGHT - 0.028 + bounce * sin((phase - 0.245) * 2 * TURN),
      PELVIS_BACK,
    ],
    hips: [lean * 0.6, -0.16 * swing, 0.05 * wave(phase)],
    chest: [lean, 0.2 * swing, -0.04 * wave(phase)],
    head: [lean * 0.35 + 0.03 * wave(phase, 2), 0.03 * swing, -0.03 * wave(phase)],
    // The left foot lands at phase 0, with the right arm in front.
    armL: arm(-swing),
    armR: arm(swing),
    legL: leg(phase),
    legR: leg(phase + 0.5),
  };
}

/** In the air: arms up for balance, one knee high, everything paddling a little. */
function flying(phase: number): Pose {
  const paddle = wave(phase);
  const arm = (s: number): Pose['armL'] => ({
    upper: [1, 0.42 + 0.16 * s * paddle, 0.12 * s],
    fore: [0.75, 0.85 + 0.1 * s * paddle, 0.25],
  });
  return {
    pelvis: [0, STAND_HEIGHT + 0.02, PELVIS_BACK],
    hips: [0.05, 0.06 * paddle, 0],
    chest: [0.1, -0.08 * paddle, 0.03 * paddle],
    head: [-0.08, 0.04 * paddle, -0.03 * paddle],
    armL: arm(1),
    armR: arm(-1),
    legL: { ankle: [0.1, 0.33 + 0.02 * paddle, 0.12 + 0.03 * paddle], pitch: 0.35, toes: 0, out: 0.15 },
    legR: { ankle: [0.09, 0.2 - 0.02 * paddle, -0.22 - 0.03 * paddle], pitch: 0.95, toes: 0, out: 0.1 },
  };
}

/** On a seat or a mount, hands on the knees. */
function sitting(phase: number): Pose {
  const breath = wave(phase);
  const arm: Pose['armL'] = { upper: [0.3, -0.85, 0.42], fore: [-0.12, -0.42 - 0.02 * breath, 0.9] };
  const leg = (s: number): Pose['legL'] => ({
    ankle: [0.15, 0.12, 0.24 + 0.012 * s * wave(phase + 0.2)],
    pitch: 0,
    toes: 0,
    out: 0.22,
  });
  return {
    pelvis: [0, 0.384 + 0.0015 * breath, -0.04],
    hips: [-0.05, 0, 0],
    chest: [0.02 - 0.02 * breath, 0, 0.01 * wave(phase + 0.2)],
    head: [0.01 * breath, 0.05 * wave(phase + 0.1), 0.02 * wave(phase + 0.2)],
    armL: arm,
    armR: arm,
    legL: leg(1),
    legR: leg(-1),
  };
}

/** Low in a kart: legs stretched to the pedals, both hands on a wheel that never quite rests. */
function driving(phase: number): Pose {
  const steer = 0.14 * wave(phase) + 0.05 * wave(phase, 2);
  const arm = (s: number): Pose['armL'] => ({
    upper: [0.3, -0.5 + 0.6 * s * steer, 0.85],
    fore: [-0.28, 0.16 + 1.1 * s * steer, 0.95],
  });
  const leg: Pose['legL'] = { ankle: [0.14, 0.13, 0.4], pitch: -0.6, toes: 0, out: 0.2 };
  return {
    pelvis: [0, 0.2 + 0.002 * wave(phase, 4), -0.04],
    hips: [-0.2, 0, 0],
    chest: [-0.06, 0.3 * steer, 0.25 * steer],
    head: [0.04, 0.5 * steer, 0.25 * steer],
    armL: arm(-1),
    armR: arm(1),
    legL: leg,
    legR: leg,
  };
}

/** Eight beats: four swinging the hips with rolling fists, four with the arms in the air. */
function dancing(phase: number): Pose {
  const beat = phase * 8;
  const side = cos(beat * PI);
  const dip = abs(sin(beat * PI));
  const up = hump(0.44, 0.52, 0.92, 1)(phase);
  const roll = beat * TURN;
  const low = (s: number): Pose['armL'] => ({
    upper: [0.55, -0.7, 0.35 + 0.15 * s * side],
    fore: [-0.55, 0.35 + 0.4 * sin(roll + (s > 0 ? 0 : PI)), 0.75 + 0.3 * cos(roll + (s > 0 ? 0 : PI))],
  });
  const high = (s: number): Pose['armL'] => ({
    upper: [1, 0.3 + 0.3 * s * side, 0.3],
    fore: [1 + 0.3 * s * side, 1, 0.35],
  });
  const leg = (s: number): Pose['legL'] => {
    const lift = Math.max(0, -s * side) ** 2;
    return {
      ankle: [0.14, ANKLE + 0.07 * lift, -0.01 + 0.03 * lift],
      pitch: 0.5 * lift,
      toes: 0.2 * lift,
      out: 0.3,
    };
  };
  const pose: Pose = {
    pelvis: [0.065 * side, STAND_HEIGHT - 0.02 - 0.05 * (1 - dip), PELVIS_BACK],
    hips: [0.04, 0.18 * side, 0.13 * side],
    chest: [0.02 + 0.05 * (1 - dip), -0.16 * side, -0.1 * side],
    head: [0.06 * (1 - dip), 0.1 * side, 0.14 * side],
    armL: low(1),
    armR: low(-1),
    legL: leg(1),
    legR: leg(-1),
  };
  return mixPoses(pose, { ...pose, armL: high(1), armR: high(-1) }, up);
}

/** The right arm with a tool, by how far forward it is raised in radians. The tool always stays beside the head. */
const HOLDS: readonly [angle: number, arm: Pose['armR']][] = [
  [0, { upper: [0.5, -0.8, 0.3], fore: [0.3, -0.9, 0.35], roll: 0.4 }],
  [0.9, { upper: [0.7, -0.8, 0], fore: [0.5, -0.5, 0.8], roll: 1.1 }],
  [1.5, { upper: [0.95, -0.75, 0], fore: [0.6, -0.35, 0.9], roll: 1.2 }],
  [1.9, { upper: [0.95, -0.75, -0.1], fore: [0.6, -0.3, 0.9], roll: 1.45 }],
  [2.25, { upper: [0.33, -0.22, 0.32], fore: [0.47, -0.29, 0.16], roll: 1.3 }],
  [2.6, { upper: [0.5, -0.42, -0.1], fore: [0.8, 0.45, -0.2], roll: -0.3 }],
];
const HOLD_TOP = 2.6;

function holding(phase: number): Pose {
  const angle = phase * HOLD_TOP;
  const next = Math.max(
    1,
    HOLDS.findIndex(([at]) => at >= angle - 1e-9),
  );
  const [[from, low], [to, high]] = [HOLDS[next - 1]!, HOLDS[next]!];
  const pose = standing(0);
  return mixPoses({ ...pose, armR: low }, { ...pose, armR: high }, (angle - from) / (to - from));
}

/** "Look at me!": a small hop with a turn of the shoulders and a wave of the left hand, then back to standing. */
function greeting(phase: number): Pose {
  const start = standing(0);
  const wag = sin(phase * TURN * 4.5);
  const crouch = hump(0, 0.1, 0.1, 0.2)(phase);
  const hop = hump(0.13, 0.24, 0.24, 0.36)(phase);
  const leg: Pose['legL'] = {
    ankle: [0.12, ANKLE + 0.1 * hop, -0.02],
    pitch: 0.7 * hop,
    toes: 0,
    out: 0.16 + 0.1 * hop,
  };
  const hello: Pose = {
    pelvis: [-0.012, STAND_HEIGHT - 0.005, PELVIS_BACK],
    hips: [0, 0.06, 0.04],
    chest: [-0.05, 0.1, 0.07],
    head: [-0.04, 0.04, 0.13 + 0.03 * wag],
    armL: { upper: [1, 0.2, 0.35], fore: [0.95 + 0.4 * wag, 1, 0.35] },
    armR: { upper: [0.72, -0.75, -0.12], fore: [-0.6, -0.6, 0.42] },
    legL: leg,
    legR: leg,
  };
  const pose = mixPoses(start, hello, hump(0.04, 0.26, 0.74, 0.98)(phase));
  const [left, height, forward] = pose.pelvis;
  return { ...pose, pelvis: [left, height - 0.07 * crouch + 0.11 * hop, forward] };
}

const RUN: Gait = { stride: 0.24, lean: 0.16, bounce: 0.024, kick: 0.2, armSwing: 0.95 };
const SPRINT: Gait = { stride: 0.33, lean: 0.4, bounce: 0.022, kick: 0.25, armSwing: 1.3 };

export const MOVES: Record<string, Move> = {
  idle: { duration: 2.5, keysPerSecond: 30, at: standing },
  run: { duration: 0.7, keysPerSecond: 30, at: phase => running(phase, RUN) },
  sprint: { duration: 0.5, keysPerSecond: 30, at: phase => running(phase, SPRINT) },
  jump: { duration: 0.8, keysPerSecond: 20, at: flying },
  sit: { duration: 3, keysPerSecond: 20, at: sitting },
  drive: { duration: 3, keysPerSecond: 20, at: driving },
  dance: { duration: 4, keysPerSecond: 24, at: dancing },
  interact: { duration: 2, keysPerSecond: 24, at: greeting },
  hold: { duration: HOLD_TOP, keysPerSecond: 20, at: holding },
};
