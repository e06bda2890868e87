/*
 * Lists the kinds of pets eight to a page, with name and portrait only for those in the record's
 * `seen`.
 */
import { PET_KINDS, PET_NAMES } from '../pets';
import { petPortrait } from '../portraits';
import { CLOSE, openFarmMenu, pageOf, told } from './rows';

/** Every kind there is; those never owned stay a secret. */
export function petIndexMenu(page: number): void {
  openFarmMenu(({ seen }) => {
    const { shown, next } = pageOf(PET_KINDS, 8, page, petIndexMenu);
    const rows = shown.map(kind =>
      seen.includes(kind)
        ? {
            ...told('✅', PET_NAMES[kind], 'Найден — даёт +2% к доходу'),
            img: petPortrait(kind),
            pet: kind,
            col: '#7FD05A',
          }
        : told('❔', '??? неизвестный питомец', 'Выведи из яйца, чтобы открыть'),
    );
    // Counts the kinds over all pages, at two percent each: 5 seen kinds read as +10%.
    const title = `📖 Индекс питомцев: ${seen.length} из ${PET_KINDS.length} · +${2 * seen.length}% к доходу`;
    return [title, [...rows, ...next, CLOSE]];
  });
}
