/** Ids are stored and sent to others. The guide and the park list the rides in this order. */
export const PARK_RIDES = {
  carousel: { label: '🎠 Карусель', medals: 1 },
  wheel: { label: '🎡 Колесо обозрения', medals: 2 },
  coaster: { label: '🎢 Американские горки', medals: 3 },
  bumper: { label: '🚗 Автодром', medals: 2 },
  swing: { label: '🪂 Цепочная карусель', medals: 1 },
  pirate: { label: '🏴☠️ Пиратский корабль', medals: 1 },
  drop: { label: '🗼 Башня свободного падения', medals: 2 },
  slide: { label: '🌊 Водная горка', medals: 1 },
} as const;

export type RideId = keyof typeof PARK_RIDES;
export const RIDE_IDS = Object.keys(PARK_RIDES) as readonly RideId[];
