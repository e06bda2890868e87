/*
 * Describes the portrait frames for display and sale, taking each icon from FRAME_ICONS so that it
 * is written down only once. `priced` raises the prices of the frames on sale and passes the won
 * ones through as they are.
 */
import { FRAME_ICONS, type FrameId } from './frame_icons';
import { priced } from './price';

export interface PortraitFrame {
  /**
   * Limited to the keys of FRAME_ICONS, so a new frame needs its icon first. The reverse is not
   * checked: an icon without a row here still compiles.
   */
  id: FrameId;
  n: string;
  ic: string;
  d: string;
  /** Only what is on sale has a price. */
  p?: number;
  /**
   * Set on exactly the rows that have a price. 'sky' is written with 300 and costs 6000 for its 7
   * days; 'champ' has neither field.
   */
  buy?: 1;
}

/** Rings around the portrait: the first four are won, the others bought for a week. */
export const FRAME_ALL = priced<PortraitFrame>([
  {
    id: 'champ',
    ic: FRAME_ICONS.champ,
    n: 'Чемпион недели',
    d: 'Для тех, кто занял место в недельном рейтинге обучения. Держится 7 дней.',
  },
  {
    id: 'boss',
    ic: FRAME_ICONS.boss,
    n: 'Победитель боссов',
    d: 'Для тех, кто занял место в недельном рейтинге боссов. Держится 7 дней.',
  },
  {
    id: 'legend',
    ic: FRAME_ICONS.legend,
    n: 'Легенда Тилиморы',
    d: 'Навсегда! Выдаётся тому, кто 3 раза попадал в тройку лучших недели.',
  },
  {
    id: 'hall',
    ic: FRAME_ICONS.hall,
    n: 'Зал славы',
    d: 'Навсегда! Рамка тех, кто стал №1 по обучению за неделю.',
  },
  { id: 'sky', ic: FRAME_ICONS.sky, n: 'Небесная', p: 300, buy: 1, d: 'Облачная рамка на 7 дней.' },
  { id: 'leaf', ic: FRAME_ICONS.leaf, n: 'Лесная', p: 300, buy: 1, d: 'Рамка из листьев на 7 дней.' },
  { id: 'candy', ic: FRAME_ICONS.candy, n: 'Карамельная', p: 400, buy: 1, d: 'Сладкая рамка на 7 дней.' },
  { id: 'ice', ic: FRAME_ICONS.ice, n: 'Ледяная', p: 400, buy: 1, d: 'Морозная рамка на 7 дней.' },
  { id: 'neon', ic: FRAME_ICONS.neon, n: 'Неоновая', p: 600, buy: 1, d: 'Яркая светящаяся рамка на 7 дней.' },
]);
