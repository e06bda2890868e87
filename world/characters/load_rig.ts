import address from '../../data/rig.json?url';
import { setRigData } from './rig';

/** Fetches the heroes' bones and clips. No hero can be built before they are there. */
export async function loadRig(): Promise<void> {
  const answer = await fetch(address).catch(() => null);
  if (!answer?.ok) throw new Error('Герои не загрузились. Проверь интернет и открой игру ещё раз.');
  setRigData(await answer.json());
}
