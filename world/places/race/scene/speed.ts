import { BufferAttribute, BufferGeometry, LineBasicMaterial, LineSegments } from 'three';
import { clamp } from '../../../../common/numbers';
import { SND } from '../../../core/audio';
import { isCalm } from '../../../core/calm';
import { camera, scene } from '../../../core/graphics';
import type { RaceRun } from '../rules/state';

const VIEW = 60;
/** Degrees that the view opens at full speed, and those that a boost adds. */
const WIDER = 7;
const BOOSTED = 5;
const STREAKS = 70;
/** Seconds of the way that a streak is long. */
const STREAK = 0.08;
/** Metres around the camera in which the air is seen rushing by. */
const ROOM = 14;

/** Lets speed be felt: the view opens, the air rushes by, the engine sings. Whoever wants calm only hears it. */
export class SpeedFeel {
  readonly #wind = isCalm ? null : new Wind();
  #engine: Engine | null = null;

  draw({ me, kind, place }: RaceRun, dt: number): void {
    const speed = clamp(Math.abs(me.v) / me.vmax, 0, 1.6);
    this.#engine ??= Engine.start(kind === 'kart' ? 62 : kind === 'wake' ? 48 : 110);
    this.#engine?.sound(place > 0 ? speed / 2 : speed);
    if (!this.#wind) return;
    const goal = VIEW + WIDER * Math.min(1, speed) + (me.boost > 0 ? BOOSTED : 0);
    camera.fov += (goal - camera.fov) * Math.min(1, 3 * dt);
    camera.updateProjectionMatrix();
    this.#wind.blow(Math.sin(me.yaw) * me.v, Math.cos(me.yaw) * me.v, speed, dt);
  }

  stop(): void {
    camera.fov = VIEW;
    camera.updateProjectionMatrix();
    this.#wind?.remove();
    this.#engine?.stop();
  }
}

/** Thin streaks of air that stand still while the camera flies through them. */
class Wind {
  readonly #lines = new LineSegments(
    new BufferGeometry().setAttribute('position', new BufferAttribute(new Float32Array(STREAKS * 6), 3)),
    new LineBasicMaterial({ color: '#FFFFFF', transparent: true, opacity: 0, depthWrite: false }),
  );
  readonly #points = Array.from({ length: STREAKS }, () => ({ x: 0, y: 0, z: 0 }));

  constructor() {
    this.#lines.frustumCulled = false;
    scene.add(this.#lines);
    for (const point of this.#points) scatter(point);
  }

  /** The camera flies so many metres a second. */
  blow(vx: number, vz: number, speed: number, dt: number): void {
    const { geometry, material } = this.#lines;
    material.opacity = clamp(speed - 0.6, 0, 0.7);
    this.#lines.visible = material.opacity > 0;
    const corners = geometry.getAttribute('position');
    for (const [i, point] of this.#points.entries()) {
      point.x -= vx * dt;
      point.z -= vz * dt;
      if (Math.hypot(point.x, point.z) > ROOM) {
        scatter(point);
        // It comes in from ahead.
        if (point.x * vx + point.z * vz < 0) Object.assign(point, { x: -point.x, z: -point.z });
      }
      corners.setXYZ(2 * i, point.x, point.y, point.z);
      corners.setXYZ(2 * i + 1, point.x - STREAK * vx, point.y, point.z - STREAK * vz);
    }
    corners.needsUpdate = true;
    this.#lines.position.copy(camera.position);
  }

  remove(): void {
    this.#lines.removeFromParent();
    this.#lines.geometry.dispose();
    this.#lines.material.dispose();
  }
}

function scatter(point: { x: number; y: number; z: number }): void {
  const angle = 2 * Math.PI * Math.random();
  const away = 3 + Math.random() * (ROOM - 3);
  Object.assign(point, { x: away * Math.sin(angle), y: 5 * Math.random() - 1, z: away * Math.cos(angle) });
}

/** A low hum whose pitch follows the speed, and the rush of the air. */
class Engine {
  /** None while the browser keeps the page silent. */
  static start(pitch: number): Engine | null {
    return SND.ctx && SND.sg && SND.cfg.sOn ? new Engine(SND.ctx, SND.sg, pitch) : null;
  }

  readonly #hum: OscillatorNode;
  readonly #humGain: GainNode;
  readonly #rush: AudioBufferSourceNode;
  readonly #rushGain: GainNode;

  private constructor(
    readonly audio: AudioContext,
    out: GainNode,
    readonly pitch: number,
  ) {
    this.#hum = new OscillatorNode(audio, { type: 'triangle', frequency: pitch });
    this.#humGain = new GainNode(audio, { gain: 0 });
    this.#rush = new AudioBufferSourceNode(audio, { buffer: SND.nbuf, loop: true });
    this.#rushGain = new GainNode(audio, { gain: 0 });
    const soft = new BiquadFilterNode(audio, { type: 'lowpass', frequency: 700 });
    this.#hum.connect(this.#humGain).connect(out);
    this.#rush.connect(soft).connect(this.#rushGain).connect(out);
    this.#hum.start();
    this.#rush.start();
  }

  sound(speed: number): void {
    const now = this.audio.currentTime;
    this.#hum.frequency.setTargetAtTime(this.pitch * (1 + 1.4 * speed), now, 0.08);
    this.#humGain.gain.setTargetAtTime(0.05 + 0.05 * speed, now, 0.1);
    this.#rushGain.gain.setTargetAtTime(0.07 * speed * speed, now, 0.15);
  }

  stop(): void {
    const end = this.audio.currentTime + 0.3;
    for (const gain of [this.#humGain, this.#rushGain]) gain.gain.setTargetAtTime(0, end - 0.3, 0.08);
    this.#hum.stop(end);
    this.#rush.stop(end);
  }
}
