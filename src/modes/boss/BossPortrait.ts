import type { Prefab } from '#engine/assets/prefab';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';

/** The boss of a level in a lobby, in front of his scenery. A new boss replaces the former. */
export class BossPortrait extends BaseComponent {
  bg!: Part<Sprite>;
  private figurePath: string | undefined;

  async show(bgPath: string | undefined, figurePath: string | undefined): Promise<void> {
    if (bgPath) void this.setSpriteFrame(this.bg, bgPath);
    if (figurePath === this.figurePath) return;
    this.figurePath = figurePath;
    const prefab = figurePath && (await this.loadAssetByPath<Prefab>(figurePath));
    if (!this.isValid || figurePath !== this.figurePath) return;
    for (const former of [...this.node.children]) former.destroy();
    if (prefab) this.node.add(prefab.instantiate());
  }
}
