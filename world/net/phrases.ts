/*
 * Lets players say fixed phrases, shown as bubbles over their heroes. Only the number of a phrase
 * travels: `sendEmote` shows the own bubble and sends the number, and `PHRASES` shows those of
 * players in the same zone. Both put their bubbles into one map, which `emoteBubbleTick` must go
 * through in every frame to move them and to remove the old ones.
 */
import type { Sprite } from 'three';
import { whole } from '../../common/readers';
import { heroAvatar } from '../characters/own_hero';
import { scene } from '../core/graphics';
import { heard, type PeerHandlers, speaker } from '../core/heard';
import { onTap, pagePart } from '../core/hud';
import { hasPerk } from '../core/me';
import { WNET, wsSend } from '../core/net';
import { closePanel, togglePanel } from '../core/panels';
import { zone } from '../core/params';
import type { Peer } from '../core/peer';
import type { Point } from '../core/world_record';
import { makeLabelSprite, removeLabelled } from '../drawing/labels';
import { heroOf } from './figures';

/** Their numbers are sent. */
export const EMOTES = [
  '👋 Привет!',
  '😊 Давай дружить!',
  '🏃 Бежим вместе!',
  '🙋 Иди сюда!',
  '💎 Тут кристалл!',
  '🆘 Помоги!',
  '👍 Класс!',
  '😂 Ха-ха!',
  '🎉 Ура!',
  '❤️ Спасибо!',
  '😮 Ого!',
  '🤔 Куда идём?',
  '🌲 Пошли в лес!',
  '🚢 К кораблю!',
  '🗻 В пещеру!',
  '👋 Пока!',
  '👑 Я — Легенда!',
] as const;
/** Only a legend may say so. */
const LEGEND = 16;

/**
 * Higher than the name, which hangs at 2.6.
 */
const HEIGHT = 3.3;
/** Seconds. */
const LIFE = 4.5;
/** Milliseconds between two phrases. */
const PAUSE = 1600;

interface Bubble {
  sprite: Sprite;
  /**
   * Seconds until it disappears.
   */
  left: number;
}

/** Over other players, and over the own hero under null. */
const bubbles = new Map<Peer | null, Bubble>();

function emoteBubble(speaks: Peer | null, k: number): void {
  const phrase = EMOTES[k];
  // The number may come from another page and lie outside the list; then nothing is shown.
  if (!phrase) return;
  // One bubble for each speaker: a new phrase replaces the old one, whose sprite would otherwise
  // stay in the scene.
  removeBubble(speaks);
  const sprite = makeLabelSprite(phrase, '#FFFFFF', true);
  scene.add(sprite);
  bubbles.set(speaks, { sprite, left: LIFE });
}

function removeBubble(speaks: Peer | null): void {
  const bubble = bubbles.get(speaks);
  if (bubble) removeLabelled(bubble.sprite);
  bubbles.delete(speaks);
}

export function emoteBubbleTick(dt: number): void {
  for (const [speaks, bubble] of bubbles) {
    bubble.left -= dt;
    // Compares the objects, so a speaker who left and came back as a new peer also loses the old
    // bubble.
    const isGone = speaks !== null && WNET.peers.get(speaks.id) !== speaks;
    // Deleting the current entry while going through a Map is allowed.
    if (bubble.left <= 0 || isGone) removeBubble(speaks);
    else {
      // A speaker without a visible hero still has a position.
      const { x, y, z }: Point = speaks ? (heroOf(speaks)?.g.position ?? speaks.pos) : heroAvatar.g.position;
      bubble.sprite.position.set(x, y + HEIGHT, z);
      bubble.sprite.visible = speaks === null || speaks.zone === zone;
    }
  }
}

let lastPhrase = Number.NEGATIVE_INFINITY;

function sendEmote(k: number): void {
  // Closes the panel even when the phrase comes too soon to be sent.
  closePanel(pagePart('chatp'));
  const now = performance.now();
  if (now - lastPhrase < PAUSE) return;
  lastPhrase = now;
  emoteBubble(null, k);
  wsSend({ t: 'emo', id: WNET.id, k });
}

export const PHRASES: PeerHandlers = {
  emo: heard({ id: speaker, k: whole() }, ({ id, k }) => {
    const peer = WNET.peers.get(id);
    if (peer?.zone === zone) emoteBubble(peer, k);
  }),
};

/** Key T and the button with the bubble: in the shared world only. */
export function togglePhrases(): void {
  if (WNET.pub) togglePanel(pagePart('chatp'));
}

/** The panel with a button for each phrase. */
export function fillPhrasePanel(): void {
  // The index is the number that is sent, so the legend's phrase is hidden and not filtered out.
  const buttons = EMOTES.map((phrase, k) => {
    const button = document.createElement('button');
    button.type = 'button';
    button.textContent = phrase;
    button.hidden = k === LEGEND && !hasPerk('legend');
    onTap(button, () => sendEmote(k));
    return button;
  });
  pagePart('chatp').replaceChildren(...buttons);
}
