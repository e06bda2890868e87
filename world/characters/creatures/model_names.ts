/** The models of the file `pets.data`. */
const FILE_MODELS = `
  A_Alpaca A_Bull A_Cow A_Deer A_Donkey A_Fox A_Horse A_Horse_White A_Husky A_ShibaInu A_Stag A_Wolf
  B_Alien B_Birb B_Cactoro B_Cat B_Dog B_Fish B_GreenBlob B_GreenSpikyBlob B_Mushnub B_Mushnub_Evolved B_Pigeon
  B_PinkBlob
  F_Alpaking F_Alpaking_Evolved F_Armabee F_Armabee_Evolved F_Demon F_Dragon F_Dragon_Evolved F_Ghost F_Ghost_Skull
  F_Glub F_Glub_Evolved F_Goleling F_Goleling_Evolved F_Hywirl F_Pigeon F_Squidle F_Tribal
  G_Alien G_Birb G_BlueDemon G_Bunny G_Fish G_Monkroose G_Orc G_Orc_Skull G_Tribal`;

/** Those that come with the world itself, and so also when that file doesn't. */
const BUILTIN_MODELS = 'B_Chicken B_Ninja B_Wizard G_Cactoro G_Demon G_Dino G_Frog G_MushroomKing G_Yeti';

const names = (text: string): readonly string[] => text.trim().split(/\s+/);

export const PET_MODEL_NAMES = names(FILE_MODELS);
export const BUILTIN_MODEL_NAMES = names(BUILTIN_MODELS);
