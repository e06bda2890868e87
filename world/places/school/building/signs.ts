/*
 * Appends a text label to the shared school props, coordinates unchanged.
 */
import { SCHOOL } from '../layout';

export function addSign(text: string, x: number, y: number, z: number, color: string): void {
  SCHOOL.props.push({ t: 'label', text, x, y, z, color });
}
