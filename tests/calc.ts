/**
 * A written formula is cut into tokens, which functions nested by precedence then use up from the
 * left: `sum` calls `product`, that calls `power`, and that calls `atom`. They share the one token
 * list, so each must take exactly what belongs to it.
 */
const SMALL = '⁰¹²³⁴⁵⁶⁷⁸⁹₀₁₂₃₄₅₆₇₈₉';
export const plain = (text: string) =>
  text.replace(/[⁰¹²³⁴-⁹₀-₉]/g, digit => String(SMALL.indexOf(digit) % 10));

const FUNCTIONS: Record<string, (x: number) => number> = {
  '−': x => -x,
  '√': Math.sqrt,
  sin: Math.sin,
  cos: Math.cos,
  tg: Math.tan,
  lg: Math.log10,
};

/** Works out a written expression as a pupil reads it; every letter but the constant C stands for `x`. */
export function calc(text: string, x = Number.NaN): number {
  // '20% от 50' turns into 20/100 × 50, which gives 10.
  const tokens: string[] =
    text
      .replaceAll('%', '/100')
      .replaceAll(' от ', ' × ')
      .match(/\d+(?:,\d+)?|[²³⁴]|sin|cos|tg|lg|log[₀-₉]+|\S/g) ?? [];
  const take = (...signs: string[]) => (signs.includes(tokens[0]) ? tokens.shift() : undefined);

  function atom(): number {
    const token = tokens.shift() ?? '';
    if (token === '(') {
      const inner = sum();
      tokens.shift();
      return inner;
    }
    // The argument is a whole power, so −3² is −9 and sin x² is the sine of x².
    if (FUNCTIONS[token]) return FUNCTIONS[token](power());
    if (token.startsWith('log')) return Math.log(power()) / Math.log(Number(plain(token.slice(3))));
    const value = /\d/.test(token) ? Number(token.replace(',', '.')) : token === 'C' ? 0 : x;
    return take('°') ? (value * Math.PI) / 180 : value;
  }
  function power(): number {
    const base = atom();
    const raised = take('²', '³', '⁴');
    if (raised) return base ** Number(plain(raised));
    return take('^') ? base ** atom() : base;
  }
  function product(): number {
    let value = power();
    // Two values side by side are multiplied, as in 2x.
    while (tokens.length && !['+', '−', ')'].includes(tokens[0])) {
      if (take(':', '/')) value /= power();
      else {
        take('×', '·');
        value *= power();
      }
    }
    return value;
  }
  function sum(): number {
    let value = product();
    for (let sign = take('+', '−'); sign; sign = take('+', '−'))
      value += sign === '+' ? product() : -product();
    return value;
  }
  return sum();
}

/**
 * Measures the slope across a tiny step to both sides: for x² at 3 it gives about 6.
 */
export function slope(f: string, at: number): number {
  return (calc(f, at + 1e-4) - calc(f, at - 1e-4)) / 2e-4;
}
