/*
 * Shows one piece of equipment and passes the player's actions on it to EquipmentModule. onShow
 * stores the piece, its PID, the current hero and how the window was opened, and updateView draws
 * from those fields. The taps for locking and identifying only send a request; the display changes
 * when an event reaches onPieceChanged, which fetches the record again. Wearing and decomposing
 * close the window instead. The stored piece can be undefined, so the handlers check it before
 * they act. The button for wearing is also a target of the tutorial.
 */
import { fixSize } from '#engine/layout/flex';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import type { EquipRecord } from '#items/contracts';
import type { PropItemViewConfig } from '#items/widget/PropItemViewConfig';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { confirmWarning, isValuable } from '../dismantle/warning';
import { AffixLine } from '../gear/AffixLine';
import { EquipmentModule } from '../gear/EquipmentModule';
import { EquipPropData } from '../gear/EquipPropData';
import { teamLevel } from '../gear/order';
import { GODDESS } from '../gear/positions';
import { showPieceName } from '../gear/showPiece';
import { RefineModule } from '../refine/RefineModule';
import { GlobalManager } from '../wardrobe/GlobalManager';
import { baseTexts, firstAffixTexts, offersFor } from './rules';
import type { PropEquipEnchantInfo, PropEquipSuitInfo } from './sections';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropEquipTipView: PropEquipTipView;
  }
}

const { ATTR_TYPE_ATK_VALUE, ATTR_TYPE_HP_VALUE } = pb.ATTR_TYPE;
/** Lower required levels aren't shown. */
const MIN_SHOWN_LEVEL = 10;
const MAX_CONTENT_HEIGHT = 680;
/** Tutorial step that points at the button for wearing the piece. */
const WEAR_STEP = 7;

/** Shows a piece of equipment in detail, with buttons for everything that the player can do with it. */
export class PropEquipTipView extends BaseUIComponent implements NoviceTarget {
  qualityBg!: Part<Sprite>;
  propIcon!: Part<Sprite>;
  propLevelText!: Part<Label>;
  nameText!: Part<Label>;
  scoreText!: Part<Label>;
  requireLevelRow!: Part<Node>;
  requireLevelText!: Part<Label>;
  lockBtn!: Part<BaseButton>;
  lockNode!: Part<Node>;
  unlockNode!: Part<Node>;
  /** Nodes that are visible once the piece is identified. */
  identifiedNodes!: Part<Node[]>;
  /** Nodes that are visible until the piece is identified. */
  unIdentlyNodes!: Part<Node[]>;

  scrollView!: Part<ScrollView>;
  atkNode!: Part<Node>;
  attackNumText!: Part<Label>;
  addAtkNumText!: Part<Label>;
  hpNode!: Part<Node>;
  hpNumText!: Part<Label>;
  addHpNumText!: Part<Label>;
  /** Names the heroes for whom the base attributes work. */
  attrAdapter!: Part<Label>;
  attrParent!: Part<Node>;
  attrItemPrefab!: Part<RowTemplate>;
  attrEmptyParent!: Part<Node>;
  enchantInfo!: Part<PropEquipEnchantInfo>;
  suitInfo!: Part<PropEquipSuitInfo>;

  bottomBar!: Part<Node>;
  identlyBtn!: Part<BaseButton>;
  pickUpBtn!: Part<BaseButton>;
  decomposeBtn!: Part<BaseButton>;
  notArriveLevelText!: Part<Label>;
  pickedNode!: Part<Node>;

  private equipData: EquipPropData | undefined;
  /**
   * Kept beside equipData because decompose clears the record before it sends the id. With a PID
   * of 0 the lock button is hidden and showBase uses the preview.
   */
  private pID = 0;
  private currentHeroId = GODDESS;
  private isOnlyShown = false;
  private openInBag = false;
  private attrItems: ReusedRows<AffixLine> | undefined;

  override onLoad(): void {
    const { node, content } = this.scrollView;
    // The view follows the height of its content up to the maximum: content of 500 gives 500,
    // content of 900 gives 680 and has to be scrolled.
    content.on(NodeEvent.SizeChanged, () => fixSize(node, undefined, Math.min(content.height, MAX_CONTENT_HEIGHT)));
    this.pickUpBtn.addClick(onePress(() => this.onPickUpBtnClick()));
    this.decomposeBtn.addClick(this.onDecomposeBtnClick, this);
    this.identlyBtn.addClick(onePress(() => this.equipData && EquipmentModule.Instance.onEquipIdentlyReq(this.pID)));
    // Requests the opposite of the lock state at the time of the tap, so the current record has to
    // be in equipData.
    this.lockBtn.addClick(onePress(() => this.equipData && EquipmentModule.Instance.onEquipLockReq(this.pID, !this.equipData.getIsLock())));
    this.addEvent(EventEnum.EQUIPMENT_LOCK, this.onPieceChanged);
    this.addEvent(EventEnum.EQUIPMENT_IDENTIFY_SUCCESS, this.onPieceChanged);
  }
  override onShow(record: EquipRecord, _source?: Node, config?: PropItemViewConfig): void {
    // Other kinds of EquipRecord are ignored, and no field is changed for them.
    if (!(record instanceof EquipPropData)) return;
    const refining = RefineModule.Instance;
    // An empty list is taken to mean that the refine data hasn't been loaded. The request isn't
    // awaited, so the piece appears at once and is drawn a second time when the data is there,
    // since the refined texts depend on it. The window may be gone by then, which isValid checks.
    if (!refining.Data.refineItemList.length) void refining.getRefineInfo().then(() => this.isValid && this.updateView());
    // Read once at opening, so later redraws offer buttons by the same rule even if the bag has
    // been closed in the meantime.
    this.openInBag = GameUIManager.Instance.isViewShowing(ViewForms.BagMainView);
    this.equipData = record;
    this.pID = record.getPID();
    this.currentHeroId = GlobalManager.currentHeroId;
    this.isOnlyShown = !!config?.disableEquipControl;
    void this.setSpriteFrame(this.qualityBg, record.getQualityBgPath());
    const icon = record.getTexturePath();
    if (icon) void this.setSpriteFrame(this.propIcon, icon);
    this.updateView();
  }
  override onClose(): void {
    this.offEvent();
  }

  getNoviceStepNode(point: NoviceStartPoint, stepID: number): Node | undefined {
    // A hidden button isn't offered as a target; the caller then gets undefined.
    return isWearStep(point, stepID) && this.pickUpBtn.node.active ? this.pickUpBtn.node : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, stepID: number): Promise<void> {
    if (!isWearStep(point, stepID)) return;
    // Waits for the request to wear the piece, so the caller's promise settles only after it. If
    // the button is hidden, the step just closes the window.
    if (this.pickUpBtn.node.active) await this.onPickUpBtnClick();
    else this.close();
  }

  // --- content

  /** Redraws the piece after a change. Ignores events about other pieces. */
  private onPieceChanged(pid?: number): void {
    // An event without an id is ignored too, because pID is always a number.
    if (pid !== this.pID) return;
    // The module may hold a different record after the change. If it has none, updateView returns
    // early, the last drawing stays, and the buttons do nothing.
    this.equipData = EquipmentModule.Instance.Data.getEquipPropData(pid);
    this.updateView();
  }
  private updateView(): void {
    const piece = this.equipData;
    if (!piece) return;
    const isKnown = piece.getIsIdentify();
    // The refine map is looked up by position, not by piece. Without the check for wearing, an
    // unworn piece would count as refined because of the one worn in the same position.
    const isRefined = piece.getIsWear() && RefineModule.Instance.Data.refineItemMap.has(piece.getPosition());
    for (const node of this.identifiedNodes) node.active = isKnown;
    for (const node of this.unIdentlyNodes) node.active = !isKnown;
    this.requireLevelRow.active = piece.getRequiredLevel() >= MIN_SHOWN_LEVEL;
    this.enchantInfo.onBindItem(0, piece);
    this.suitInfo.onBindItem(0, piece);
    if (isKnown) this.showBase(piece, isRefined);
    this.updateAffixItems(piece, isRefined);
    this.updateLock(piece);
    this.updateBottomBtns(piece);
  }
  private showBase(piece: EquipPropData, isRefined: boolean): void {
    // A piece with a PID shows its own values even if it has a preview.
    const preview = piece.getPID() === 0 ? piece.getEquipPreviewData() : undefined;
    this.propLevelText.string = preview?.getShowEquipLevel() ?? String(piece.getEquipmentLevel());
    showPieceName(this.nameText, piece);
    this.scoreText.string = String(Math.trunc(piece.getPower()));
    this.requireLevelText.string = String(piece.getRequiredLevel());

    // The attributes from before refining, which baseTexts needs for its texts. The list is empty
    // for a piece that isn't refined.
    const before = isRefined ? piece.EquipmentBeforeData.baseAttrInfoList : [];
    // Brings rolled values and preview ranges into one shape, so the code below needn't tell them
    // apart. For a range, most is its upper end.
    const lines = preview
      ? preview.getBaseEquipAttrDatas().map(line => ({ line, most: line.getValueMax(), value: line.getAttrShowLabel(), addition: '' }))
      : piece.getBaseAttributeDatas().map(line => ({ line, most: line.getValue(), ...baseTexts(line, before) }));
    const rows = [
      [ATTR_TYPE_ATK_VALUE, this.atkNode, this.attackNumText, this.addAtkNumText],
      [ATTR_TYPE_HP_VALUE, this.hpNode, this.hpNumText, this.addHpNumText],
    ] as const;
    for (const [type, row, valueText, additionText] of rows) {
      // An attribute that the piece lacks falls back to 0, which hides its row. A range from 0 to
      // 12 has a most of 12 and stays visible.
      const { most = 0, value = '0', addition = '' } = lines.find(({ line }) => line.getAttrType() === type) ?? {};
      row.active = most > 0;
      valueText.string = value;
      additionText.string = addition;
    }
    const endKey = piece.getPosition() === pb.EQUIPMENT_POS.EQUIPMENT_POS_NECKLACE ? 'common_adapter_tip' : 'common_adapter_name';
    this.attrAdapter.string = lines.map(({ line }) => `${line.getConditionShowStr(endKey)} `).join('');
    // Each condition is followed by a space, so lines without any text still leave spaces. Only
    // the trimmed text tells whether there is something to show.
    this.attrAdapter.node.active = this.attrAdapter.string.trim() !== '';
  }
  private updateAffixItems(piece: EquipPropData, isRefined: boolean): void {
    const hideCondition = piece.getHeroID() !== GODDESS;
    // Created at the first drawing and kept, so later redraws fill the same set of rows.
    this.attrItems ??= new ReusedRows(this.attrParent, this.attrItemPrefab, AffixLine);
    if (piece.getIsIdentify()) {
      const before = isRefined ? piece.EquipmentBeforeData.affixAttrInfoList : [];
      // Only the first affix gets the texts from firstAffixTexts; for the others the spread of
      // false adds nothing.
      this.attrItems.fill(piece.getAffixAttributeDatas(), (row, affix, i) =>
        row.fill(affix, { hideCondition, ...(i === 0 && firstAffixTexts(affix, before)) }),
      );
    } else {
      const known = piece.getEquipPreviewData()?.getAffixEquipAttrDatas();
      // An unidentified piece gets a row for each affix it can have, known or not. With a maximum
      // of 4 and known affixes at the indexes 1 and 3, the second and fourth rows receive
      // undefined. If the fixed affixes may not be shown, there are no rows, and attrEmptyParent
      // appears instead.
      const length = piece.isShowStableAffix ? piece.maxRandomAttrCount : 0;
      // The affix indexes start at 1 and the row numbers at 0, hence the + 1.
      const lines = Array.from({ length }, (_, i) => known?.find(line => line.getIndex() === i + 1));
      this.attrItems.fill(lines, (row, line) => row.refreshWithEquipAttrData(line, hideCondition));
    }
    this.attrParent.active = this.attrItems.shown.length > 0;
    this.attrEmptyParent.active = !this.attrParent.active;
  }
  private updateLock(piece: EquipPropData): void {
    this.lockBtn.node.active = this.pID > 0;
    this.lockNode.active = piece.getIsLock();
    this.unlockNode.active = !piece.getIsLock();
  }
  private updateBottomBtns(piece: EquipPropData): void {
    const isAllowed = !EquipmentModule.Instance.isLimitWearEquip(piece);
    // offersFor alone decides what is possible. The bar and the buttons below only reflect its
    // list, so a new rule belongs there and not here.
    const offers = offersFor(piece, { isOnlyShown: this.isOnlyShown, isInBag: this.openInBag, isAllowed });
    this.bottomBar.active = offers.length > 0;
    this.identlyBtn.node.active = offers.includes('identify');
    this.pickUpBtn.node.active = offers.includes('wear');
    this.decomposeBtn.node.active = offers.includes('decompose');
    this.pickedNode.active = offers.includes('wearing');
    this.notArriveLevelText.node.active = offers.includes('levelNote');
    const opening = GoddessModule.Instance.EquipData.getEquipLimitLevel(piece.getPosition()) ?? 0;
    // The level that opens the position comes first while the team is below it. With team level
    // 20, opening level 30 and required level 25, the text names 30; at team level 30 it names 25.
    const needed = opening > teamLevel() ? opening : piece.getRequiredLevel();
    this.notArriveLevelText.string = Formatter.formatText(languages.equip_tip_level_arrived, needed);
  }

  // --- actions

  private async onPickUpBtnClick(): Promise<void> {
    if (!this.equipData) return;
    // The request takes a list of ids, here with one entry. The hero is the one that was current
    // when the window opened.
    await EquipmentModule.Instance.onEquipPickUpReq([this.pID], this.currentHeroId);
    // The window may have been closed while the request was running.
    if (this.isValid) this.close();
  }
  private onDecomposeBtnClick(): void {
    const piece = this.equipData;
    if (!piece) return;
    // The order decides which message appears: a piece that is both locked and worn is reported as
    // locked. Only a piece that passes all three checks reaches confirmWarning, which gets a text
    // just for valuable pieces.
    if (piece.getIsLock()) tell(languages.equip_tip_locked);
    else if (piece.getIsWear()) tell(languages.equip_tip_picked);
    else if (!piece.getIsIdentify()) tell(languages.equip_tip_notidently);
    else confirmWarning(isValuable(piece.getQuailty()) && languages.equip_tip_decompose, () => this.decompose());
  }
  private decompose(): void {
    // The buttons still receive taps while the window fades out.
    if (!this.equipData) return;
    // Has to come before the request, so that a second tap already finds no piece. The id is still
    // available in pID.
    this.equipData = undefined;
    void EquipmentModule.Instance.onEquipDecomposeReq(this.pID);
    this.close();
  }
}

/**
 * Declared after the class, which works because the methods use it only when they are called,
 * after the module has been evaluated.
 */
const isWearStep = (point: NoviceStartPoint, stepID: number): boolean =>
  point === NoviceStartPoint.NoviceHeroEquipment && stepID === WEAR_STEP;
