/*
 * Manages the exclusive equipment in the player's Reliquary: getting it, raising its level and
 * stage, and putting it on heroes. Levels cost coins and stages cost clips of the piece. The two
 * limit each other, as the stage caps the level and the level caps the stage. A piece stores its
 * hero's ID in wearer, with 0 for none, and adds attributes and passive skills to that hero's
 * strength. Changes end with new hero infos for the client.
 */
import { clipOfRelic, clipsForStage, coinForRelicLevel, topStage } from '#content/exclusive/relics';
import { coins, item } from '#content/items/loots';
import { levelsOfPower } from '#content/skills/kits/relics';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import {
  attributesOfRelic,
  freshRelic,
  type OwnRelic,
  Reliquary,
  relicInfo,
  relicOf,
  relicOfClip,
  skillsOfRelic,
  topLevelAt,
  topStageAt,
} from '../exclusive/Reliquary';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { changeHeroInfo } from '../rules/heroInfos';
import { meetsConditions } from '../rules/strength';
import { Team } from '../rules/Team';
import { ensureFeature } from './tasks';

const { ERR_CODE, TASK_TYPE, FEATURE_UNLOCK_TYPE } = pb;

/**
 * The level price goes by the present level, whereas the stage price below goes by the stage to be
 * reached: a piece at stage 2 pays clipsForStage(3).
 */
const levelCost = ({ id, level }: OwnRelic) => coins(coinForRelicLevel(relicOf(id), level));
const stageCost = ({ id, stage }: OwnRelic) => item(clipOfRelic(relicOf(id)), clipsForStage(stage + 1));

/**
 * Works on copies with a raised level or stage, so the player's piece isn't changed. At the top
 * level or top stage the condition is false, and spreading it adds no fields.
 */
function upgradeInfo(own: OwnRelic): Plain<pb.ExclusiveEquipmentUpgradeInfo> {
  const { level, stage } = own;
  return {
    ExclusiveEquipmentPropInfo: relicInfo(own),
    ...(level < topLevelAt(topStage) && {
      NextLevelExclusiveEquipmentPropInfo: relicInfo({ ...own, level: level + 1 }),
      UpgradeLevelCosts: [levelCost(own)],
    }),
    ...(stage < topStage && {
      NextStageExclusiveEquipmentPropInfo: relicInfo({ ...own, level: topLevelAt(stage), stage: stage + 1 }),
      SurmountCosts: [stageCost(own)],
    }),
  };
}

/** Returns the player's equipment piece. Refuses the request if the feature is locked. */
function usableRelic(player: Player, id: number): OwnRelic {
  ensureFeature(player, FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_EXCLUSIVE_EQUIPMENT);
  return player.part(Reliquary).relic(id);
}

/**
 * The wearer in the relic's definition is a condition that a hero must meet. It isn't the hero ID
 * that OwnRelic keeps under the same name.
 */
const canWear = (player: Player, { id }: OwnRelic, heroID: number): boolean =>
  meetsConditions(player.part(Team).hero(heroID), [relicOf(id).wearer]);

/** Takes the cost, and changes the piece's level or stage. */
function raiseRelic(player: Player, own: OwnRelic, cost: Plain<pb.Cost>, step: Partial<OwnRelic>) {
  // The payment comes first, so an exception from it leaves the piece as it was. The infos are
  // built last and show the raised piece and its next costs.
  const Rewards = [player.pay(cost)];
  Object.assign(own, step);
  return { Rewards, ChangeHeroInfo: changeHeroInfo(player), UpgradeInfo: upgradeInfo(own) };
}

export default (handlers: Handlers): void => {
  handlers.strengthen((player, hero) => {
    const own = player.part(Reliquary).wornBy(hero.id);
    if (!own) return undefined;
    // A player has at most one piece of each kind, stored under its own ID, so one number serves
    // as both UnitID and ResID.
    const ExclusiveEquipmentBaseInfo = {
      UnitID: own.id,
      ResID: own.id,
      Level: own.level,
      Stage: own.stage,
      Quality: relicOf(own.id).quality,
    };
    return { attributes: attributesOfRelic(own), passiveSkills: skillsOfRelic(own), brief: { ExclusiveEquipmentBaseInfo } };
  });

  handlers.onDeed(({ type, id }, player) => {
    const relic = type === TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT && relicOfClip(id);
    // The first clip gained brings the piece itself. Later clips must not replace it, or its
    // level, stage and wearer would be lost.
    if (relic && !player.part(Reliquary).relics.has(relic.id)) player.part(Reliquary).relics.set(relic.id, freshRelic(relic.id));
  });

  handlers.on(pb.GetExclusiveEquipmentBagInfoReq, (_, { player }) => ({
    ExclusiveEquipmentInfos: [...player.part(Reliquary).relics.values()].map(relicInfo),
  }));

  handlers.on(pb.GetExclusiveEquipmentInfoReq, ({ BaseInfo: info }) => {
    ensure(info && info.Stage >= 0 && info.Stage <= topStage, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    // Describes a fresh piece at the requested level and stage. The player's own piece plays no
    // part.
    return { PropInfo: relicInfo({ ...freshRelic(info.UnitID), level: info.Level, stage: info.Stage }) };
  });

  handlers.on(pb.GetExclusiveEquipmentPreviewInfoReq, ({ PropIDList }) => ({
    PreviewInfos: PropIDList.flatMap(clip => relicOfClip(clip) ?? []).map(({ id }) => relicInfo(freshRelic(id))),
  }));

  handlers.on(pb.PreviewExclusiveEquipmentSkillReq, ({ UnitID, SkillID }) => {
    // Finds the power that has the requested skill among its levels. The reply lists that whole
    // power, and a skill's place in it gives its level, so the third skill has level 3.
    const levels = relicOf(UnitID)
      .powers.map(levelsOfPower)
      .find(skills => skills.some(({ id }) => id === SkillID));
    ensure(levels, ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
    return { PassiveSkillInfos: levels.map(({ id }, i) => ({ SkillID: id, SkillLevel: i + 1 })) };
  });

  // Reads the piece without usableRelic, so this info doesn't depend on the feature being
  // unlocked.
  handlers.on(pb.GetExclusiveEquipmentUpgradeInfoReq, ({ UnitID }, { player }) => ({
    UpgradeInfo: upgradeInfo(player.part(Reliquary).relic(UnitID)),
  }));

  handlers.on(pb.UpgradeExclusiveEquipmentLevelReq, ({ UnitID, Level }, { player }) => {
    const own = usableRelic(player, UnitID);
    // Accepts just the next level, so a repeated request isn't charged twice. At the cap of the
    // present stage, the player must raise the stage first.
    ensure(Level === own.level + 1 && Level <= topLevelAt(own.stage), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    return raiseRelic(player, own, levelCost(own), { level: Level });
  });

  handlers.on(pb.SurmountExclusiveEquipmentReq, ({ UnitID, Stage }, { player }) => {
    const own = usableRelic(player, UnitID);
    // The mirror of the level check: the present level must be high enough for the next stage.
    ensure(Stage === own.stage + 1 && Stage <= topStageAt(own.level), ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    return raiseRelic(player, own, stageCost(own), { stage: Stage });
  });

  handlers.on(pb.EquipExclusiveEquipmentReq, ({ UnitID, HeroUnitID }, { player }) => {
    const own = usableRelic(player, UnitID);
    const old = player.part(Reliquary).wornBy(HeroUnitID);
    ensure(canWear(player, own, HeroUnitID));
    // Swaps the pieces if possible. If hero 1 wears A and hero 2 wears B, giving A to hero 2
    // passes B to hero 1, or takes it off if hero 1 can't wear it. This has to run before
    // own.wearer changes, as it needs the former wearer.
    if (old) old.wearer = own.wearer && canWear(player, old, own.wearer) ? own.wearer : 0;
    own.wearer = HeroUnitID;
    return { ChangeHeroInfo: changeHeroInfo(player) };
  });

  handlers.on(pb.UnEquipExclusiveEquipmentReq, ({ HeroUnitID }, { player }) => {
    const own = player.part(Reliquary).wornBy(player.part(Team).hero(HeroUnitID).id);
    ensure(own, ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    own.wearer = 0;
    return { ChangeHeroInfo: changeHeroInfo(player) };
  });
};
