import { html, type Markup, markup } from '../../../../common/html';
import type { CarKind } from '../kinds';

/** Cars from the side, the pictures of the lessons, the cup. All are mere decoration: texts beside them say the same. */

const wheel = (x: number, radius: number) =>
  html`<circle cx="${x}" cy="62" r="${radius}" fill="#26324A"/><circle cx="${x}" cy="62" r="${radius / 2}"
    fill="#C9D0E4"/>`;

const GLASS = '#CFEFFF';
const LIGHT = '#FFE98A';

const SIDES: Record<CarKind, (color: string) => Markup> = {
  monster: color => html`
    <path d="M48 30V14q0-6 6-6h42q5 0 8 5l10 17z" fill="${color}"/>
    <path d="M55 28V18q0-4 4-4h14v14zM79 14h14q4 0 6 3l6 11H79z" fill="${GLASS}"/>
    <rect x="14" y="27" width="134" height="26" rx="7" fill="${color}"/>
    <rect x="14" y="39" width="134" height="7" fill="#26324A" opacity=".35"/>
    <circle cx="142" cy="34" r="4" fill="${LIGHT}"/>${wheel(44, 17)}${wheel(116, 17)}`,
  mini: color => html`
    <rect x="68" y="9" width="26" height="10" rx="3" fill="#FFC93C" stroke="#26324A" stroke-width="2"/>
    <path d="M44 42q4-24 24-24h24q18 0 27 24z" fill="${color}"/>
    <path d="M52 39q4-15 16-15h10v15zM84 24h9q12 0 18 15H84z" fill="${GLASS}"/>
    <rect x="20" y="37" width="122" height="25" rx="12.5" fill="${color}"/>
    <circle cx="135" cy="46" r="4" fill="${LIGHT}"/>${wheel(46, 11)}${wheel(116, 11)}`,
  buggy: color => html`
    <path d="M22 40V24" stroke="#26324A" stroke-width="5"/>
    <rect x="8" y="19" width="30" height="7" rx="3" fill="#26324A"/>
    <path d="M56 41q5-20 18-20h16q12 0 22 20z" fill="${color}"/>
    <path d="M64 38q4-11 12-11h8v11zM90 27q7 1 13 11H90z" fill="${GLASS}"/>
    <path d="M14 40h110q24 2 26 12v8H14q-4 0-4-4V44q0-4 4-4z" fill="${color}"/>
    <path d="M12 50h122" stroke="#FFF" stroke-width="4"/>
    <circle cx="144" cy="50" r="4" fill="${LIGHT}"/>${wheel(44, 13)}${wheel(120, 13)}`,
};

export const carPicture = (kind: CarKind, color: string): Markup =>
  html`<svg viewBox="0 0 160 80" aria-hidden="true">${SIDES[kind](color)}</svg>`;

const sign = (drawing: string) =>
  markup(`<svg viewBox="0 0 64 64" fill="none" stroke="currentColor" stroke-width="7" stroke-linecap="round"
    stroke-linejoin="round" aria-hidden="true">${drawing}</svg>`);

export const LESSON_PICTURES = [
  sign(`<path d="M8 40V31l10-3 8-11h17l8 12 7 3v8z" fill="currentColor" stroke-width="4"/>
    <path d="M29 22v7h14l-4-7z" fill="#CFEFFF" stroke="none"/>
    <g fill="#26324A" stroke="#FFF" stroke-width="4"><circle cx="20" cy="43" r="7"/><circle cx="46" cy="43" r="7"/></g>`),
  sign('<path d="M32 54V12M14 30l18-18 18 18"/>'),
  sign('<path d="M50 22A21 21 0 1 0 53 36M52 9v14H38"/>'),
  sign(`<path d="M25 42h14l6 8V37l-5-7c0-12-4-20-8-24-4 4-8 12-8 24l-5 7v13z" fill="currentColor" stroke-width="3"/>
    <circle cx="32" cy="24" r="4" fill="#3B9BE0" stroke="none"/>
    <path d="M26 46h12l-6 14z" fill="#FFC93C" stroke="none"/>`),
  sign(`<circle cx="32" cy="32" r="23" fill="#FFF" stroke-width="4"/>
    <path d="M32 22l10 7-4 12H26l-4-12z" fill="#26324A" stroke="none"/>
    <path d="M32 22V10M42 29l11-4M38 41l7 10M26 41l-7 10M22 29l-11-4" stroke="#26324A" stroke-width="3"/>`),
  sign(`<path d="M10 52V14h44v38"/>
    <path d="M20 18v34M32 18v34M44 18v34M14 27h36M14 40h36" stroke-width="2"/>`),
] as const;

export const CHECK = sign('<path d="M12 34l14 14 27-31"/>');

export const CB_TROPHY = markup(`<svg class="cb-cup" viewBox="0 0 96 96" aria-hidden="true">
  <path d="M26 20H10c0 20 8 29 22 30M70 20h16c0 20-8 29-22 30" fill="none" stroke="#FFB020" stroke-width="7"/>
  <path d="M42 54h12l3 20H39z" fill="#E89A0C"/>
  <path d="M22 10h52c0 30-8 50-26 50S22 40 22 10z" fill="#FFC83A"/>
  <rect x="27" y="73" width="42" height="13" rx="5" fill="#FFB020"/>
  <path d="M32 18c0 14 3 23 8 29" fill="none" stroke="#FFF" stroke-width="5" stroke-linecap="round" opacity=".8"/>
</svg>`);
