/*
 * Compares the skills of heroes and monsters with the animation clips in the assets. The animation
 * data first becomes a map from clip name to event names. Then the skills that a unit row can cast
 * are looked up in the skill table, the clip name of each is worked out, and a missing clip or one
 * of the wrong kind goes to the shared list of problems.
 */
import { callsOf, firstMonster, type RecordData, type UnitRecordData } from '#battle/animation/recordTables';
import { twoDigits } from '#battle/animation/vocabulary';
import type { Row } from '#content/table';
import { pb } from '#protocol/pb';
import type { Problems } from './problems';
import type { Sources } from './sources';

/** The columns of any table whose rows are heroes or monsters. */
interface Fighter {
  readonly ResID?: number;
  readonly SkillIDs?: readonly number[];
  readonly HeroSkills?: readonly { readonly SkillIndex?: number; readonly SkillID?: number; readonly PassiveSkillID?: number }[];
}

/**
 * Brings both column shapes to one. `SkillIDs` has no index of its own, so the place counts from
 * 1: [10, 11] gives skill 10 index 1 and skill 11 index 2.
 */
const skillsOf = ({ SkillIDs = [], HeroSkills = [] }: Fighter) => [
  ...SkillIDs.map((SkillID, place) => ({ SkillID, SkillIndex: place + 1 })),
  // Passive skills are never cast.
  ...HeroSkills.filter(slot => !slot.PassiveSkillID),
];

/** The names of the events in each unit's clips. */
function eventsByClip({ assets }: Sources): Map<string, string[]> {
  const data = assets.map(({ value }) => value['AnimRecordConst.text']).find(Boolean) as { tracks: UnitRecordData[][] } | undefined;
  const clips: RecordData[] = (data?.tracks[0] ?? []).flatMap(([id, ...clips]) => (typeof id === 'number' ? clips : []));
  return new Map(clips.map(([name, , , events]) => [name, Object.values(events).flatMap(event => callsOf(event!).map(([name]) => name))]));
}

/** Checks that every attack clip has an event for its damage. Without one, the skill would be cast and never hit. */
export function checkClips(sources: Sources, problems: Problems): void {
  const clips = eventsByClip(sources);
  const rows = sources.tables
    .filter(({ value }) => value.key === 'UnitSkillList')
    .flatMap(({ value }) => value.rows as Row<'UnitSkillList'>[]);
  const skills = new Map(rows.map(row => [row.SkillID, row]));
  // Without any clip data no table is looked at, since otherwise every skill would be reported.
  for (const { file, value } of clips.size ? sources.tables : [])
    for (const fighter of value.rows as Fighter[])
      for (const { SkillID, SkillIndex = 1 } of fighter.ResID ? skillsOf(fighter) : []) {
        const skill = skills.get(SkillID);
        if (!skill) continue;
        const prefix = fighter.ResID! < firstMonster ? 'Hero' : 'Monster';
        // A `SkillResID` of 0 or none falls back to the index: unit 8100077 with index 1 needs
        // "Monster8100077_Attack_01".
        const clip = `${prefix}${fighter.ResID}_Attack_${twoDigits(skill.SkillResID || SkillIndex)}`;
        const charges = skill.SkillAIType === pb.SKILL_AI_TYPE.SKILL_AI_TYPE_CHARGE;
        const report = (what: string) =>
          problems.add(`${file}, ${value.key}, skill ${SkillID}`, `${what} (content/battle/looks/attacks.ts)`);
        const events = clips.get(clip);
        if (!events) report(`there is no clip ${clip}`);
        else if (charges !== events.includes('AttackStartCharge')) report(`${clip} must ${charges ? '' : 'not '}be a charge`);
      }
}
