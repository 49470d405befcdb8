/*
 * Lists the bonus heroes of a rate-up pool and lets the player mark one. A tap on a row only
 * changes `chosenID` and the frames. The choice goes to the server when the confirm button is
 * pressed, and the popup closes once it is settled.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { TeamModule } from '#heroes/team/TeamModule';
import type { PropItemView } from '#items/widget/PropItemView';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { heroItemOf } from '../cards/heroItemOf';
import type { HeroPubBonusInfoData } from '../model/HeroPubBonusInfoData';
import { PubModule } from '../PubModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubUpHeroSelectView: PubUpHeroSelectView;
  }
}

export class PubUpHeroSelectItemView extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  selectFrame!: Part<Node>;
  propItemView!: Part<PropItemView>;
  nameLabel!: Part<Label>;
  /**
   * Kept so that `onHeroSelect` can find the row of the chosen hero.
   */
  heroID = 0;
  private choose: (() => void) | undefined;

  override onLoad(): void {
    // Added once for the life of the row. It calls whatever `choose` holds at the press, so a row
    // that is filled again needs no new handler.
    this.clickBtn.addClick(() => this.choose?.());
  }
  setData(heroID: number, choose: () => void): void {
    this.heroID = heroID;
    this.choose = choose;
    // The name is left empty if there is no data for the hero.
    this.nameLabel.string = TeamModule.Instance.getHeroDataById(heroID)?.HeroName ?? '';
    this.propItemView.show(heroItemOf(heroID), { disableCountNum: true, disableBtn: true });
  }
}

/** Lets the player choose the hero who comes when the bar of luck is full. */
export class PubUpHeroSelectView extends BaseUIComponent {
  itemContainer!: Part<Node>;
  itemPrefab!: Part<RowTemplate>;
  sureBtn!: Part<Button>;
  private items!: ReusedRows<PubUpHeroSelectItemView>;
  private bonus!: HeroPubBonusInfoData;
  /**
   * The hero marked on the screen, which isn't sent before `onSure`.
   */
  private chosenID = 0;

  override onLoad(): void {
    this.items = new ReusedRows(this.itemContainer, this.itemPrefab, PubUpHeroSelectItemView);
    this.addButtonEvent(
      this.sureBtn.node,
      onePress(() => this.onSure()),
    );
  }
  override onShow(bonus: HeroPubBonusInfoData): void {
    this.bonus = bonus;
    this.items.fill(bonus.getBonusHeroItems(), (item, { HeroID }) => item.setData(HeroID, () => this.onHeroSelect(HeroID)));
    // Must come after `fill`, since it sets the frames of the rows that are shown by then.
    this.onHeroSelect(bonus.getBonusHeroID());
  }
  private onHeroSelect(heroID: number): void {
    this.chosenID = heroID;
    // Goes through all the shown rows, so the frame of the previous choice disappears too.
    for (const item of this.items.shown) item.selectFrame.active = item.heroID === heroID;
  }
  private async onSure(): Promise<void> {
    const { bonus, chosenID } = this;
    // An unchanged choice needs no request: if `BonusHeroID` is 101, confirming 101 closes the
    // popup at once, while 102 is sent first.
    const isSettled = chosenID === bonus.BonusHeroID || (await PubModule.Instance.onReqSetHeroPubUpBonuseHero(bonus.ScheduleID, chosenID));
    // If the request fails, the popup stays open with the choice still marked, so the player can
    // press again. It may also have been closed during the request.
    if (isSettled && this.isValid) this.close();
  }
}
