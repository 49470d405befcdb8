/*
 * Creates pieces of equipment when they are given as rewards, and handles wearing, identifying,
 * locking and dismantling them, as well as upgrading the goddess. The handlers work on the pieces
 * in the player's Armoury, where a piece's owner is a hero, the goddess or ANY_HERO. Worn pieces
 * and the goddess add attributes to the heroes through the strengthen hook. Requests that change
 * this strength therefore finish by sending the new hero infos.
 */
import { positions, scrapOf, teamLevelForTier } from '#content/equipment/gear';
import { pb } from '#protocol/pb';
import { Armoury, luckOf, pieceInfo } from '../equipment/Armoury';
import { designFor } from '../equipment/drops';
import { Goddess, goddessAttributes, goddessInfo, wornAttributes } from '../equipment/Goddess';
import { ANY_HERO, GODDESS, isGoddesses, itemTypeAt, type Piece, positionOf, previewOf } from '../equipment/pieces';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { enterBagPage } from '../rules/Bag';
import { changeHeroInfo } from '../rules/heroInfos';
import { Team } from '../rules/Team';
import { row, rows } from '../tables';
import { ensureFeature } from './tasks';

const { PROP_TYPE, PROP_QUALITY, TASK_TYPE, ERR_CODE, FEATURE_UNLOCK_TYPE: F } = pb;

/**
 * Types that don't name a position. The reward handler takes them along with the types of the
 * single positions.
 */
const anyPosition: pb.PROP_TYPE[] = [PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT, PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_ASSIGN];
const allOf = (player: Player): Piece[] => [...player.part(Armoury).pieces.values()];

enterBagPage(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_EQUIPMENT, player => ({
  EquipmentPropInfos: allOf(player).map(piece => pieceInfo(player, piece)),
}));

function ensureWearable(player: Player, piece: Piece, wearer: number): void {
  // A piece assigned to a wearer fits nobody else. A piece for any hero fits each hero, but not
  // the goddess.
  ensure(piece.isIdentified && (piece.owner === wearer || (piece.owner === ANY_HERO && wearer !== GODDESS)));
  const opening = row('GoddessEquipmentGrid', { Position: positionOf(piece) }).TeamLevel;
  // Both the position and the piece's tier ask for a team level, and the higher one counts. If the
  // position opens at 20 and the tier needs 35, the team must have level 35.
  ensure(player.part(Team).level >= Math.max(opening, teamLevelForTier(piece.tier)));
}

function identifyPiece(player: Player, piece: Piece) {
  piece.isIdentified = true;
  return pieceInfo(player, piece);
}

export default (handlers: Handlers): void => {
  // The goddess's attributes don't depend on the hero, so each hero gets the same ones on top of
  // the pieces worn.
  handlers.strengthen((player, hero) => ({ attributes: [...wornAttributes(player, hero.id), ...goddessAttributes(player)] }));
  handlers.onGive(
    [...anyPosition, ...positions.map(itemTypeAt)],
    (loot, reward, player) => {
      const armoury = player.part(Armoury);
      // The loot's value is the number of pieces: 3 creates three separate pieces, and a missing
      // value creates none.
      const pieces = Array.from({ length: loot.Value ?? 0 }, () => {
        // The last ID is read before the new piece is added. The design and the piece then draw
        // from the same random source one after the other, so their order matters.
        const random = luckOf(player, 'piece', armoury.lastID);
        const piece = armoury.add(designFor(player, loot, random), random);
        // The goddess's better equipment hides its values until it is identified.
        piece.isIdentified = !isGoddesses(piece) || piece.quality < PROP_QUALITY.PROP_QUALITY_PURPLE;
        return pieceInfo(player, piece);
      });
      // Appends to the list, because an earlier loot of the same reward may already have put
      // pieces there.
      reward.EquipmentPropInfos = [...(reward.EquipmentPropInfos ?? []), ...pieces];
      return undefined;
    },
    (loot, player) => {
      // Without a quality there is nothing definite to preview. The same goes for a loot that has
      // neither an item ID nor a type with a position.
      if (!loot.PropQuality || (!loot.PropID && anyPosition.some(type => type === loot.PropType))) return undefined;
      // The flag stands after the spread, so it wins over a value from the preview.
      return { EquipmentPropInfos: [{ ...previewOf(designFor(player, loot, luckOf(player, 'preview'))), IsIdentify: true }] };
    },
  );

  // The first number of the list is the wearer and the others are pieces: 7, 51, 52 puts the
  // pieces 51 and 52 on wearer 7.
  handlers.on(pb.PickUpEquipmentReq, ({ PIDList: [wearer, ...ids] }, { player }) => {
    ensure(ids.length, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    if (wearer === GODDESS) ensureFeature(player, F.FEATURE_UNLOCK_TYPE_GODDESS_EQUIP);
    else player.part(Team).hero(wearer);
    const armoury = player.part(Armoury);
    // Each piece is checked just before it is put on, so a check sees the changes made by the
    // pieces before it. One step can report several changed pieces, which are joined into one
    // list.
    const changed = ids.flatMap(id => {
      ensureWearable(player, armoury.piece(id), wearer);
      return armoury.wear(armoury.piece(id), wearer);
    });
    return {
      EquipmentChanges: changed.map(piece => ({
        PID: piece.id,
        HeroID: piece.owner,
        IsEquipped: piece.isWorn,
        Position: positionOf(piece),
      })),
      ChangeHeroInfo: changeHeroInfo(player),
      GoddessBuildingInfo: wearer === GODDESS ? goddessInfo(player) : undefined,
    };
  });
  handlers.on(pb.IdentifyEquipmentReq, ({ PID }, { player }) => ({
    EquipmentPropInfo: identifyPiece(player, player.part(Armoury).piece(PID)),
  }));
  handlers.on(pb.BatchIdentifyEquipmentReq, (_, { player }) => {
    ensureFeature(player, F.FEATURE_UNLOCK_TYPE_EQUIP_BATCH);
    // Pieces that were already identified add nothing, so the reply contains just the newly
    // identified ones.
    return { EquipmentPropInfos: allOf(player).flatMap(piece => (piece.isIdentified ? [] : identifyPiece(player, piece))) };
  });
  handlers.on(pb.LockEquipmentReq, ({ PID, IsLock }, { player }) => {
    player.part(Armoury).piece(PID).isLocked = IsLock;
    return {};
  });
  handlers.on(pb.DismantleEquipmentReq, ({ PIDs }, { player }) => {
    const armoury = player.part(Armoury);
    // The scrap is worked out from the pieces before they are deleted, and a refusal at this point
    // leaves them all in place.
    const scrap = armoury.spare(PIDs).flatMap(piece => scrapOf(piece.quality, piece.tier, isGoddesses(piece)));
    for (const id of PIDs) armoury.pieces.delete(id);
    player.did(TASK_TYPE.TASK_TYPE_DISMANTLE_EQUIP_NUM, { amount: PIDs.length });
    return { Rewards: [player.give(scrap)] };
  });

  handlers.on(pb.GetGoddessBuildingInfoReq, (_, { player }) => ({ GoddessBuildingInfo: goddessInfo(player) }));
  handlers.on(pb.GoddessUpgradeReq, ({ GoddessStage, GoddessLevel }, { player }) => {
    ensureFeature(player, F.FEATURE_UNLOCK_TYPE_GODDESS_EQUIP);
    const goddess = player.part(Goddess);
    // The step is an index into the upgrade rows. After the last row there is no next one, and the
    // check below refuses the request.
    const next = rows('GoddessUpgrade').at(goddess.step + 1);
    // The client must name the step it expects to reach, so a repeated request doesn't buy a
    // second upgrade.
    ensure(next?.GoddessStage === GoddessStage && next.GoddessLevel === GoddessLevel, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    ensure(player.part(Team).level >= next.TeamLevel);
    const paid = player.pay(goddess.row.LevelUpgradeCosts);
    goddess.step++;
    player.did(TASK_TYPE.TASK_TYPE_GODDESS_UPGRADE_TIMES);
    return { Rewards: [paid], GoddessBuildingInfo: goddessInfo(player), ChangeHeroInfo: changeHeroInfo(player) };
  });
};
