import { held } from '../../../core/controls';

/** What only this page knows of the round. */
export const SC = {
  /** The touch button for sneaking is on. */
  sneak: false,
  /** Runs so that the director can hear it. */
  noisy: false,
  /** Seconds to the next ball. */
  ballCd: 0,
  /** By room and clue: until when, by the world's clock, this page does not offer them. */
  cd: {} as Record<string, number>,
  /** The room whose safe's code is being typed. */
  pad: null as number | null,
};

export const isSneaking = (): boolean => SC.sneak || held('ShiftLeft', 'ShiftRight');
