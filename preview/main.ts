import { type Look, readLook } from '../common/look';
import { textOf } from '../common/readers';
import { isRecord } from '../common/records';
import { loadRig } from '../world/characters/load_rig';
import { Podium } from './podium';
import { buildStage } from './stage';

/** A hidden page goes on where it was, without a jump. */
const LONGEST_FRAME = 0.05;

/** Radians a key press turns the hero by. */
const KEY_TURN = 0.26;
const KEYS: ReadonlyMap<string, (podium: Podium) => void> = new Map([
  ['ArrowLeft', podium => podium.turn(-KEY_TURN)],
  ['ArrowRight', podium => podium.turn(KEY_TURN)],
  [' ', podium => podium.dance()],
  ['Enter', podium => podium.dance()],
]);

function startAngle(): number | null {
  const given = new URLSearchParams(location.search).get('yaw');
  return given === null ? null : Number(given) || 0;
}

function start(): void {
  const parentWindow = window.parent === window ? null : window.parent;
  const stage = buildStage();
  const surface = stage.renderer.domElement;
  surface.tabIndex = 0;
  surface.setAttribute('role', 'application');
  surface.setAttribute('aria-label', 'Герой на подставке: стрелки поворачивают, пробел — танец');
  document.body.append(surface);
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches;
  const podium = new Podium(stage.scene, startAngle(), calm ? 0 : undefined);

  const show = (hero: string, look?: Look) => {
    podium.show(hero, look);
    if (podium.shownModel) stage.makeRoomFor(podium.shownModel.g);
  };
  // A dragged colour sends looks faster than heroes are built: each picture shows the latest.
  let wanted: { hero: string; look: Look } | null = null;
  const resize = () => stage.fit(innerWidth, innerHeight);
  resize();
  addEventListener('resize', resize);
  surface.addEventListener('pointerdown', event => {
    podium.press(event.clientX);
    surface.setPointerCapture(event.pointerId);
  });
  surface.addEventListener('pointermove', event => podium.move(event.clientX));
  surface.addEventListener('pointerup', () => podium.release());
  surface.addEventListener('pointercancel', () => podium.release());
  surface.addEventListener('keydown', event => {
    const act = KEYS.get(event.key);
    if (!act) return;
    event.preventDefault();
    act(podium);
  });
  addEventListener('message', ({ source, data }: MessageEvent<unknown>) => {
    if (!parentWindow || source !== parentWindow || !isRecord(data) || data['t'] !== 'look') return;
    wanted = { hero: textOf(data['hero']) || 'bunny', look: readLook(data['look']) ?? {} };
  });

  let last = performance.now();
  const previewFrame = () => {
    requestAnimationFrame(previewFrame);
    if (wanted) show(wanted.hero, wanted.look);
    wanted = null;
    const now = performance.now();
    podium.update(Math.min((now - last) / 1000, LONGEST_FRAME));
    last = now;
    stage.renderer.render(stage.scene, stage.camera);
  };
  previewFrame();

  if (parentWindow) parentWindow.postMessage({ from: 'preview', t: 'ready' }, '*');
  else show('gym');
  Object.assign(window, { __preview: { show } });
}

try {
  await loadRig();
  start();
} catch (failure) {
  const words = document.createElement('p');
  words.textContent = (failure as Error).message;
  document.body.append(words);
  throw failure;
}
