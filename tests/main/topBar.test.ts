/*
 * Checks what the top bar shows and opens as amounts, levels and events change. Before each test a
 * new `MainScreen` is built, two real tables are fed to the config module, and the team and its
 * amounts are set before the bar opens. Calls that would show a toast or a view are recorded in
 * `opened` instead. The tests then change amounts through `set`, emit events or tap, and compare
 * labels, fills and the recorded calls. The modules are singletons that outlive a test, so the
 * setup writes its starting values again each time.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import levels from '#content/heroes/tables/TeamLevel';
import items from '#content/items/tables/PropList';
import { Label } from '#engine/widgets/label';
import { ConfigModule } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { TeamConfigManager } from '#heroes/team/model/TeamConfigManager';
import { TeamModule } from '#heroes/team/TeamModule';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { TOP_CURRENCY } from '#ui/lists/TopCurrency';
import { ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { TopView } from '#ui/topBar/TopView';
import { TopViewCurrencyItem } from '#ui/topBar/TopViewCurrencyItem';
import { TopViewCurrencyManager } from '#ui/topBar/TopViewCurrencyManager';
import { FutureManager } from '#ui/views/FutureManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { form, pass } from '#ui/views/screen.testing';
import { MainScreen } from './screen';

const P = pb.PROP_ID;
let screen: MainScreen;
let bar: TopView;
const opened: string[] = [];

/**
 * Grows with each update and isn't reset between tests, so that no update carries an older stamp
 * than one before it. From 2 ** 50, adding one stays exact, as whole numbers do up to 2 ** 53.
 */
let time = 2 ** 50;
const set = (PropID: number, Count: number): void =>
  PropModule.Instance.updateConsumePropDataWithPropInfoList([new pb.PropInfo({ PropID, Count, DeltaCount: 1 })], ++time);

beforeEach(async () => {
  screen = new MainScreen();
  const tables: Record<string, readonly object[]> = { TeamLevel: levels.rows, PropList: items.rows };
  // Any table other than these two comes back as undefined.
  vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => tables[key] as never);
  // Each call is kept as one string, its name and arguments joined by spaces. A call without
  // arguments leaves the bare name, and an undefined or empty last argument leaves a space at the
  // end.
  for (const name of ['showToast', 'showShopView', 'showTeamUpgradeView', 'showUserCenterView'] as const)
    vi.spyOn(GameViewCtrl.Instance, name).mockImplementation(async (...args: unknown[]) => opened.push([name, ...args].join(' ')) as never);
  Object.assign(languages, {
    team_level_txt: '{0}级',
    common_system_unlock_tip: '未开启',
    resources_has_full: '满',
    resources_not_full: '上限{0}',
  });
  // Level and amounts are in place before the bar opens, so the first test can check what it shows
  // without any event.
  TeamConfigManager.Instance.initConfigs();
  TeamModule.Instance.Data.init(new pb.RichTeamInfo({ Level: 12 }));
  for (const [id, count] of [
    [P.PROP_ID_COIN, 500],
    [P.PROP_ID_GEM, 20],
    [P.PROP_ID_EXP, 0],
    [P.PROP_ID_MEAT, 0],
  ])
    set(id, count);
  bar = await screen.openTopBar();
  // Forgets what the setup itself has caused. The array is emptied in place because the recorders
  // push into this very one.
  opened.length = 0;
});
afterEach(() => {
  screen.close();
  vi.restoreAllMocks();
});

/**
 * Hidden places are left out, so a profile without currencies gives an empty list.
 */
const places = (): string[] =>
  bar.topCurrencyView.currencyParent.children.filter(n => n.active).map(n => n.getComponentsInChildren(Label)[0].string);

describe('the top bar', () => {
  it('follows coins, gems, experience, power and level', async () => {
    expect([bar.coinLabel.string, bar.diamondLabel.string, bar.levelLabel.string]).toEqual(['500', '20', '12级']);
    set(P.PROP_ID_COIN, 12345);
    set(P.PROP_ID_GEM, 21);
    const needed = TeamModule.Instance.Data.NextTeamLevelExp;
    // A quarter of the need gives 25% and a fill of 0.25.
    set(P.PROP_ID_EXP, needed / 4);
    expect([bar.coinLabel.string, bar.diamondLabel.string, bar.expTxt.string, bar.expBar.fillRange]).toEqual(['12345', '21', '25%', 0.25]);
    // Beyond the need the text goes on to 150%, while the fill stops at 1.
    set(P.PROP_ID_EXP, needed * 1.5);
    expect([bar.expTxt.string, bar.expBar.fillRange]).toEqual(['150%', 1]);

    // Setting the same power a second time must not bring a second toast.
    TeamModule.Instance.Data.StartingPowerVal.Value = 900;
    TeamModule.Instance.Data.StartingPowerVal.Value = 900;
    expect([bar.fightingLabel.string, opened.filter(name => name.startsWith('showToast')).length]).toEqual(['900', 1]);
  });

  it('shows full experience when there is no next level', () => {
    // With a need of 0 there is nothing to divide by, and the bar has to show 100% instead of a
    // broken number.
    vi.spyOn(TeamModule.Instance.Data, 'NextTeamLevelExp', 'get').mockReturnValue(0);
    set(P.PROP_ID_EXP, 5);
    expect([bar.expTxt.string, bar.expBar.fillRange]).toEqual(['100%', 1]);
  });

  it('celebrates a level at once, or when the view that lies above the heroes has closed', async () => {
    TeamModule.Instance.syncTeamLevel(13);
    expect([bar.levelLabel.string, opened]).toEqual(['13级', ['showTeamUpgradeView']]);
    const [heroes, mail] = (['HeroManagementView', 'MailView'] as const).map(name => form(name, { layer: ViewLayer.Popup }));
    const { showingViews } = screen.manager;
    // The views are only entered as showing, not opened. Mail comes after the heroes, so it is the
    // one on top.
    for (const view of [heroes, mail]) showingViews.set(view.assetPath, view);
    TeamModule.Instance.syncTeamLevel(14);
    expect(opened).toHaveLength(1);
    showingViews.delete(mail.assetPath);
    // Mail is gone but the heroes still show, so the held celebration may now run. The count going
    // from 1 to 2 proves that the heroes alone don't hold it back.
    FutureManager.Instance.popFuture();
    expect(opened).toHaveLength(2);
    showingViews.delete(heroes.assetPath);
  });

  it('takes no taps while a view has disabled them, until the last view has closed', () => {
    const mail = form('MailView');
    screen.emit('SET_TOPVIEW_PURCHASE_DISENABLE', true);
    screen.manager.showingViews.set(mail.assetPath, mail);
    // The first UI_CLOSE comes while mail is still listed as showing, so the button stays off.
    // Only the second, with the list empty, may switch it on.
    screen.emit('UI_CLOSE', mail);
    expect(bar.userBtn.enabled).toBe(false);
    screen.manager.showingViews.delete(mail.assetPath);
    screen.emit('UI_CLOSE', mail);
    expect(bar.userBtn.enabled).toBe(true);
  });

  it('slides out and comes back to its place', async () => {
    const { y } = bar.node;
    screen.emit('TOP_VIEW_ANIMATION', false);
    await pass(0.6);
    // Out means 360 units further up. The place is compared with the one read before sliding, so a
    // drift over both moves would show.
    expect(bar.node.y).toBeCloseTo(y + 360);
    screen.emit('TOP_VIEW_ANIMATION', true);
    await pass(0.6);
    expect(bar.node.y).toBeCloseTo(y);
  });

  it('sparks when coins, gems and meat arrive, and looks as before afterwards', async () => {
    const counters = [bar.coinNode, bar.diamondNode, bar.meatNode];
    // Kept from before the hits: during the sparks at least one scale has to differ, and 0.6
    // seconds after the hits all three have to be exactly these again.
    const scales = counters.map(n => n.scale);
    bar.playCoinHit();
    bar.playDiamondHit();
    bar.playMeatHit();
    await pass(0.1);
    expect([bar.coinAnim!.node.active, bar.diamondAnim!.node.active]).toEqual([true, true]);
    expect(counters.map(n => n.scale)).not.toEqual(scales);
    await pass(0.5);
    expect([bar.coinAnim!.node.active, bar.diamondAnim!.node.active]).toEqual([false, false]);
    expect(counters.map(n => n.scale)).toEqual(scales);
  });

  it('hides the experience while it lies on another layer', () => {
    // Read first, so that the second event can send the bar back to where it belongs.
    const usualLayer = ViewForms.TopView.layer;
    screen.emit('SET_VIEW_LAYER', { viewForms: ViewForms.TopView, viewLayer: ViewLayer.Popup });
    expect([bar.expNode.active, bar.node.parent]).toEqual([false, screen.manager.getViewLayer(ViewLayer.Popup)]);
    screen.emit('SET_VIEW_LAYER', { viewForms: ViewForms.TopView, viewLayer: usualLayer });
    expect(bar.expNode.active).toBe(true);
  });

  it('opens the shop from its two pictures, unless the player cannot pay', async () => {
    // Purchases are enabled before the unlock event goes out, so whatever answers the event
    // already finds them so.
    screen.replace('PayModule', { getPurchaseEnable: () => true });
    screen.emit('FEATURE_UNLOCK_EVENT', { FeatureType: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE });
    screen.replace('PlayerUtils', { isJumpPayClose: () => false });
    await screen.tap(bar.diamondBtn.node);
    screen.replace('PlayerUtils', { isJumpPayClose: () => true });
    await screen.tap(bar.coinBtn.node);
    // Two taps, one entry: the tap on the coins came while paying was closed. The space at the end
    // stems from a last argument that is undefined or empty.
    expect(opened).toEqual([`showShopView ${pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM} `]);
  });
});

describe('the three currencies', () => {
  it('show the profile that was requested last, also while the first is still loading', async () => {
    set(P.PROP_ID_WOOD, 7);
    set(P.PROP_ID_STAR_STONE, 9);
    expect(places()).toEqual(['0', '7', '0']);
    const manager = TopViewCurrencyManager.Instance;
    // Three requests without a pause, so the later ones arrive while the first still loads. Had
    // GuildBoss won, the list would be empty. The 9 of the star stones shows that the last one
    // did.
    for (const name of ['Arena', 'GuildBoss', 'HeroUpgradeStar']) manager.showCurrency(name);
    await pass(0.1);
    expect(places()).toEqual(['0', '7', '9']);
    manager.showCurrency('GuildBoss');
    await pass(0.1);
    expect(places()).toEqual([]);
    manager.resetCurrency('');
    await pass(0.1);
    expect([places(), manager.lastCurrencyName]).toEqual([['0', '7', '0'], 'Default']);
  });

  it('know 38 profiles, each of three', () => {
    // The number has to be raised along with the table when a profile is added.
    expect(Object.values(TOP_CURRENCY).map(ids => ids.length)).toEqual(Array(38).fill(3));
  });

  it('show how full the stores are, and say so once the task for it is done', async () => {
    const { MaxMeat } = TeamModule.Instance.Data;
    const meat = bar.topCurrencyView.currencyParent.children[0].need(TopViewCurrencyItem);
    set(P.PROP_ID_MEAT, MaxMeat / 2);
    expect(meat.progressBar.fillRange).toBe(0.5);
    set(P.PROP_ID_MEAT, MaxMeat * 2);
    expect(meat.progressBar.fillRange).toBe(1);
    // Three taps but two toasts. The first comes before `toggle(true)` and says nothing. The
    // second finds twice the maximum and says that the store is full. The third finds 1 meat and
    // names the limit instead.
    await screen.tap(meat.redPointNode.node);
    meat.redPointNode.isCD = false;
    meat.toggle(true);
    await screen.tap(meat.redPointNode.node);
    set(P.PROP_ID_MEAT, 1);
    await screen.tap(meat.redPointNode.node);
    expect(opened).toEqual(['showToast 满', `showToast 上限${MaxMeat}`]);
  });
});
