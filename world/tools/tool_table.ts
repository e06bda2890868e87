import type { HandToolId } from '../../common/goods/hand_tools';

interface Tool {
  icon: string;
  name: string;
  /** Full charges; none when it never runs empty. */
  ammo?: number;
  /** Seconds until it can be used again. */
  cooldown: number;
  /** Said when it is taken in the hand, after its name. */
  hint: string;
  /** The arm points it ahead. */
  aims?: true;
  sound?: 'swing' | 'shoot' | 'splash';
}

/** The better axes take the place of the first. */
export type ToolId = 'hand' | Exclude<HandToolId, 'axe2' | 'axe3'>;

/** In the order of the gear bar. */
export const TOOLS: Readonly<Record<ToolId, Tool>> = {
  hand: { icon: '✋', name: 'Руки', cooldown: 0.35, hint: '' },
  axe: { icon: '🪓', name: 'Топор', cooldown: 0.33, hint: ' — подойди к дереву и нажми F' },
  machete: {
    icon: '🗡️',
    name: 'Мачете',
    cooldown: 0.45,
    hint: ' — взмах валит до 3 деревьев!',
    sound: 'swing',
  },
  sling: {
    icon: '🎯',
    name: 'Рогатка',
    ammo: 12,
    cooldown: 0.45,
    hint: ' — F стреляет туда, куда смотрит камера',
    aims: true,
    sound: 'shoot',
  },
  water: {
    icon: '💦',
    name: 'Водный бластер',
    ammo: 15,
    cooldown: 0.3,
    hint: ' — F брызгает вперёд',
    aims: true,
    sound: 'splash',
  },
  torch: { icon: '🔥', name: 'Факел', cooldown: 0.9, hint: ' — звери боятся огня', sound: 'swing' },
  popper: {
    icon: '🎉',
    name: 'Хлопушка',
    ammo: 3,
    cooldown: 1,
    hint: ' — F: бах, звери разбегаются',
    aims: true,
    sound: 'shoot',
  },
  shotgun: {
    icon: '💥',
    name: 'Дробовик',
    ammo: 8,
    cooldown: 0.8,
    hint: ' — F стреляет веером шишек',
    aims: true,
    sound: 'shoot',
  },
};
export const TOOL_IDS = Object.keys(TOOLS) as readonly ToolId[];
