/** Layouts of a battle report. */
export const ReportViewType = { users_fight_type: 0, boss_fight_type: 1 } as const;
export type ReportViewType = (typeof ReportViewType)[keyof typeof ReportViewType];
