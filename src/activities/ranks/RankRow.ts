import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { RankBoard } from '../core/ranks/RankBoardModule';

/** The base of ranking rows. Shows a medal, the rank or the note "unranked" on the left. */
export class RankRow extends BaseComponent {
  rankBg!: Part<Sprite>;
  rankIcon!: Part<Sprite>;
  rankNumText!: Part<Label>;
  notArriveNode!: Part<Node>;

  /** Shows the rank. An empty `number` means unranked. `ownBg` is the background for the player's own row. */
  protected showRank(board: RankBoard | undefined, rank: number, number: string, ownBg?: string): void {
    const medal = board?.getRankIconPath(rank);
    void this.setSpriteFrame(this.rankBg, ownBg ?? board?.getRankBgPath(rank) ?? '');
    void this.setSpriteFrame(this.rankIcon, medal ?? '');
    this.rankIcon.node.active = !!medal;
    this.rankNumText.string = medal ? '' : number;
    this.notArriveNode.active = !medal && !number;
  }
}
