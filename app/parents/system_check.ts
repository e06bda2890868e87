import { html, type Markup } from '../../common/html';
import { VERSION } from '../core/host';

const WINDOWS = new Map([
  ['10.0', 'Windows 10 или 11'],
  ['6.3', 'Windows 8.1'],
  ['6.2', 'Windows 8'],
  ['6.1', 'Windows 7'],
]);

export function systemName(agent: string): string {
  const version = /Windows NT ([\d.]+)/.exec(agent)?.[1];
  return version ? (WINDOWS.get(version) ?? `Windows ${version}`) : 'не Windows';
}

/** Whether 3D works here, and on which graphics adapter. */
function probe3D(): { version: number; adapter: string } {
  const found = { version: 0, adapter: '' };
  try {
    const canvas = document.createElement('canvas');
    const modern = canvas.getContext('webgl2');
    const context = modern ?? canvas.getContext('webgl');
    if (!context) return found;
    found.version = modern ? 2 : 1;
    const names = context.getExtension('WEBGL_debug_renderer_info');
    found.adapter = String(context.getParameter(names?.UNMASKED_RENDERER_WEBGL ?? context.RENDERER) ?? '');
    // Browsers allow few of them at a time, and the world needs one.
    context.getExtension('WEBGL_lose_context')?.loseContext();
  } catch {
    // What was found so far counts.
  }
  return found;
}

/** The computer check text: what a parent can tell somebody who helps. */
export function sysInfoHTML(): Markup {
  const { version, adapter } = probe3D();
  const { hardwareConcurrency: cores, deviceMemory: memory } = navigator as Navigator & {
    deviceMemory?: number;
  };
  return html`Система: ${systemName(navigator.userAgent)}<br>
    3D (WebGL): ${version ? `✅ (WebGL ${version})` : '❌ — не поддерживается, обновите драйвер видеокарты'}<br>
    Видеокарта: ${adapter || 'не определена'}<br>
    Процессор: ядер ${cores || '?'}${memory && ` · память ≈ ${memory} ГБ`}<br>
    Версия игры: ${VERSION}`;
}
