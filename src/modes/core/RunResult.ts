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

/** The opacity of the veil over a map. */
export const MAP_VEIL_OPACITY = 150;
/** The opacity of the veil over a page. */
const PAGE_VEIL_OPACITY = 240;

const outcomes = {
  win: { arrival: 'win_appaer', idle: 'win_idle', sound: AudioNames.TEAM_BATTLE_WIN },
  lose: { arrival: 'lose_appear', idle: 'lose_idle', sound: AudioNames.TEAM_BATTLE_FAIL },
  /** A fight that is scored, without victory or defeat. */
  challenge: { arrival: 'Challenge_appear', idle: 'Challenge_idle', sound: AudioNames.TEAM_BATTLE_WIN },
} as const;

/** The common part of the modes' result views: the crest with its sound, and the panels. `runResult` of the kit makes one. */
export class RunResult extends BaseComponent {
  /** Darkens the map, which stands still. */
  veil!: Part<Node>;
  crest!: Part<SkeletonPlayer>;
  team!: Part<TeamAfterFight>;
  /** Plays the entrance of the panels. Its event "icon_appear" marks the moment for the rewards. */
  anim!: Part<ClipAnimation>;

  /** Plays the result. Resolves at the moment for the rewards, with false if the view is closed by then. */
  async show(outcome: keyof typeof outcomes): Promise<boolean> {
    const { arrival, idle, sound } = outcomes[outcome];
    showCrest(this.crest, arrival, idle);
    this.team.show(outcome === 'lose');
    // The result of a sweep lies over a page, whose text must not shine through.
    const opacity = GameMapManager.Instance.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD) ? PAGE_VEIL_OPACITY : MAP_VEIL_OPACITY;
    tween(this.veil).to(0.25, { opacity }).start();
    AudioManager.Instance.playSoundWithPath(sound);
    this.anim.play();
    await untilEvent(this.anim, 'icon_appear');
    return this.isValid && this.isRunning;
  }
}
