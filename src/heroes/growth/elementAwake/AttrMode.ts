/** The tracks that `ElementAwakeAttrView` shows. `Feature` and `Skill` are also the indices of its tabs. */
export const AttrMode = { Feature: 0, Skill: 1, Both: 2 } as const;
