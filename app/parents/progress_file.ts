import { todayStr } from '../../common/dates';
import { text } from '../../common/readers';
import { isRecord } from '../../common/records';
import { VERSION } from '../core/host';
import { mergeState, type ProfileState, plain, S } from '../core/profile';
import { hasSameId, keepUnsent } from '../services/cloud_save';

/** The second one is that of an earlier product. */
const PRODUCTS: readonly unknown[] = ['tilimora', 'lorvinal'];
/** In bytes. No browser keeps so much progress. */
const LARGEST = 64 * 1024 * 1024;

export interface ProgressFile {
  record: ProfileState;
  saved: string;
}

/** The open profile as a file. */
export const progressText = (): string =>
  JSON.stringify({ app: PRODUCTS[0], version: VERSION, saved: todayStr(), data: S });

/** Reads a file that may come from anywhere. Throws what is wrong with it. */
export async function readProgress(file: Blob): Promise<ProgressFile> {
  if (file.size > LARGEST) throw new Error('файл слишком большой');
  // Else WebKit keeps its pictures at two bytes a letter.
  const content: unknown = JSON.parse(plain(await file.text()));
  const data = isRecord(content) && PRODUCTS.includes(content['app']) && content['data'];
  if (!isRecord(data) || typeof data['carrots'] !== 'number' || !data['stats'] || !canBeStored(data))
    throw new Error('это не файл прогресса Тилиморы');
  const { saved } = content as Record<string, unknown>;
  const record = mergeState(data);
  const isOfServer = !('gallery' in data);
  if (isOfServer) keepUnsent(record);
  // Its code leads to the same place as the one that the parents have on paper.
  if (isOfServer && hasSameId(record) && S.cloud) record.cloud = S.cloud;
  return { record, saved: text(10)(saved) ?? '' };
}

/** Whatever is nested too deeply can be read, but never be written again. */
function canBeStored(data: object): boolean {
  try {
    JSON.stringify(data);
    return true;
  } catch {
    return false;
  }
}
