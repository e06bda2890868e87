import { priced } from './price';

export interface PortraitFrame<Id extends string = string> {
  id: Id;
  n: string;
  ic: string;
  d: string;
  /** Only what is on sale has a price. */
  p?: number;
  buy?: 1;
}

const frames = <Id extends string>(rows: readonly PortraitFrame<Id>[]) => priced(rows);

/** Rings around the portrait: the first four are won, the others bought for a week. */
export const FRAME_ALL = frames([
  {
    id: 'champ',
    ic: '👑',
    n: 'Чемпион недели',
    d: 'Для тех, кто занял место в недельном рейтинге обучения. Держится 7 дней.',
  },
  {
    id: 'boss',
    ic: '🐉',
    n: 'Победитель боссов',
    d: 'Для тех, кто занял место в недельном рейтинге боссов. Держится 7 дней.',
  },
  {
    id: 'legend',
    ic: '🌟',
    n: 'Легенда Тилиморы',
    d: 'Навсегда! Выдаётся тому, кто 3 раза попадал в тройку лучших недели.',
  },
  { id: 'hall', ic: '🏛️', n: 'Зал славы', d: 'Навсегда! Рамка тех, кто стал №1 по обучению за неделю.' },
  { id: 'sky', ic: '☁️', n: 'Небесная', p: 300, buy: 1, d: 'Облачная рамка на 7 дней.' },
  { id: 'leaf', ic: '🍃', n: 'Лесная', p: 300, buy: 1, d: 'Рамка из листьев на 7 дней.' },
  { id: 'candy', ic: '🍬', n: 'Карамельная', p: 400, buy: 1, d: 'Сладкая рамка на 7 дней.' },
  { id: 'ice', ic: '❄️', n: 'Ледяная', p: 400, buy: 1, d: 'Морозная рамка на 7 дней.' },
  { id: 'neon', ic: '⚡', n: 'Неоновая', p: 600, buy: 1, d: 'Яркая светящаяся рамка на 7 дней.' },
]);
export type FrameId = (typeof FRAME_ALL)[number]['id'];

/** Asked with texts from outside too, which may name nothing. */
export const frameInfo = (id: string): PortraitFrame | undefined => FRAME_ALL.find(frame => frame.id === id);
