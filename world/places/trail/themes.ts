/** What the banners of each stretch show. */
export interface TrailTheme {
  top: string;
  bottom: string;
  ground: string;
  emoji: readonly [string, string, string, string];
}

/**
 * The colours are all plain strings, so swapping two of them still compiles; their order here
 * decides which is which. The emojis take their type from the interface, so three or five of them
 * are a type error.
 */
const theme = (top: string, bottom: string, ground: string, ...emoji: TrailTheme['emoji']): TrailTheme => ({
  top,
  bottom,
  ground,
  emoji,
});

/**
 * No entry names its stretch, so its place in the list is all that tells them apart. Moving a line
 * or adding one in the middle shifts those after it.
 */
export const TRAIL_THEMES: readonly TrailTheme[] = [
  theme('#9ED8FF', '#DFF6FF', '#7FD05A', '☀️', '🌻', '🌳', '🦋'),
  theme('#CFEFFF', '#FFFFFF', '#E8F6FF', '❄️', '⛄', '🌲', '🎿'),
  theme('#BFE3FF', '#FFE9A8', '#E0503C', '🧱', '🤖', '🏗️', '🚂'),
  theme('#FFD3EA', '#FFF1F8', '#FF8AC4', '🍭', '🧁', '🍩', '🍬'),
  theme('#FFE9A8', '#FFF7DC', '#E8C46A', '☀️', '🌵', '🐪', '🏜️'),
  theme('#5A2A20', '#FF8A3C', '#2A1612', '🌋', '🔥', '🦎', '💎'),
  theme('#0E1038', '#3A2A8C', '#2A2F55', '🚀', '🪐', '⭐', '👽'),
  theme('#9FD8FF', '#FFE0F4', '#7FD05A', '🌈', '☁️', '🦄', '🌸'),
  theme('#FFE08A', '#FFF7D0', '#E0A82A', '👑', '💰', '✨', '🏆'),
  theme('#2E8B4A', '#B8F26A', '#1E5A2E', '🌴', '🦜', '🐒', '🌺'),
  theme('#2A7FD0', '#9FF0FF', '#E8D49A', '🐠', '🐙', '🐚', '🐳'),
  theme('#2A1A4A', '#6A4AA0', '#1A1030', '🏰', '🦇', '👻', '🌙'),
  theme('#7A3AA0', '#FFB0E0', '#3A1A50', '👾', '👹', '🍄', '🦖'),
];
