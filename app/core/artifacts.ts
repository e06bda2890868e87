import { ART_R, ARTIFACTS, type Artifact, type ArtifactId } from '../../common/goods/artifacts';
import { pick } from '../../common/random';
import { giveLater } from './due';
import { addCarrots } from './medals';
import { S } from './profile';
import { toast } from './toast';
import { sWin } from './tones';

/** Where a find comes from: how often in a hundred it is common and rare, and what is said. */
const SOURCES = {
  chest: { common: 75, rare: 25, says: '🗝️ Артефакт: ' },
  boss: { common: 0, rare: 70, says: '👹 Из босса выпал артефакт: ' },
  race: { common: 0, rare: 60, says: '🏁 Трофей гонки: ' },
  sky: { common: 75, rare: 25, says: '☁️ Небесная находка: ' },
  phoenix: { common: 40, rare: 40, says: '🔥 Феникс принёс артефакт: ' },
} as const;
export type ArtifactSource = keyof typeof SOURCES;

const REPEAT = 5;
const WHOLE_COLLECTION = 1000;

const main = ARTIFACTS.filter(({ sky, sea }) => !sky && !sea);
/** The cup is the trophy of the races alone. */
const drawn = main.filter(({ id }) => id !== 'cup');

/** Gives one artifact, by chance or the named one, with its medals. */
export function giveArtifact(source: ArtifactSource, named?: ArtifactId): void {
  const found = S.artifacts ?? [];
  const artifact = ARTIFACTS.find(({ id }) => id === named) ?? draw(source, found);
  const what = `${SOURCES[source].says}${artifact.ic} ${artifact.n}`;
  if (found.includes(artifact.id)) {
    addCarrots(REPEAT);
    toast(`${what} — такой уже есть. +${REPEAT} медалей`);
    return;
  }
  const [rarity, medals] = ART_R[artifact.r];
  S.artifacts = [...found, artifact.id];
  addCarrots(medals);
  sWin();
  toast(`${what} (${rarity})! +${medals} медалей · коллекция ${S.artifacts.length}/${ARTIFACTS.length}`);
  rewardCollection(S.artifacts);
}

/** A trophy follows the medals of its victory. */
export function giveTrophy(source: 'boss' | 'race', named?: ArtifactId): void {
  giveLater(2500, () => giveArtifact(source, named));
}

function draw(source: ArtifactSource, found: readonly string[]): Artifact {
  const missing = drawn.filter(({ id }) => !found.includes(id));
  if (source === 'phoenix' && missing.length > 0) return pick(missing);
  const { common, rare } = SOURCES[source];
  const chance = Math.random() * 100;
  const rarity = chance < common ? 1 : chance < common + rare ? 2 : 3;
  return pick(drawn.filter(({ r }) => r === rarity));
}

function rewardCollection(found: readonly string[]): void {
  if (S.artAll || !main.every(({ id }) => found.includes(id))) return;
  S.artAll = true;
  addCarrots(WHOLE_COLLECTION);
  setTimeout(() => toast('🏛️ Вся коллекция артефактов собрана! +1000 медалей'), 3500);
}
