import { toast } from '../core/toast';

/** Does something that may fail; the owner is told why. False then. */
export async function attempt(act: () => Promise<unknown>): Promise<boolean> {
  try {
    await act();
    return true;
  } catch (error) {
    toast((error as Error).message);
    return false;
  }
}
