import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import type { BaseButton } from '#ui/views/BaseButton';
import { button } from './buttons';
import { attach, row } from './node';
import { label, sprite } from './show';

/** Mistakes that a prefab could make. This code never runs: the type check fails if one of them compiles. */
class Row extends Component {
  head!: Part<Sprite>;
  nameLabel!: Part<Label>;
  donateBtn?: Part<BaseButton>;
  limit = 3;
  onBindItem(): void {}
}

export function prefabMistakes(): void {
  const head = sprite(null, 72);
  const nameLabel = label('');
  attach(row({}), Row, { head, nameLabel });
  attach(row({}), Row, { head, nameLabel, donateBtn: button('main', ''), limit: 5 });
  // @ts-expect-error a part is missing
  attach(row({}), Row, { head });
  // @ts-expect-error a part is misspelt
  attach(row({}), Row, { head, nameLabel, donateButton: button('main', '') });
  // @ts-expect-error a part is of another kind
  attach(row({}), Row, { head: nameLabel, nameLabel });
  // @ts-expect-error a setting is of another kind
  attach(row({}), Row, { head, nameLabel, limit: 'five' });
  // @ts-expect-error an operation isn't a part
  attach(row({}), Row, { head, nameLabel, onBindItem: () => {} });
  // @ts-expect-error no such picture
  sprite('buttonGolden', 72);
}
