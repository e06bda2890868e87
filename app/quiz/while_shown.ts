/**
 * Runs something later, but only while a card is still in the page: a child who left, or who was shown the next
 * question, must not feel what the old card had planned.
 */
export function whileShown(card: Element, delay: number, then: () => void): void {
  setTimeout(() => {
    if (card.isConnected) then();
  }, delay);
}
