/*
 * Shows the world's line-up on a board next to the list of candidates and hands the player's
 * choices to `TeamModule`. The page keeps no copy of the line-up: `TEAM_HERO_CHANGED` leads back
 * to `updateTeam`, which redraws the count, board, list and crowns from the module's data. Its own
 * state is the flag for choosing a leader, which decides whether a tap on a figure removes the
 * hero or makes him the leader.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { deployedText, type PositionBoard } from './PositionBoard';
import { type FigureOwner, SelectHeroNodeView } from './SelectHeroNodeView';

const isAutoStep = (point: NoviceStartPoint, step: number): boolean => point === NoviceStartPoint.NoviceUpgradeHero && step === 7;

/** The page of the world's line-up. Sends every change to the server immediately, and redraws on the team's events. */
export class HeroDeployedView extends BaseComponent implements NoviceTarget, FigureOwner {
  board!: Part<PositionBoard>;
  heroListView!: Part<CommonListView<HeroData>>;
  deployedNumTxt!: Part<Label>;
  autoLineBtn!: Part<BaseButton>;
  /** Visible while the player chooses a leader. */
  leaderHint!: Part<Node>;
  private isChoosingLeader = false;

  /**
   * The button and the novice guide share this one wrapped function, so a press from either counts
   * as the same press. Nothing is requested if `mayChange` refuses.
   */
  readonly onAutoLineUpClick = onePress(() => this.mayChange() && TeamModule.Instance.onAutoSelectHero());

  override onLoad(): void {
    // Has to come before the first `updateTeam`: until then the board has no free places to give
    // out and no owner for the figures' taps.
    this.board.initPos(this);
    this.heroListView.setParentView(this);
    this.autoLineBtn.addClick(() => void this.onAutoLineUpClick());
    this.addEvent(EventEnum.TEAM_HERO_CHANGED, this.updateTeam);
  }
  override onEnable(): void {
    const team = TeamModule.Instance;
    // Sorts a copy, because `OwnHeroAry` is the module's own array. The order is set here and not
    // in `updateTeam`, so rows don't jump while the player is choosing.
    this.heroListView.setDataSource(team.sortHerosWithPowerUp(team.sortHerosWithLineUp([...team.Data.OwnHeroAry])));
    this.updateTeam();
  }
  override onDestroy(): void {
    super.onDestroy();
    TeamModule.Instance.Data.setLastShowHeroDeployTime(GameTime.getGameTime());
  }

  updateTeam(): void {
    const { StartingHeroAry, StartingMax } = TeamModule.Instance.Data;
    this.deployedNumTxt.string = deployedText(StartingHeroAry.length, StartingMax.Value);
    this.board.updateTeam(StartingHeroAry);
    this.heroListView.updateData();
    // Applies the current mode again, since figures just added to the board haven't had their
    // crowns set and the leader may have changed.
    this.setChooseLeader(this.isChoosingLeader);
  }
  setChooseLeader(isChoosing: boolean): void {
    this.leaderHint.active = this.isChoosingLeader = isChoosing;
    // Crowns are offered on all figures while choosing, and also whenever the line-up has no
    // leader.
    for (const standing of this.board.heroNodeMap.values()) standing.node.need(SelectHeroNodeView).showCrown(isChoosing || !hasLeader());
  }
  /** Whether the line-up may be changed at the team's present place. Shows a message if not. */
  mayChange(): boolean {
    // Either condition is enough: on a guild map the line-up may be changed even where the place
    // itself isn't safe.
    const isSafe = TeamModule.Instance.getIsSafePlace() || services.GameMapManager.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_GUILD);
    if (!isSafe) tell(languages.hero_deployed_not_save);
    return isSafe;
  }

  onClickHero(hero: HeroData): void {
    if (!this.mayChange()) return;
    if (this.isChoosingLeader) this.makeLeader(hero);
    else void TeamModule.Instance.setSelectHero(hero, false);
  }
  onClickLeader(hero: HeroData): void {
    // The leader's own crown switches choosing on or off. Another hero's crown appoints him at
    // once, without that first tap, if nobody leads yet.
    if (hero.IsLeader) this.setChooseLeader(!this.isChoosingLeader);
    else if (this.isChoosingLeader || !hasLeader()) this.makeLeader(hero);
  }
  private makeLeader(hero: HeroData): void {
    TeamModule.Instance.setLeader(hero.UnitID);
    this.setChooseLeader(false);
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return isAutoStep(point, step) ? this.autoLineBtn.node : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    if (isAutoStep(point, step)) await this.onAutoLineUpClick();
  }
}

/** Whether the line-up has a leader. It may have none after an automatic line-up; the player can then choose one. */
const hasLeader = (): boolean => TeamModule.Instance.getCurTeamHeroAry().some(hero => hero.IsLeader);
