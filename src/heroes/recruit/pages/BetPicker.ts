/*
 * Shows a board's bet and turns presses into bet changes in `PubModule`. `show` has to run first,
 * since it stores the board whose schedule id the presses pass on. A press doesn't touch the label
 * itself: the picker redraws when the bet event arrives.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import type { HeroPubInfoData } from '../model/HeroPubInfoData';
import { PubModule } from '../PubModule';

/** Buttons that lower, raise and maximise the bet. Hidden if there is only one bet. */
export class BetPicker extends BaseComponent {
  subBtn!: Part<Button>;
  addBtn!: Part<Button>;
  maxBtn!: Part<Button>;
  betNumTxt!: Part<Label>;
  private board!: HeroPubInfoData;

  override onLoad(): void {
    const pub = PubModule.Instance;
    this.addButtonEvent(this.subBtn.node, () => pub.lastBet(this.board.scheduleID));
    this.addButtonEvent(this.addBtn.node, () => pub.nextBet(this.board.scheduleID));
    // Passes the largest number there is, so the highest bet needn't be known here.
    this.addButtonEvent(this.maxBtn.node, () => pub.changeBet(this.board.scheduleID, Number.MAX_VALUE));
    // The team's level matters because each rate-up bet has an `OpenLevel`, so a new level can
    // change which bet is the highest.
    for (const event of [EventEnum.PUB_BET_CHANGE, EventEnum.TEAM_LEVEL_CHANGED]) this.addEvent(event, this.redraw);
  }
  /** Redraws the buttons. The team's level may change before there is a board. */
  private redraw(): void {
    if (this.board) this.show(this.board);
  }
  show(board: HeroPubInfoData): void {
    const bet = board.getConsumeData();
    this.board = board;
    this.node.active = board.getIsShowBet();
    this.betNumTxt.string = Formatter.formatText(languages.pub_bet_text, bet.betNum);
    setBtnNodeGray(this.subBtn, bet.getIsMinBet());
    setBtnNodeGray(this.addBtn, bet.getIsMaxBet());
  }
}
