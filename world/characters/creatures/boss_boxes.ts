/*
 * Builds bosses out of plain boxes, each with a title over it. The kind picks a set of colours and
 * one of two figures: a cloud, or a giant that dragon and yeti add their own boxes to. Body and
 * glowing parts become two separate meshes, because they are lit differently.
 */
import { Group } from 'three';
import { type Box, bothSides, litBoxes } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import type { Creature } from './creature';

interface BossKind {
  title: string;
  body: string;
  dark: string;
  /** Eyes and lightning. */
  accent: string;
}

const GOLEM: BossKind = {
  title: '🗿 Каменный великан',
  body: '#8B929E',
  dark: '#5B616B',
  accent: '#FF8A1F',
};

const BOSS_KINDS: ReadonlyMap<string, BossKind> = new Map([
  ['golem', GOLEM],
  ['yeti', { title: '❄️ Снежный йети', body: '#F4F8FF', dark: '#9CC7E8', accent: '#3B9BE0' }],
  ['cloud', { title: '⛈️ Туча-Грозовуча', body: '#4A5578', dark: '#2E3550', accent: '#FFE14D' }],
  ['dragon', { title: '🐲 Огненный дракон', body: '#E0503C', dark: '#8A2A1C', accent: '#FFC93C' }],
]);

/** An emoji and what it is called. */
export const bossTitle = (kind: string): string => (BOSS_KINDS.get(kind) ?? GOLEM).title;

/** A boss made of boxes under its title. An unknown kind is a golem. */
export function bossModel(kind: string): Creature {
  const look = BOSS_KINDS.get(kind) ?? GOLEM;
  const isCloud = kind === 'cloud';
  const title = makeLabelSprite(look.title, '#FFE9A8', true);
  title.position.y = isCloud ? 5.8 : 6.2;
  const boss: Creature = new Group();
  // The eyes must stay in front of the face. A giant's head ends at z 0.7 and its eyes begin at
  // 0.78; the cloud's middle puff ends at 1.2 and its eyes begin at 1.21.
  const glowing = isCloud ? [...eyes(look, 3.5, 1.25), ...lightning(look)] : eyes(look, 4.6, 0.82);
  return boss.add(litBoxes(isCloud ? cloud(look) : giant(kind, look)), litBoxes(glowing, 0.9), title);
}

const eyes = ({ accent }: BossKind, y: number, z: number) =>
  bothSides({ size: [0.28, 0.2, 0.08], at: [0.38, y, z], color: accent });

/**
 * Each bolt reaches from 1.1 up to 2.5, so its top is hidden inside a puff.
 */
const lightning = ({ accent }: BossKind) =>
  [-0.9, 0.3, 1.2].map((x): Box => ({ size: [0.18, 1.4, 0.18], at: [x, 1.8, 0.4], color: accent }));

function cloud({ body }: BossKind): Box[] {
  const puff = (x: number, y: number, z: number, size: number): Box => ({
    size: [size, 0.8 * size, size],
    at: [x, y, z],
    color: body,
  });
  return [puff(0, 3.4, 0, 2.4), puff(-1.4, 3, 0.3, 1.7), puff(1.5, 3.1, -0.2, 1.8), puff(0.4, 4.4, 0, 1.6)];
}

/**
 * The parts are stacked without gaps: legs from 0 to 1.6, trunk to 3.8, head to 5.2. Changing one
 * height means moving all that stands above it.
 */
function giant(kind: string, { body, dark }: BossKind): Box[] {
  const boxes: Box[] = [
    ...bothSides({ size: [0.9, 1.6, 0.9], at: [0.7, 0.8, 0], color: dark }),
    ...bothSides({ size: [0.7, 1.9, 0.7], at: [1.55, 2.9, 0], color: body }),
    { size: [2.4, 2.2, 1.5], at: [0, 2.7, 0], color: body },
    { size: [1.6, 1.4, 1.4], at: [0, 4.5, 0], color: body },
  ];
  if (kind === 'dragon')
    boxes.push(...bothSides({ size: [2.2, 0.1, 1.2], at: [1.9, 3.6, -0.6], color: dark, roll: 0.4 }), {
      size: [0.9, 0.5, 0.7],
      at: [0, 4.2, 1],
      color: dark,
    });
  if (kind === 'yeti')
    boxes.push(...bothSides({ size: [0.25, 0.7, 0.25], at: [0.6, 5.4, 0], color: '#FFFFFF', roll: -0.3 }));
  return boxes;
}
