import { mixColours } from '#engine/animation/channel';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { setQualityLabel } from '#framework/util/qualityLabels';
import { PropDataFactory } from '#items/records/PropDataFactory';
import { RewardManager } from '#items/rewards/RewardManager';
import type { pb } from '#protocol/pb';
import { DaemonData } from './DaemonData';
import type { DaemonNode } from './DaemonItem';

/** The daemons that hatch from the eggs. The egg's animation makes this node visible. */
export class Hatchlings extends PNComponent {
  /** The figure of the best daemon. Each animation is named by a daemon's picture id. */
  figure!: Part<SkeletonPlayer>;
  /** Lights in the colour of the best daemon's quality, which may be higher than the eggshell's colour suggests. */
  lights!: Part<readonly Sprite[]>;
  nameTxt!: Part<Label>;
  /** The other daemons, each in an egg of its own. */
  others!: Part<readonly DaemonNode[]>;
  /** The nodes that hold the other daemons and their eggs. */
  nests!: readonly Node[];

  setData(rewards: readonly pb.Reward[]): void {
    const records = RewardManager.Instance.getPropDataListWithRewardList(rewards);
    const daemons = records.flatMap(record => (record instanceof DaemonData ? Array<DaemonData>(record.getPropCount()).fill(record) : []));
    const [best, ...others] = daemons.sort((a, b) => b.getQuailty() - a.getQuailty());
    if (best) {
      this.figure.setAnimation(0, String(best.getResID()), true);
      this.nameTxt.string = best.Name;
      setQualityLabel(this.nameTxt, best.getQuailty());
      for (const light of this.lights) light.colour = mixColours(this.nameTxt.colour, 0xffffff, 0.4);
    }
    for (const [i, nest] of this.nests.entries()) {
      nest.active = i < others.length;
      if (nest.active) this.others[i].setData(others[i]);
    }
    PropDataFactory.Instance.recyclePropDatas(records);
  }
}
