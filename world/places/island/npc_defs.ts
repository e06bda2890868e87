export interface NpcDef {
  /** An emoji and the name. */
  name: string;
  /** Its model, and how tall it is. */
  m: string;
  h: number;
  /** Which place of the island it stands at, and how far from it. */
  at: 'shop' | 'spawn';
  dx: number;
  dz: number;
  lines: readonly string[];
}

export const NPC_DEFS: readonly NpcDef[] = [
  {
    name: '🧙 Волшебник Фокус',
    m: 'B_Wizard',
    h: 1.9,
    at: 'shop',
    dx: 3.5,
    dz: 1.5,
    lines: [
      'В Лавке героев можно купить наряд, питомца и даже скакуна! На единороге, драконе и фениксе можно ездить верхом — нажми R.',
      'Решай задания — за них дают медали. Чем больше медалей, тем круче наряд!',
    ],
  },
  {
    name: '🐔 Курочка Кудахта',
    m: 'B_Chicken',
    h: 1.35,
    at: 'spawn',
    dx: -3.5,
    dz: 2.5,
    lines: [
      'Ко-ко! Хочешь больше медалей? Решай задания каждый день — особенно сложные!',
      'Чудики на дорожке приносят медали, пока ты занят. Лови их!',
    ],
  },
  {
    name: '🐸 Лягушонок Квак',
    m: 'G_Frog',
    h: 1.8,
    at: 'shop',
    dx: -4,
    dz: 3.5,
    lines: [
      'Ква! На острове спрятаны секретные места: пещера, дупло, бункер, небесный остров и корабль. Найдёшь все?',
      'Боссы прилетают каждый час. Бейте их вместе с друзьями — награда больше!',
    ],
  },
];
