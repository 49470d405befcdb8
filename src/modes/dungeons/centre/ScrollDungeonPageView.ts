/*
 * Lists the scroll dungeons open to the player and shows the one whose scroll is clicked. The list
 * is built once, in onLoad, with nothing chosen and the enter button, fight panel and drops
 * hidden. onDungeonSelected reveals them and calls the inherited showDungeon, which sets the row
 * that the enter button uses. requestRun and remember are then called by the inherited entry
 * steps.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { getScrollDungeonName } from '#framework/text/utilsTexts';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { PropModule } from '#items/props/PropModule';
import { PropConfigManager } from '#items/records/PropConfigManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { DungeonDifficultyMap } from '#map/MapConst';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import type { ScrollRow } from '../DungeonCenterData';
import { DungeonPageView, type StartedRun } from './DungeonPageView';

const { PROP_QUALITY_GOLD, PROP_QUALITY_PURPLE, PROP_QUALITY_BLUE } = pb.PROP_QUALITY;
const CHOSEN_NAME_COLOUR = 0xe9d126;

/**
 * The result completes the name of an icon clip, so a colour added here needs a clip of that name.
 * Gold and everything above it share yellow, and whatever matches no case is white.
 */
function colourOf(quality: number): string {
  if (quality >= PROP_QUALITY_GOLD) return 'yellow';
  return quality === PROP_QUALITY_PURPLE ? 'purple' : quality === PROP_QUALITY_BLUE ? 'blue' : 'white';
}

/** The scrolls that the player has, and the dungeon behind the chosen one. */
export class ScrollDungeonPageView extends DungeonPageView<ScrollRow> {
  hintText!: Part<Label>;
  /** Shown while there are scrolls and none is chosen. */
  selectDescNode!: Part<Node>;
  emptyNode!: Part<Node>;
  btnObtain!: Part<BaseButton>;
  scrolls!: Part<RewardStrip>;
  fightPanel!: Part<Node>;
  dungeonIcon!: Part<Sprite>;
  dropNode!: Part<Node>;

  protected readonly mapType = pb.MAP_TYPE.MAP_TYPE_SCROLL_DUNGEON;
  protected readonly lowPowerText = languages.scroll_dungeon_low_fight_power;

  override onLoad(): void {
    super.onLoad();
    const centre = DungeonCenterModule.Instance;
    const { Data: data } = centre;
    // A dungeon whose run may have started stays in the list even when its scroll is no longer
    // held, as this page is where the player gets back into it.
    const owned = data.scrollDungeonCfgs.filter(row => data.hasScroll(row) || centre.mayHaveStarted(row));
    const hasAny = owned.length > 0;
    // Has to come before the lines below: it switches selectDescNode on, and that node must end up
    // hidden when there are no scrolls.
    this.showChosenParts(false);
    this.dungeonName.string = hasAny ? languages.scroll_dungeon_select_dungeon : languages.scroll_dungeon_get_dungeon;
    this.hintText.string = hasAny ? languages.scroll_dungeon_select_hint : languages.scroll_dungeon_get_hint;
    this.selectDescNode.active = this.scrolls.node.active = hasAny;
    this.emptyNode.active = this.btnObtain.node.active = !hasAny;
    // Points the player to the first configured scroll, as there is no chosen one to ask for.
    this.btnObtain.addClick(() =>
      CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL, data.scrollDungeonCfgs[0]?.PropID),
    );
    // The cells keep the order of owned, so a cell's index also finds its row in the callbacks.
    this.scrolls.show(
      owned.map(({ PropID }) => ({ PropID, Value: PropModule.Instance.getConsumePropCount(PropID) })),
      {
        each: (view, _, index) => {
          void view.activeLevelLabel(true, owned[index].DungeonLevel);
          view.setClickCallBack(() => this.onDungeonSelected(owned[index], index), true);
        },
      },
    );
  }

  /**
   * A refused reply becomes undefined, which the caller takes as the sign to stay on the page.
   */
  protected async requestRun(row: ScrollRow): Promise<StartedRun | undefined> {
    const centre = DungeonCenterModule.Instance;
    const reply = await centre.enterScrollDungeon(row.DungeonID);
    return centre.isValidRsp(reply) ? { run: reply.ScrollDungeonInfo, rewards: reply.Rewards } : undefined;
  }

  /**
   * Called after the module's old run data has been cleared, so both fields have to be set here.
   */
  protected remember(row: ScrollRow, run: pb.DungeonRunInfo): void {
    DungeonCenterModule.Instance.scrollDungeonCfg = row;
    DungeonCenterModule.Instance.scrollDungeonInfo = run;
  }

  private onDungeonSelected(row: ScrollRow, index: number): void {
    // A second click on the chosen scroll changes nothing, which avoids restarting the icon's
    // animation.
    if (row === this.row) return;
    // Goes through all the cells, so the mark of the previous choice is switched off in the same
    // pass.
    for (const [i, view] of this.scrolls.items.entries()) void view.activeYellowSelectEffect(i === index);
    this.showChosenParts(true);
    this.showDungeon(row);
    const { ResID = 0, PropQuality = 0 } = PropConfigManager.Instance.getPropConfig(row.PropID) ?? {};
    void this.setSpriteFrame(this.dungeonIcon, `System/DungeonCenter/Textures/${ResID}`);
    this.dungeonIconAnimation.play(`DungeonIcon_${colourOf(PropQuality)}`);
    // Until now the name label held a prompt to choose a scroll; the colour sets a real dungeon
    // name apart from it.
    this.dungeonName.colour = CHOSEN_NAME_COLOUR;
    this.dungeonName.string = `${getScrollDungeonName(row.DungeonID)}-${DungeonDifficultyMap.get(row.DungeonDifficulty)}`;
  }

  /**
   * The hints are the exact opposite of the dungeon's parts. emptyNode and btnObtain are left
   * alone, since they depend on owning scrolls and not on the choice.
   */
  private showChosenParts(isChosen: boolean): void {
    this.btnEnter.node.active = this.fightPanel.active = this.dropNode.active = isChosen;
    this.hintText.node.active = this.selectDescNode.active = !isChosen;
  }
}
