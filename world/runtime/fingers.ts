/** What each finger on the screen has pressed, by the id of its pointer. */
const fingers = new Map<number, Element>();
/** The last one came while another lay on the screen. */
let areSeveral = false;
/** Since the last finger came down a button was pressed here. */
let hasPressed = false;

/** What browsers leave out when several fingers play: one steers, and another presses buttons. */
export function startFingers(): void {
  const capture = true;
  addEventListener(
    'pointerdown',
    ({ pointerType, pointerId, isPrimary, target }) => {
      hasPressed = false;
      if (pointerType !== 'touch') return;
      // The first may have come along from the place before.
      areSeveral = fingers.size > 0 || !isPrimary;
      fingers.set(pointerId, target as Element);
    },
    capture,
  );
  addEventListener('pointerup', lift, capture);
  addEventListener('pointercancel', ({ pointerId }) => fingers.delete(pointerId), capture);
  addEventListener('click', dropSecond, capture);
  addEventListener('pagehide', freeAll);
}

/** Only a finger that was alone surely brings a click. Two on one button press it once. */
function lift({ pointerId, clientX, clientY }: PointerEvent): void {
  const button = fingers.get(pointerId)?.closest('button');
  fingers.delete(pointerId);
  if (!areSeveral || !button?.contains(document.elementFromPoint(clientX, clientY))) return;
  if ([...fingers.values()].some(other => button.contains(other))) return;
  hasPressed = true;
  button.click();
}

/** Some browsers may bring the click of a further finger after all. Keys and programs press without a count. */
function dropSecond(event: MouseEvent): void {
  if (!hasPressed || event.detail === 0) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/**
 * A thumb often stays on the stick on the way through a portal. Held by a page that is gone, it would make the next one deaf
 * to all fingers.
 */
function freeAll(): void {
  for (const [id, pressed] of fingers)
    for (let at: Element | null = pressed; at; at = at.parentElement)
      if (at.hasPointerCapture(id)) at.releasePointerCapture(id);
}
