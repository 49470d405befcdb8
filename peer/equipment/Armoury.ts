import { chance, hash } from '#art/brush/chance';
import { positions } from '#content/equipment/gear';
import { heroes } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { ANY_HERO, type Design, designOf, GODDESS, infoOf, type Piece, positionOf, type Random, rollPiece } from './pieces';

/** A random generator that repeats its numbers for the same player and occasion. */
export const luckOf = (player: Player, ...occasion: (string | number)[]): Random => chance(hash(`${occasion.join(' ')} ${player.roleID}`));

/** A player's pieces of equipment. */
export class Armoury {
  readonly pieces = new Map<number, Piece>();
  lastID = 0;

  constructor({ isSettled }: Player) {
    if (isSettled) fillArmoury(this);
  }

  add(design: Design, random: Random): Piece {
    const piece = rollPiece(++this.lastID, design, random);
    this.pieces.set(piece.id, piece);
    return piece;
  }
  /** Returns a piece by id. Refuses the request if the player doesn't have it. */
  piece(id: number): Piece {
    return this.pieces.get(id) ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  }
  wornBy(wearer: number): Piece[] {
    return [...this.pieces.values()].filter(piece => piece.isWorn && piece.owner === wearer);
  }
  /** Puts a piece on a hero. Returns all pieces that have changed. */
  wear(piece: Piece, wearer: number): Piece[] {
    const former = this.wornBy(wearer).filter(other => other !== piece && positionOf(other) === positionOf(piece));
    for (const other of former) Object.assign(other, { isWorn: false, owner: wearer === GODDESS ? GODDESS : ANY_HERO });
    return [...former, Object.assign(piece, { isWorn: true, owner: wearer })];
  }
  /** Returns the pieces that a request consumes. Refuses the request if any can't be consumed. */
  spare(ids: readonly number[]): Piece[] {
    ensure(ids.length && new Set(ids).size === ids.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    const pieces = ids.map(id => this.piece(id));
    ensure(pieces.every(piece => piece.isIdentified && !piece.isWorn && !piece.isLocked));
    return pieces;
  }
}

/** The refine grids, by equipment position. */
export class Forge {
  readonly levels: Map<pb.EQUIPMENT_POS, number>;
  readonly overloadedUntil = new Map<pb.EQUIPMENT_POS, number>();
  attempts = 0;

  constructor({ isSettled }: Player) {
    this.levels = new Map((isSettled ? [8, 5, 3, 2, 6] : []).map((level, i) => [positions[i], level]));
  }
  level(position: pb.EQUIPMENT_POS): number {
    return this.levels.get(position) ?? 0;
  }
}

export const pieceInfo = (player: Player, piece: Piece): Plain<pb.EquipmentPropInfo> =>
  infoOf(piece, player.part(Forge).level(positionOf(piece)));

/** Fills a settled player's stock: a worn and a better piece for most positions, and enough weapons to enchant one fully. */
function fillArmoury(armoury: Armoury): void {
  const random = chance(13);
  const add = (position: number, isGoddess: boolean, quality: pb.PROP_QUALITY, tier = 4): Piece =>
    armoury.add(designOf({ position, isGoddess, quality, tier }, random), random);
  for (const position of positions) {
    if (position <= 7) armoury.wear(add(position, true, position <= 3 ? 5 : 4), GODDESS);
    if (position <= 5) armoury.wear(add(position, false, 3), heroes.knight.id);
    add(position, true, position % 2 ? 3 : 6);
    add(position, false, position % 3 ? 4 : 5);
    add(position, position % 2 === 0, 2, 2);
  }
  for (let i = 0; i < 20; i++) add(1, true, i % 4 ? 3 : 4);
  add(1, true, 7).isLocked = true;
  add(3, true, 6, 6);
  for (const position of [1, 5, 9]) add(position, true, 6, 5).isIdentified = false;
}
