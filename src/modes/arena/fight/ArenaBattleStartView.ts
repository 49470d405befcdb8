/*
 * Introduces the two players before an arena fight and then gives the signal to begin. `onShow`
 * fills both sides from the module's current attack while the map is still loading.
 * `ARENA_START_PLAYING` starts the entrance, and at its end the view emits `ARENA_START_BATTLE`,
 * on which `ArenaMapManager` resumes the paused map.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { PlayerModule } from '#player/PlayerModule';
import { untilEvent } from '#ui/helpers/animationWaits';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { ArenaBattleModule } from '../ArenaBattleModule';
import type { Opponent } from '../data/BaseArenaData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaBattleStartView: ArenaBattleStartView;
  }
}

/**
 * The widgets of one player. `showSide` fills all the texts in both arenas; `onShow` then decides
 * which nodes are visible.
 */
export interface VersusSide {
  readonly headIcon: CommonHeadIcon;
  readonly name: Label;
  readonly serverName: Label;
  readonly score: Label;
  readonly scoreNode: Node;
  readonly fightNum: Label;
  readonly fightNode: Node;
}

/** Presents both players. The fight begins when the clip ends, so nothing else may close the view. */
export class ArenaBattleStartView extends BaseUIComponent {
  /** Plays the entrance of both sides. Hidden while the map loads. */
  ani!: Part<ClipAnimation>;
  versus!: Part<SkeletonPlayer>;
  mine!: Part<VersusSide>;
  other!: Part<VersusSide>;

  override onLoad(): void {
    this.addEvent(EventEnum.ARENA_START_PLAYING, this.startPlay);
  }

  override onShow(): void {
    const data = ArenaBattleModule.Instance.currentModule?.Data;
    if (!data) return;
    const { selfArenaRankData: own, currentArenaBattleData: battle, isPeak } = data;
    const { currentTargetUserData: userData, currentTargetRankPoint: rankPoint, currentTargetPower: power } = battle;
    // The own name comes from the player module, not from the ranking entry, whose user data is
    // used for the icon and the server name.
    if (own) showSide(this.mine, own, PlayerModule.Instance.Data.Name);
    if (userData) showSide(this.other, { userData, rankPoint, power }, userData.Name);
    for (const side of [this.mine, this.other]) {
      // The peak arena compares server and power, the normal arena compares scores, so exactly one
      // of the two groups is visible.
      side.fightNode.active = side.serverName.node.active = isPeak;
      side.scoreNode.active = !isPeak;
    }
  }

  private async startPlay(): Promise<void> {
    AudioManager.Instance.playSoundWithPath(AudioNames.ARENA_VS_SHOW);
    this.ani.node.active = true;
    this.ani.play('ArenaBattleStartView_appear');
    this.versus.setAnimation(0, 'appear');
    // Queued on the same track, so it follows once 'appear' has finished.
    this.versus.addAnimation(0, 'disappear');
    // If the wait ends without the clip's event, the fight must not begin: no signal is sent and
    // the map stays paused.
    if (!(await untilEvent(this.ani))) return;
    EventManager.Instance.emit(EventEnum.ARENA_START_BATTLE);
    this.close();
  }
}

/**
 * Takes the name separately because the two callers get it from different places.
 */
function showSide(side: VersusSide, { userData, rankPoint, power }: Opponent, name: string): void {
  side.headIcon.showWithUserData(userData);
  side.name.string = name;
  side.serverName.string = userData.ServerName;
  side.score.string = String(rankPoint);
  side.fightNum.string = String(power);
}
