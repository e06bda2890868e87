import { html, type Markup } from '../../common/html';

/** The options of a select, with the chosen one marked. */
export const options = (
  all: readonly (readonly [value: string | number, text: string])[],
  chosen: string | number,
) =>
  all.map(
    ([value, text]): Markup =>
      html`<option value="${value}" ${value === chosen && html`selected`}>${text}</option>`,
  );
