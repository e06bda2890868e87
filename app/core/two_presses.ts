import { ignoreSecondTap } from './motion';

/** The first press asks, the second one acts. What comes back from the act disarms the button again. */
export function needTwoPresses(
  button: HTMLButtonElement,
  label: string,
  question: string,
  act: () => void | Promise<void>,
): void {
  const arm = (armed: boolean) => {
    button.textContent = armed ? question : label;
    button.classList.toggle('armed', armed);
  };
  arm(false);
  button.addEventListener('click', async () => {
    if (!button.classList.contains('armed')) {
      arm(true);
      // A double click must not confirm what it has not read.
      return ignoreSecondTap();
    }
    button.disabled = true;
    await act();
    button.disabled = false;
    arm(false);
  });
}
