import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { CommonHeadIcon, HeadUser } from '../props/CommonHeadIcon';

export interface RankEntry {
  /** 0 if the player isn't ranked. */
  rank: number;
  user?: HeadUser | null;
  name: string;
  /** Text below the name, such as a server or guild. */
  detail?: string;
  value: string | number;
}

/** A line of a ranking. Prefabs may omit the optional parts. */
export class RankLine extends BaseComponent {
  /** Pictures for the first three ranks. */
  medals!: Part<readonly SpriteFrame[]>;
  medal!: Part<Sprite>;
  place!: Part<Label>;
  notListed!: Part<Label>;
  head?: Part<CommonHeadIcon>;
  nameLabel?: Part<Label>;
  detailLabel?: Part<Label>;
  valueLabel?: Part<Label>;

  show({ rank, user, name, detail = '', value }: RankEntry): void {
    this.showRank(rank);
    this.head?.showWithUserData(user);
    if (this.nameLabel) this.nameLabel.string = name;
    if (this.valueLabel) this.valueLabel.string = String(value);
    if (!this.detailLabel) return;
    this.detailLabel.string = detail;
    this.detailLabel.node.active = detail !== '';
  }
  showRank(rank: number): void {
    this.medal.frame = this.medals[rank - 1] ?? null;
    this.place.string = rank > this.medals.length ? String(rank) : '';
    this.notListed.string = rank > 0 ? '' : languages.rank_not_onlist;
  }
}
