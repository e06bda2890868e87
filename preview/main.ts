import type { Look } from '../common/look';
import rig from '../data/rig.json';
import { setRigData } from '../world/characters/rig';
import { Podium } from './podium';
import { buildStage } from './stage';

/** A hidden page goes on where it was, without a jump. */
const LONGEST_FRAME = 0.05;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

function startAngle(): number | null {
  const given = new URLSearchParams(location.search).get('yaw');
  return given === null ? null : Number(given) || 0;
}

function start(): void {
  setRigData(rig);
  const parentWindow = window.parent === window ? null : window.parent;
  const stage = buildStage();
  const surface = stage.renderer.domElement;
  document.body.append(surface);
  const podium = new Podium(stage.scene, startAngle());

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
  addEventListener('message', ({ source, data }: MessageEvent<unknown>) => {
    if (!parentWindow || source !== parentWindow || !isRecord(data) || data['t'] !== 'look') return;
    podium.show(String(data['hero'] || 'bunny'), isRecord(data['look']) ? (data['look'] as Look) : {});
  });

  let last = performance.now();
  const previewFrame = () => {
    const now = performance.now();
    podium.update(Math.min((now - last) / 1000, LONGEST_FRAME));
    last = now;
    stage.renderer.render(stage.scene, stage.camera);
    requestAnimationFrame(previewFrame);
  };
  previewFrame();

  if (parentWindow) parentWindow.postMessage({ from: 'preview', t: 'ready' }, '*');
  else podium.show('gym');
  Object.assign(window, { __preview: { show: podium.show } });
}

start();
