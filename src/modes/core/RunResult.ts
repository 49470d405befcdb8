import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { showCrest } from '#heroes/team/widgets/motions';
import type { TeamAfterFight } from '#heroes/team/widgets/TeamAfterFight';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';

/** Opacities of the veil: over the map, and over a page. */
export const VEILED = 150;
const DARK = 240;

const outcomes = {
  win: { arrival: 'win_appaer', idle: 'win_idle', sound: AudioNames.TEAM_BATTLE_WIN },
  lose: { arrival: 'lose_appear', idle: 'lose_idle', sound: AudioNames.TEAM_BATTLE_FAIL },
  /** Of a fight that is neither won nor lost, but counted. */
  challenge: { arrival: 'Challenge_appear', idle: 'Challenge_idle', sound: AudioNames.TEAM_BATTLE_WIN },
} as const;

/** What the result of every mode shows: the crest with its sound, the panels that follow it, and rewards. `runResult` of the kit makes one. */
export class RunResult extends BaseComponent {
  /** Over the map, which stands still. */
  veil!: Part<Node>;
  crest!: Part<SkeletonPlayer>;
  team!: Part<TeamAfterFight>;
  /** Brings in the panels; its event "icon_appear" is the moment for rewards. */
  anim!: Part<ClipAnimation>;

  /** Settles when rewards may come, and says whether the view is still there. */
  async show(outcome: keyof typeof outcomes): Promise<boolean> {
    const { arrival, idle, sound } = outcomes[outcome];
    showCrest(this.crest, arrival, idle);
    this.team.show(outcome === 'lose');
    // A sweep is told over a page, which must not be read through it.
    const opacity = GameMapManager.Instance.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD) ? DARK : VEILED;
    tween(this.veil).to(0.25, { opacity }).start();
    AudioManager.Instance.playSoundWithPath(sound);
    this.anim.play();
    await untilEvent(this.anim, 'icon_appear');
    return this.isValid && this.isRunning;
  }
}
