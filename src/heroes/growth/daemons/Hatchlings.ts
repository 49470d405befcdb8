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

/** The daemons that hatch from the eggs. The egg's animation shows this node. */
export class Hatchlings extends PNComponent {
  /** The best daemon. Its animations are named by the numbers of the daemons' pictures. */
  figure!: Part<SkeletonPlayer>;
  /** Lights around the best daemon, in the colour of its quality: the eggshell's colour may stand for a lower one. */
  lights!: Part<readonly Sprite[]>;
  nameTxt!: Part<Label>;
  /** The other daemons, each in an egg of its own. */
  others!: Part<readonly DaemonNode[]>;
  /** The nodes that hold the other daemons with their eggs. */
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
