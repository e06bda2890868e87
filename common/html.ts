const REFERENCES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/** Safe as element text and inside double-quoted attributes; the apostrophe stays, so never use single quotes. */
export function esc(text: unknown): string {
  return String(text ?? '').replace(/[&<>"]/g, sign => REFERENCES[sign] as string);
}

/** Text that is known to be markup. Only `html` and `markup` make it. */
export class Markup {
  constructor(readonly text: string) {}
  toString(): string {
    return this.text;
  }
}

/** Marks a text of our own (a drawn picture, say) as markup. Never give it anything from outside. */
export function markup(text: string): Markup {
  return new Markup(text);
}

export type HtmlValue = string | number | Markup | null | undefined | false | readonly HtmlValue[];

function show(value: HtmlValue): string {
  if (value === null || value === undefined || value === false) return '';
  if (value instanceof Markup) return value.text;
  if (Array.isArray(value)) return value.map(show).join('');
  return esc(value);
}

/** Builds markup and escapes every value that is not markup itself. Lists are joined, empty values leave nothing. */
export function html(parts: TemplateStringsArray, ...values: HtmlValue[]): Markup {
  return new Markup(parts.reduce((text, part, i) => text + show(values[i - 1]) + part));
}
