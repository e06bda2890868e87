import { WARDROBE } from '../common/goods/accessories';
import { COMPANIONS } from '../common/goods/companions';
import { SKINS } from '../common/goods/skins';
import { engDaily } from './content/english/eng_daily';
import { colorQ } from './content/math/arithmetic';
import { mathDaily } from './content/math/math_daily';
import { BOOKS, bookQs } from './content/reading/books';
import { rusDaily } from './content/russian/rus_daily';
import { readWordQ } from './content/russian/word_questions';
import { schoolQ } from './content/school/school_quiz';
import { sortsFor, worldQuiz } from './content/world/world_quiz';
import { frameGive } from './core/frames';
import { L } from './core/levels';
import { tempSweep } from './core/loans';
import { S } from './core/profile';
import { migrateShop } from './core/record/upgrade';
import { go } from './core/router';
import { cloudApply } from './services/cloud_restore';
import { CLOUD, cloudPayload, cloudSave } from './services/cloud_save';
import { adminGive } from './services/granting';
import { cloudSync } from './services/player_sync';
import { cloudNewCode } from './services/recovery_code';
import { actsFor } from './shell/practice/acts';
import { buildPractice } from './shell/practice/practice_set';
import { applySkin } from './shop/skins';

/** The main page's operations and records, for driving the game from outside. Nothing inside calls them. */
const hook = {
  go,
  get S() {
    return S;
  },
  /** Neither saves nor redraws. */
  setAge(age: number): void {
    S.age = age;
    S.adj = {};
  },
  migrateShop,
  L,
  mathDaily,
  rusDaily,
  engDaily,
  worldQuiz,
  sortsFor,
  readWordQ,
  colorQ,
  bookQs,
  BOOKS,
  actsFor,
  buildPractice,
  schoolQ,
  cloudSave,
  cloudApply,
  cloudNewCode,
  cloudPayload,
  CLOUD,
  cloudSync,
  tempSweep,
  adminGive,
  SKINS,
  WARDROBE,
  COMPANIONS,
  applySkin,
  frameGive,
};

declare global {
  interface Window {
    __LVT?: typeof hook;
  }
}

export function publishHook(): void {
  window.__LVT = hook;
}
