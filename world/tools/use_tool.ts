/*
 * Turns one press into one use of the tool in hand: chopping, a sweep of the machete or a shot.
 * useTool first asks whether a use is allowed, then starts the cooldown and swing in GEAR, which
 * gearTick counts down, and hands over to the branch of the tool. A shot also turns the hero,
 * spends a charge where the tool needs one and is sent over the net.
 */
import { showMsg } from '../core/hud';
import { WNET, wsSend } from '../core/net';
import { orbitYaw } from '../core/orbit';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import { coneScare, radiusScare } from './beasts';
import { chopTarget, chopTree, sweepTrees } from './chopping';
import { GEAR, SWING_TIME, toolAmmo } from './gear';
import { reload, renderGearBar } from './gear_bar';
import { fanOut, throwAcorn, toolShotFx } from './shots';
import { TOOLS, type ToolId } from './tool_table';

/** Key F, a tap on the world or the tool button. Games give it a meaning of their own. */
export function useTool(): void {
  if (paused) return;
  // A game's own fire comes before the checks of GEAR, so it works with tools off and keeps its
  // own pace.
  if (place.fire) return place.fire();
  if (!GEAR.on || GEAR.cd > 0) return;
  const tool = GEAR.cur;
  const { ammo, cooldown, sound } = TOOLS[tool];
  // Empty, the press reloads instead and costs no cooldown.
  if (ammo && toolAmmo(tool) === 0) return reload(tool);
  GEAR.cd = cooldown;
  GEAR.swing = SWING_TIME;
  if (sound) sfx(sound);
  if (tool === 'hand' || tool === 'axe') chopTree(tool);
  else if (tool === 'machete') swingMachete();
  else shoot(tool);
}

function swingMachete(): void {
  const { pos, yaw } = P;
  const dx = Math.sin(yaw);
  const dz = Math.cos(yaw);
  const felled = sweepTrees();
  const scared = coneScare(dx, dz, 2.8, 3, 2);
  sparkBurst({ x: pos.x + dx, y: pos.y + 1.2, z: pos.z + dz }, '#D8DEE8');
  // With a tree in reach that did not fall yet, the swing was no miss, so no hint is shown.
  if (felled + scared === 0 && !chopTarget()) showMsg('Взмах! Подойди к деревьям или зверям поближе.', 1.5);
}

/**
 * What is left after the branches in useTool; a new tool lands in shoot unless it gets a branch
 * there.
 */
type Ranged = Exclude<ToolId, 'hand' | 'axe' | 'machete'>;

/** Shoots where the camera looks. */
function shoot(tool: Ranged): void {
  // The camera hangs on the side orbitYaw points to, so it looks the opposite way: at 0 it looks
  // along -z.
  const dx = -Math.sin(orbitYaw);
  const dz = -Math.cos(orbitYaw);
  P.yaw = Math.atan2(dx, dz);
  if (TOOLS[tool].ammo) spendCharge(tool);
  const origin = { x: P.pos.x + 0.6 * dx, y: P.pos.y + 1.3, z: P.pos.z + 0.6 * dz };
  if (tool === 'sling') throwAcorn(origin, dx, dz, true);
  else if (tool === 'shotgun') {
    fanOut(origin, dx, dz, () => 2.2 + Math.random(), true);
    sparkBurst(origin, '#FFC93C');
  } else {
    toolShotFx(tool, origin, dx, dz);
    if (tool === 'water') coneScare(dx, dz, 7.5, 2, 1);
    else if (tool === 'torch') coneScare(dx, dz, 2.8, 1, 1);
    else showMsg(radiusScare(7, 2) > 0 ? 'БАХ! 🎉 Звери разбегаются!' : 'БАХ! 🎉', 1.5);
  }
  // Rounded for the message only; the shot here has already flown with the full values.
  const o = [origin.x, origin.y, origin.z].map(value => Number(value.toFixed(2)));
  const f = [dx, dz].map(value => Number(value.toFixed(3)));
  wsSend({ t: 'shot', id: WNET.id, zone, k: tool === 'sling' ? 'acorn' : tool, o, f });
}

/**
 * Counts on useTool having turned an empty tool away, else the count would fall below 0.
 */
function spendCharge(tool: Ranged): void {
  const left = toolAmmo(tool) - 1;
  GEAR.ammo[tool] = left;
  renderGearBar();
  if (left > 0) return;
  setTimeout(showMsg, 700, 'Заряды кончились! Нажми F ещё раз и реши задание — зарядишь.', 3.5);
}
