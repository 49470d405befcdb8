/*
 * Lets players summon blessing fragments, spend them to raise blessings and choose one blessing to
 * bear. The Blessings part holds the levels, the borne blessing and a count of summons. Attributes
 * are derived from these levels on demand, both for the replies and for the bonus registered with
 * strengthen. Replies that report changed power must therefore be built after the part has been
 * updated.
 */
import { pick } from '#art/brush/chance';
import { type Blessing, everyBlessing, fragmentOf, fragmentsAfter, fragmentWeights, TOP_BLESSING_LEVEL } from '#content/growth/blessings';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import { powerOfAttributes } from '../equipment/pieces';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuseMissing } from '../refuse';
import { Blessings } from '../rules/Blessings';
import { changeHeroInfo } from '../rules/heroInfos';
import { row } from '../tables';
import { ensureFeature } from './tasks';

const { ERR_CODE, PROP_TYPE } = pb;
const FEATURE = pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GODDESS_BLESS;

/**
 * Repeats a blessing as often as the weight of its quality, so that a plain pick from the list is
 * weighted. A blessing of weight 3 fills three entries and is three times as likely as one of
 * weight 1.
 */
const weightedBlessings = everyBlessing.flatMap(blessing => Array<Blessing>(fragmentWeights[blessing.quality]).fill(blessing));

const blessingOf = (id: number): Blessing => everyBlessing.find(blessing => blessing.id === id) ?? refuseMissing('blessing', id);
const fragmentLoot = (blessing: Blessing, Value: number) => ({
  PropType: PROP_TYPE.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP,
  PropID: fragmentOf(blessing),
  Value,
});
/**
 * Values grow linearly: 5 per level gives 15 at level 3. Level 0 and levels past the top give an
 * empty list, so callers can ask for level + 1 without a check of their own.
 */
const attributesAtLevel = (attributes: Blessing['wornAttributes'], level: number) =>
  level < 1 || level > TOP_BLESSING_LEVEL ? [] : attributes.map(([AttrType, perLevel]) => ({ AttrType, Value: perLevel * level }));

/**
 * Describes a blessing at its current level and the next. At the top level the next attributes and
 * the upgrade cost are empty. The upgrade handler also takes its price from here, so the cost
 * shown and the cost charged can't differ.
 */
function configOf(player: Player, blessing: Blessing) {
  const level = player.part(Blessings).levelOf(blessing.id);
  return {
    GoddessBlessingID: blessing.id,
    GoddessBlessingLevel: level,
    AttrInfos: attributesAtLevel(blessing.wornAttributes, level),
    CollectAttrInfos: attributesAtLevel(blessing.collectedAttributes, level),
    NextAttrInfos: attributesAtLevel(blessing.wornAttributes, level + 1),
    NextCollectAttrInfos: attributesAtLevel(blessing.collectedAttributes, level + 1),
    UpgradeCost: level < TOP_BLESSING_LEVEL ? [fragmentLoot(blessing, fragmentsAfter(level))] : [],
  };
}

/** Attributes that all heroes get from blessings. */
function attributesOf(player: Player) {
  const { levels, borne } = player.part(Blessings);
  // Each blessing in levels adds its collected attributes, but only the borne one adds its worn
  // attributes too. The lists are joined without merging, so the same attribute type can occur
  // more than once.
  return [...levels].flatMap(([id, level]) => {
    const blessing = blessingOf(id);
    return attributesAtLevel([...blessing.collectedAttributes, ...(id === borne ? blessing.wornAttributes : [])], level);
  });
}
const changeInfo = (player: Player) => ({ Power: powerOfAttributes(attributesOf(player)), ChangeHeroInfo: changeHeroInfo(player) });

export default (handlers: Handlers): void => {
  handlers.strengthen(player => ({ attributes: attributesOf(player) }));

  handlers.on(pb.GetUserGoddessBlessingConfigReq, (_, { player }) => ({
    Configs: everyBlessing.map(blessing => configOf(player, blessing)),
  }));
  handlers.on(pb.GetGoddessBlessingInfoReq, (_, { player }) => {
    const { levels, borne } = player.part(Blessings);
    return {
      GoddessBlessingInfo: {
        EquipGoddessBlessID: borne,
        GoddessBlessIDs: [...levels.keys()],
        GoddessBlessingPropInfos: everyBlessing.map(fragmentOf).map(PropID => ({ PropID, Count: player.count(PropID) })),
        Power: powerOfAttributes(attributesOf(player)),
      },
    };
  });
  handlers.on(pb.GoddessBlessingSummonReq, ({ Count }, { player }) => {
    ensureFeature(player, FEATURE);
    const paid = player.pay(row('GoddessBlessingSummonCost', { Count }).Costs);
    // The summon count is raised first, so each request gets its own number for luckOf. All draws
    // of the request share the one random source.
    const random = luckOf(player, 'blessing', ++player.part(Blessings).summons);
    player.did(pb.TASK_TYPE.TASK_TYPE_GODDESS_BLESSING_SUMMON);
    return { Rewards: [paid, player.give(Array.from({ length: Count }, () => fragmentLoot(pick(weightedBlessings, random), 1)))] };
  });
  handlers.on(pb.GoddessBlessingUpgradeReq, ({ GoddessBlessID }, { player }) => {
    ensureFeature(player, FEATURE);
    const blessing = blessingOf(GoddessBlessID);
    // Read before the level changes, because the price depends on the old level. The reply calls
    // configOf again to show the new one.
    const { GoddessBlessingLevel: level, UpgradeCost } = configOf(player, blessing);
    ensure(level < TOP_BLESSING_LEVEL, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    player.part(Blessings).levels.set(blessing.id, level + 1);
    return { Rewards: [player.pay(UpgradeCost)], Config: configOf(player, blessing), ...changeInfo(player) };
  });
  handlers.on(pb.GoddessBlessingEquipReq, ({ GoddessBlessID }, { player }) => {
    const owned = player.part(Blessings);
    // ID 0 passes the check and means that no blessing is borne. Any other ID must have an entry
    // in levels, which the first upgrade creates.
    ensure(!GoddessBlessID || owned.levels.has(GoddessBlessID), ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    owned.borne = GoddessBlessID;
    return changeInfo(player);
  });
};
