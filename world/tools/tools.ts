/*
 * Decides from the zone's facts whether GEAR is on, and while it is on counts its times down and
 * moves shots, falling trees and regrowth along. useTool sets the same cooldown and swing times.
 */
import { zoneFacts } from '../../common/zones';
import { connectAnimator } from '../characters/animator';
import { publish } from '../core/exports';
import { zone } from '../core/params';
import { chopTarget } from './chopping';
import { tickFallingTrees, tickRegrowth } from './felling';
import { GEAR } from './gear';
import { selectTool } from './gear_bar';
import { holdTool } from './in_hand';
import { tickShots } from './shots';
import { treeCells } from './trees';
import { useTool } from './use_tool';

export const toolMembers = { GEAR, useTool, selectTool, treeCells, chopTarget };

export function startTools(): void {
  GEAR.on = zoneFacts(zone).tools === true;
  // A function, so that the animator reads the swing as it is now, not as it was at the start.
  connectAnimator({ swingTime: () => GEAR.swing });
  publish(toolMembers);
}

/** Also in a pause: what flies and falls comes down. */
export function gearTick(dt: number): void {
  if (!GEAR.on) return;
  // Stops at 0: with 0.1 left and a dt of 0.25 it becomes 0, not -0.15.
  GEAR.cd = Math.max(0, GEAR.cd - dt);
  GEAR.swing = Math.max(0, GEAR.swing - dt);
  holdTool();
  tickShots(dt);
  tickFallingTrees(dt);
  tickRegrowth(dt);
}
