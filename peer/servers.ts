export const region = { RegionID: 1, RegionName: '晨曦大陆' };

/**
 * The available servers. `isSettled` decides whether roles start from the beginning or a month into the game, with nearly everything
 * unlocked.
 */
export const servers = [
  { id: 1, name: '新芽渡', isSettled: false },
  { id: 2, name: '丰穗原', isSettled: true },
  { id: 3, name: '叠浪屿', isSettled: false },
  { id: 4, name: '望鹭台', isSettled: true },
] as const;

export type ServerEntry = (typeof servers)[number];

export const serverFor = { new: servers[0], settled: servers[1] } as const;
export type PlayerKind = keyof typeof serverFor;
