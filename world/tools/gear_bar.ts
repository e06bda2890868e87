import { onTap, pagePart, setText, showMsg } from '../core/hud';
import { WNET } from '../core/net';
import { place } from '../core/place';
import { askQuestion } from '../core/questions';
import { GEAR, ownedTools, toolAmmo } from './gear';
import './gear_bar.css';
import { TOOLS, type ToolId } from './tool_table';

/** Shows the child's tools and their charges. While building, the bar of blocks takes its place. */
export function renderGearBar(): void {
  const use = pagePart('useb');
  pagePart('gearbar').hidden = !GEAR.on;
  use.hidden = !GEAR.on && !place.fire;
  if (!GEAR.on) return setText(use, '❄️');
  GEAR.list = ownedTools();
  if (!GEAR.list.includes(GEAR.cur)) GEAR.cur = 'axe';
  pagePart('gearbar').replaceChildren(...GEAR.list.map(slotButton));
  setText(use, TOOLS[GEAR.cur].icon);
}

function slotButton(tool: ToolId, i: number): HTMLElement {
  const { icon, name, ammo } = TOOLS[tool];
  const button = document.createElement('button');
  button.className = tool === GEAR.cur ? 'gslot on' : 'gslot';
  button.title = name;
  button.ariaLabel = name;
  const number = document.createElement('small');
  number.textContent = String(i + 1);
  button.append(icon, number);
  if (ammo) {
    const charges = document.createElement('b');
    charges.textContent = String(toolAmmo(tool));
    charges.classList.toggle('empty', toolAmmo(tool) === 0);
    button.append(charges);
  }
  onTap(button, () => selectTool(tool));
  return button;
}

/** Takes a tool in the hand: by its id, or by its place in the bar. */
export function selectTool(choice: ToolId | number): void {
  const tool = typeof choice === 'number' ? GEAR.list[choice] : choice;
  if (!tool || !Object.hasOwn(TOOLS, tool)) return;
  GEAR.cur = tool;
  renderGearBar();
  // The next position goes out at once: others see the new tool.
  WNET.lastSend = 0;
  const { icon, name, hint } = TOOLS[tool];
  showMsg(`${icon} ${name}${hint}`, 2.5);
}

/** An empty tool is filled by a task. */
export function reload(tool: ToolId): void {
  askQuestion('reload', 0, right => {
    if (!right) return showMsg('Не зарядилось — попробуй ещё раз.', 2.5);
    const { icon, ammo } = TOOLS[tool];
    delete GEAR.ammo[tool];
    renderGearBar();
    showMsg(`Заряжено! ${icon} × ${ammo}`, 2);
  });
}
