/*
 * Builds a test page on top of the entered sandbox: a panel pages through all heroes and then all
 * monsters, and a row of buttons makes the fighter on show cast. The panel's handlers share the
 * index of the current fighter and the overlay node, whose active flag is the switch for the
 * collision drawing. The sandbox must be entered first, since both the showcase and the overlay
 * are built from it.
 */
import { collisionOverlay } from '#app/collisionOverlay';
import { UnitCollisionManager } from '#battle/units/collision/UnitCollisionManager';
import { heroes, monsters } from '#content/world';
import { Node } from '#engine/node';
import { Graphics } from '#engine/widgets/graphics';
import { button } from '#kit/buttons';
import { column, row } from '#kit/node';
import { label } from '#kit/show';
import { mapLoopCall } from '#map/MapGameTime';
import { GameUIManager } from '#ui/views/GameUIManager';
import { Sandbox } from './Sandbox';
import { type Fighter, Showcase } from './Showcase';

const fighters: readonly Fighter[] = [...Object.values(heroes), ...Object.values(monsters)];
/**
 * A label's position is the number passed to `cast`, so the first button casts 0 and the last one
 * 3.
 */
const casts = ['普攻', '技能一', '技能二', '技能三'];

/** Shows the units' collision areas while the node is active. */
function collisionBoxes({ MapView: view }: Sandbox): Node {
  const node = new Node('CollisionBoxes');
  node.active = false;
  view?.node.add(node);
  collisionOverlay.surface = node.addComponent(Graphics);
  // Cleaning also runs while the node is inactive, so that no old drawing is left when it is
  // switched on again.
  mapLoopCall(() => {
    collisionOverlay.onCleanQuadTree();
    if (node.active) collisionOverlay.onDrawQuadTree(UnitCollisionManager.instance?.unitTree.treeGrid ?? []);
  });
  return node;
}

/** Opens the sandbox after the login, with buttons to choose a hero or monster and to cast its skills. */
export async function openSandbox(): Promise<void> {
  const sandbox = await Sandbox.enter();
  const showcase = new Showcase(sandbox);
  const boxes = collisionBoxes(sandbox);
  const name = label('', { look: 'gold', w: 300 });
  let current = 0;
  const leaf = (step: number): void => {
    // Adding the length keeps a step back from going negative: with 5 fighters, −1 from index 0
    // gives 4.
    current = (current + step + fighters.length) % fighters.length;
    name.string = fighters[current].name;
    showcase.show(fighters[current]);
  };
  const key = (text: string, press: () => void) => {
    const made = button('other', text, { small: true, w: 150 });
    made.onClick(press);
    return made;
  };
  const panel = column({ pin: { left: 0, right: 0, bottom: 40 }, gap: 12 }, [
    key('碰撞框', () => (boxes.active = !boxes.active)),
    row({ gap: 12 }, [key('上一个', () => leaf(-1)), name, key('下一个', () => leaf(1))]),
    row(
      { gap: 12 },
      casts.map((text, place) => key(text, () => showcase.cast(place))),
    ),
  ]);
  GameUIManager.Instance.DevLayer.add(panel);
  leaf(0);
}
