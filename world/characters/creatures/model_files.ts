import { BUILTIN_MODEL_NAMES } from '../../../common/creature_models';
import builtinAddress from '../../../data/builtin_creatures.json?url';

declare global {
  interface Window {
    /** What the script `pets.data` leaves behind. */
    __PETS3D?: ModelDocs;
  }
}

/** A glTF document for each model's name. */
type ModelDocs = Readonly<Record<string, object>>;

let petModelDocs: Promise<ModelDocs> | null = null;
let builtinDocs: Promise<ModelDocs> | null = null;

/** The first creature asks for the big file. Without it the world still has its built-in models. */
export function loadPetModels(): Promise<ModelDocs> {
  petModelDocs ??= window.__PETS3D ? Promise.resolve(window.__PETS3D) : runModelScript();
  return petModelDocs;
}

function runModelScript(): Promise<ModelDocs> {
  return new Promise(resolve => {
    const script = document.createElement('script');
    script.src = 'pets.data';
    script.onload = script.onerror = () => resolve(window.__PETS3D ?? {});
    document.head.append(script);
  });
}

async function fetchBuiltin(): Promise<ModelDocs> {
  const answer = await fetch(builtinAddress);
  if (!answer.ok) throw new Error(`${answer.status} ${builtinAddress}`);
  return answer.json();
}

/** What the big file has counts before what is built in. */
export async function modelDocument(name: string): Promise<object> {
  const docs = await loadPetModels();
  if (Object.hasOwn(docs, name)) return docs[name]!;
  if (!BUILTIN_MODEL_NAMES.some(known => known === name)) throw new Error(`нет модели ${name}`);
  builtinDocs ??= fetchBuiltin();
  return (await builtinDocs)[name]!;
}
