/*
 * Defines a member's data, the component that writes it into a row, and the function that builds
 * such a row. `memberRow` makes the nodes and hands four parts to `MemberRow`; `onBindItem` then
 * fills them for a given member. The level, server, online state and donation texts are fixed
 * samples that binding leaves alone.
 */
import { pictureAt } from '#engine/assets/picture';
import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { Sprite } from '#engine/widgets/sprite';
import { headCell } from './cells';
import { attach, column, frameOf, row } from './node';
import { label, sprite } from './show';
import { fact } from './smallParts';
import { colour } from './theme';

export interface Member {
  hero: number;
  name: string;
  power: string;
  isSelf: boolean;
}

/** Shows how a row is made: a component that names its parts, and below the function that builds them. */
export class MemberRow extends Component implements ListRow<Member> {
  background!: Part<Sprite>;
  head!: Part<Sprite>;
  nameLabel!: Part<Label>;
  powerLabel!: Part<Label>;

  onBindItem(_index: number, member: Member): void {
    // Both cases set a frame, so a row bound again to another member loses the own-card look.
    this.background.frame = frameOf(member.isSelf ? 'cardOwn' : 'card');
    this.head.frame = pictureAt(`System/UI/HeroIcon/${member.hero}`);
    this.nameLabel.string = member.name;
    this.powerLabel.string = member.power;
  }
}

export const memberRow = (): MemberRow => {
  const { root: face, head } = headCell({ quality: 6, level: '86级' });
  const nameLabel = label('', { look: 'bold', size: 26 });
  const power = fact('icon/crossed-swords/red', '');
  power.value.colour = colour.power;
  const lines = column({ grow: 1, gap: 4, align: 'start' }, [
    row({ gap: 10 }, [nameLabel, label('1服', { colour: 'soft', size: 'small' })]),
    power,
  ]);
  const more = column({ gap: 8, align: 'end' }, [
    label('在线', { colour: 'good', size: 'small' }),
    row({ gap: 4 }, [sprite('icon/two-coins', 26), label('300/52000', { size: 'small' })]),
  ]);
  const root = row({ h: 112, bg: 'card', gap: 16, pad: [0, 18] }, [face, lines, more]);
  // `need` fetches the sprite that `bg: 'card'` gives the root; `onBindItem` changes its frame, so
  // the root must keep a background.
  return attach(root, MemberRow, { background: root.need(Sprite), head, nameLabel, powerLabel: power.value });
};
