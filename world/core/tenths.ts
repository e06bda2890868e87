/** Seconds as children read them: 12.34 is "12,3". */
export function fmtTenths(seconds: number): string {
  return (Math.round(seconds * 10) / 10).toFixed(1).replace('.', ',');
}
