/*
 * Lets players light the nodes of awakening tracks, one for each element and one for each hero's
 * skills, and turns lit nodes into attributes of heroes. The two kinds of track depend on each
 * other: a node's `needs` is a level on the other kind. Requests pass through `lightElement` or
 * `lightSkill`, which check the conditions before `lightNodes` changes the track and takes the
 * costs. The `strengthen` callback reads the same tracks when a hero's strength is worked out.
 */
import { type AwakeNode, LAST_AWAKENING, LINES_A_GRADE } from '#content/growth/awakening';
import { type Element, elements } from '#content/world';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { awakeHeroesOf, elementTrack, isFullyAwake, skillTrack, type Track } from '../rules/awakening';
import { changeHeroInfo } from '../rules/heroInfos';
import { worldHero } from '../rules/strength';
import { Team } from '../rules/Team';
import { ensureFeature } from './tasks';

const { HERO_AWAKE_LINE_TYPE: Line, FEATURE_UNLOCK_TYPE: F, ERR_CODE } = pb;

/**
 * Searches `elements` backwards, from the protocol's id to the key, and refuses an id that no
 * element has.
 */
const elementOf = (feature: pb.HERO_FEATURE): Element =>
  (Object.keys(elements) as Element[]).find(element => elements[element].id === feature) ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
/**
 * Level 0 stands for no condition and gives undefined.
 */
const oneHeroAt = (Level: number) => (Level ? { HeroNum: 1, Level } : undefined);

/** Conditions that a hero must meet for the node's attributes. */
const effectOf = ({ type, grade }: AwakeNode) => ({
  EffectAwakeLevel: type === Line.HERO_AWAKE_LINE_TYPE_ONLY ? 0 : LAST_AWAKENING,
  EffectSkillLevel: type === Line.HERO_AWAKE_LINE_TYPE_FULL ? (grade - 1) * LINES_A_GRADE : 0,
});

const elementConf = (track: Track, node: AwakeNode) => ({
  ...track.confOf(node),
  ...effectOf(node),
  FeatureType: elements[track.element].id,
  AwakeCondition: oneHeroAt(node.line === 1 || node.needs ? LAST_AWAKENING : 0),
  SkillCondition: oneHeroAt(node.needs),
});
const skillConf = (track: Track, node: AwakeNode, HeroID: number) => ({
  ...track.confOf(node),
  HeroID,
  ElementCondition: oneHeroAt(node.needs),
});

/** Splits a track's nodes for the reply: those up to the grade that the client knows, and those of a newly opened grade. */
function trackInfo<Conf>(track: Track, knownGrade: number, confOf: (node: AwakeNode) => Conf) {
  // With a track at grade 3 and a client that knows grade 2, grades 1 and 2 go to `ConfList` and
  // grade 3 to `NextConfList`. Nodes above the track's grade are left out.
  const open = track.nodes.filter(node => node.grade <= track.grade);
  return {
    AwakeInfo: track.progress,
    ConfList: open.filter(node => node.grade <= knownGrade).map(confOf),
    NextConfList: open.filter(node => node.grade > knownGrade).map(confOf),
  };
}
/**
 * By default the client is taken to know the track's present grade, which leaves `NextConfList`
 * empty. The requests that light all nodes pass the grade they asked for, so a grade opened by
 * them shows up as next.
 */
const elementInfo = (track: Track, knownGrade = track.grade) => ({
  Feature: elements[track.element].id,
  IsUnlock: track.level > 0,
  ...trackInfo(track, knownGrade, node => elementConf(track, node)),
});
const skillInfo = (track: Track, UnitID: number, knownGrade = track.grade) => ({
  UnitID,
  ...trackInfo(track, knownGrade, node => skillConf(track, node, UnitID)),
});

/** Lights nodes of a track, and takes their costs. */
function lightNodes(player: Player, track: Track, nodes: readonly AwakeNode[]) {
  track.light(nodes);
  // `changeHeroInfo` is called after lighting and paying, so it sees the newly lit nodes.
  return { Rewards: [player.pay(nodes.map(node => track.costOf(node)))], ChangeHeroInfo: changeHeroInfo(player) };
}

function lightElement(player: Player, track: Track, grade: number, id?: number) {
  ensureFeature(player, F.FEATURE_UNLOCK_TYPE_ELEMENT_AWAKE);
  const awake = awakeHeroesOf(player, track.element);
  ensure(awake.length, ERR_CODE.ERR_CODE_HERO_AWAKE_CONDITION_ERROR);
  const nodes = track.chosen(grade, id);
  // One awakened hero of the element is enough: with skill levels 3 and 7, a need of 5 is met. The
  // first chosen node's `needs` is the one tested.
  ensure(
    awake.some(hero => skillTrack(player, hero.id).level >= nodes[0].needs),
    ERR_CODE.ERR_CODE_SKILL_AWAKE_CONDITION_ERROR,
  );
  return lightNodes(player, track, nodes);
}
function lightSkill(player: Player, track: Track, heroID: number, grade: number, id?: number) {
  // Here the hero itself must be fully awake, whereas an element track accepts any awakened hero
  // of its element.
  ensure(isFullyAwake(player.part(Team).hero(heroID)), ERR_CODE.ERR_CODE_HERO_AWAKE_CONDITION_ERROR);
  const nodes = track.chosen(grade, id);
  ensure(elementTrack(player, track.element).level >= nodes[0].needs, ERR_CODE.ERR_CODE_ELEMENT_AWAKE_CONDITION_ERROR);
  return lightNodes(player, track, nodes);
}

export default (handlers: Handlers): void => {
  handlers.strengthen((player, hero) => {
    const ofElement = elementTrack(player, worldHero(hero.id).element);
    const ofSkills = skillTrack(player, hero.id);
    // The element's track belongs to the player, but each hero must qualify for its nodes. A node
    // of the full type needs skill level 0 in grade 1 and twice `LINES_A_GRADE` in grade 3. One of
    // the `ONLY` type has both thresholds at 0, so it works for heroes that aren't awake yet.
    const inEffect = ofElement.lit.filter(
      node => hero.awake >= effectOf(node).EffectAwakeLevel && ofSkills.level >= effectOf(node).EffectSkillLevel,
    );
    const { next } = ofSkills;
    // The brief stays empty until the hero is fully awake, even if some nodes already add
    // attributes. Without a next node, `NextSkillConf` is empty too.
    const AwakeModuleInfo = isFullyAwake(hero)
      ? { ElementAwakeLevel: ofElement.level, SkillAwakeLevel: ofSkills.level, NextSkillConf: next && skillConf(ofSkills, next, hero.id) }
      : {};
    return { attributes: [...inEffect, ...ofSkills.lit].map(node => node.attribute), brief: { AwakeModuleInfo } };
  });

  handlers.on(pb.GetElementAwakeInfoReq, ({ Features }, { player }) => ({
    List: Features.map(feature => elementInfo(elementTrack(player, elementOf(feature)))),
  }));
  handlers.on(pb.ElementAwakeUpgradeReq, ({ Feature, ID, GradeID }, { player }) => {
    const track = elementTrack(player, elementOf(Feature));
    // `Power` is read after the spread has lit the node, so the reply contains the new value.
    return { ...lightElement(player, track, GradeID, ID), Power: track.progress.Power };
  });
  handlers.on(pb.ElementAwakeLightAllReq, ({ Feature, GradeID }, { player }) => {
    const track = elementTrack(player, elementOf(Feature));
    return { ...lightElement(player, track, GradeID), ElementAwakeInfo: elementInfo(track, GradeID) };
  });

  handlers.on(pb.GetSkillAwakeInfoReq, ({ UnitIDs }, { player }) => ({ List: UnitIDs.map(id => skillInfo(skillTrack(player, id), id)) }));
  handlers.on(pb.SkillAwakeUpgradeReq, ({ HeroID, ID, GradeID }, { player }) => {
    const track = skillTrack(player, HeroID);
    return { ...lightSkill(player, track, HeroID, GradeID, ID), Power: track.progress.Power };
  });
  handlers.on(pb.SkillAwakeLightAllReq, ({ HeroID, GradeID }, { player }) => {
    const track = skillTrack(player, HeroID);
    // `skillInfo` also has to run after `lightSkill`, or it would describe the track as it was
    // before.
    return { ...lightSkill(player, track, HeroID, GradeID), SkillAwakeInfo: skillInfo(track, HeroID, GradeID) };
  });
};
