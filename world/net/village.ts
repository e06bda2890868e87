/*
 * Applies what the network says about the village's plots to the world. The handlers in `VILLAGE`
 * get values that readers have checked, then write blocks into `solid`, names into `owners` and
 * cells into `PLOT.edits`, and have the changed chunks rebuilt. The player's own plot is treated
 * apart, because edits made here may still be on their way as a draft: single messages about other
 * plots pass it by, while the full list, a refusal and a wipe do change it. Each plot also carries
 * a floating label, which is replaced whenever the plot is applied anew.
 */
import type { Sprite } from 'three';
import { isInPlot, MOST_PLOT_CELLS, PLOT_HIGHEST, PLOT_LOWEST, PLOT_SIDE } from '../../common/plot';
import { listOf, mapOf, orElse, type Reader, recordOf, text, whole } from '../../common/readers';
import { confirmDraft, forgetDraft, sendDraft, takeBack, withDraft } from '../building/plot_draft';
import { PLOT, PLOT_IS_FULL, plotOrigin } from '../building/plots';
import { EDIT } from '../building/received_edits';
import { generatedBlocks, parseBlockKey, solid } from '../core/blocks';
import { buildMode } from '../core/build_mode';
import { scene } from '../core/graphics';
import { heard, type PeerHandlers } from '../core/heard';
import { showMsg } from '../core/hud';
import { orbitPitch, setCam } from '../core/orbit';
import { P, placeAt } from '../core/player';
import { W } from '../core/world_record';
import { makeLabelSprite, removeLabelled } from '../drawing/labels';
import { rebuildDirtyChunks } from '../voxel/chunk_mesher';

/** Plot to its owner's name; a free plot has none. */
export const owners = new Map<number, string>();
/**
 * Slot to the sprite that now floats over it, kept so that `plotLabel` can remove the old one
 * before it adds another.
 */
export const labels = new Map<number, Sprite>();

/**
 * Accepts whole numbers from 0 up to, but not including, the number of plots: with 10 plots, 9
 * passes and 10 doesn't. While there is no village the limit is 0, so no slot passes.
 */
const slotOf: Reader<number> = value =>
  Number.isInteger(value) && (value as number) >= 0 && (value as number) < (W.village?.n ?? 0)
    ? (value as number)
    : undefined;
const anyCells = orElse(mapOf(text(16), text(32), MOST_PLOT_CELLS), {});
const cleared = orElse(whole(0), 0);
const PLOT_FIELDS = { slot: slotOf, name: orElse(text(16), ''), e: anyCells };

export const VILLAGE: PeerHandlers = {
  plots: heard({ mine: orElse(slotOf, -1), cleared, list: listOf(recordOf(PLOT_FIELDS)) }, news => {
    const { mine, list } = news;
    // This has to be set before any plot is applied, since `plotLabel` compares with it to choose
    // the text and colour.
    PLOT.mine = mine;
    for (const { slot, name, e } of list)
      plotApply(slot, name, slot === mine ? withDraft(e, news.cleared) : e);
    // Whoever had a plot but is missing from the new list has lost it, so the plot goes back to
    // bare ground and counts as free.
    for (const slot of [...owners.keys()])
      if (!list.some(plot => plot.slot === slot)) plotApply(slot, null, {});
    // The own plot may be missing from the list, and then the loops above may not have renewed its
    // label. With -1 this does nothing.
    plotLabel(mine);
    rebuildDirtyChunks();
    if (mine >= 0) sendDraft();
  }),
  plot: heard(PLOT_FIELDS, ({ slot, name, e }) => changeOther(slot, name, e)),
  plotoff: heard({ slot: slotOf }, ({ slot }) => changeOther(slot, null, {})),
  pb: heard({ slot: slotOf, ...EDIT }, ({ slot, k, v }) => {
    // Of the own plot's blocks, the handlers here change only what comes with the full list, a
    // refusal or a wipe.
    if (slot === PLOT.mine) return;
    setCell(slot, k, v);
    rebuildDirtyChunks();
  }),
  pbk: heard({ n: whole() }, ({ n }) => confirmDraft(n)),
  pbr: heard({ n: whole(), ...EDIT }, refused => {
    // `takeBack` decides whether the refusal still matters. If not, the block stays as it is and
    // the player sees no message.
    if (!takeBack(refused)) return;
    setCell(PLOT.mine, refused.k, refused.v);
    rebuildDirtyChunks();
    showMsg(PLOT_IS_FULL, 2.5);
  }),
  plotwipe: heard({ slot: slotOf, cleared }, ({ slot, cleared: times }) => {
    // The edits must be read before `plotApply`, which replaces them with an empty record.
    if (slot === PLOT.mine) forgetDraft(times, Object.values(PLOT.edits[slot] ?? {}));
    // A wipe takes the blocks but not the owner, so the known name is handed on. Without one, null
    // leaves the plot free.
    plotApply(slot, owners.get(slot) ?? null, {});
    rebuildDirtyChunks();
    if (slot === PLOT.mine) showMsg('Участок очищен.', 3);
  }),
};

function changeOther(slot: number, owner: string | null, cells: Readonly<Record<string, string>>): void {
  if (slot === PLOT.mine) return;
  plotApply(slot, owner, cells);
  rebuildDirtyChunks();
}

/** Shows a plot as its owner has built it, and nothing that stood there before. */
function plotApply(slot: number, owner: string | null, cells: Readonly<Record<string, string>>): void {
  // Starting from bare ground makes the result depend on `cells` alone: a block that was there
  // before and isn't in the new cells disappears.
  plotReset(slot);
  if (owner === null) owners.delete(slot);
  else owners.set(slot, owner);
  // A copy, so that later changes to the stored edits don't reach the caller's record.
  PLOT.edits[slot] = { ...cells };
  for (const [key, value] of Object.entries(cells)) {
    // The keys and values were only checked as short texts so far. Here each pair goes through the
    // readers for edits, and a pair of which either half comes back empty is not placed.
    const [k, v] = [EDIT.k(key), EDIT.v(value)];
    if (k && v) setCell(slot, k, v);
  }
  plotLabel(slot);
}

/** Gives the plot back its ground. */
function plotReset(slot: number): void {
  const { x, z } = plotOrigin(slot);
  // Visits the whole box of the plot, with both the lowest and the highest layer included. Where
  // the generated world has no block, `setBlock` clears the cell.
  for (let dx = 0; dx < PLOT_SIDE; dx++)
    for (let dz = 0; dz < PLOT_SIDE; dz++)
      for (let y = PLOT_LOWEST; y <= PLOT_HIGHEST; y++)
        setBlock(x + dx, y, z + dz, generatedBlocks.kindAt(x + dx, y, z + dz));
}

/** What lies beside the plot is left alone. */
function setCell(slot: number, key: string, kind: string | null): void {
  // Keys count from the plot's corner, not from the world's: offsets 2 and 5 in a plot whose
  // origin is x 100, z 40 give x 102, z 45.
  const [dx, y, dz] = parseBlockKey(key);
  if (!isInPlot(dx, y, dz)) return;
  const { x, z } = plotOrigin(slot);
  setBlock(x + dx, y, z + dz, kind);
}

/**
 * No kind means air, so the cell is removed instead of being stored with an empty value.
 */
function setBlock(x: number, y: number, z: number, kind: string | null | undefined): void {
  if (kind) solid.setAt(x, y, z, kind);
  else solid.deleteAt(x, y, z);
}

/**
 * Free plots get a label too, so this goes by the number of plots and not by `owners`.
 */
export function labelAllPlots(): void {
  for (let slot = 0; slot < (W.village?.n ?? 0); slot++) plotLabel(slot);
}

function plotLabel(slot: number): void {
  // -1 stands for having no plot, and without a village there is nothing to label.
  if (slot < 0 || !W.village) return;
  const old = labels.get(slot);
  if (old) removeLabelled(old);
  const owner = owners.get(slot);
  const [text, color] =
    slot === PLOT.mine
      ? ['🏡 Мой участок', '#FFE9A8']
      : owner !== undefined
        ? [`🏠 ${owner}`, '#FFFFFF']
        : [`Участок ${slot + 1} · свободен`, '#BFD8FF'];
  const label = makeLabelSprite(text, color);
  const { x, z } = plotOrigin(slot);
  label.position.set(x + 3.5, 8, z + 3.5);
  labels.set(slot, label);
  scene.add(label);
}

/** The button with the house: to the front of the own plot. */
export function plotGo(): void {
  if (PLOT.mine < 0 || !W.village) return showMsg('Участок ещё не выдан — подожди секунду.', 2);
  const { x, z } = plotOrigin(PLOT.mine);
  // This is 1.2 blocks before the plot's edge. Yaw 0 looks along positive z, so the player faces
  // the plot.
  placeAt({ x: x + 3.5, y: 3.6, z: z - 1.2 });
  P.yaw = 0;
  setCam(Math.PI, orbitPitch);
  const how = buildMode ? '' : 'Нажми 🧱, чтобы строить. ';
  // Slots count from 0, but the number shown counts from 1, as on the labels of free plots.
  showMsg(`Твой участок №${PLOT.mine + 1}! ${how}Всё сохраняется, даже если выйдешь.`, 5);
}
