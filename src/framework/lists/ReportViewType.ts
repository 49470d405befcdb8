/** How a battle report is laid out: player against player, or against a boss. */
export const ReportViewType = { users_fight_type: 0, boss_fight_type: 1 } as const;
export type ReportViewType = (typeof ReportViewType)[keyof typeof ReportViewType];
