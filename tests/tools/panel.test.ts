/*
 * Operates the developers' panel by taps and typed text, and checks both what it shows and what it
 * changes in the game. openPanel enters as a given player and taps its way to a page; the tests go
 * on from there. The rights of the player matter: the same input has a lasting effect for one id
 * and none for another.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { monsters as kinds } from '#content/world';
import { pb } from '#protocol/pb';
import { enterWorld } from '#tests/map/world';
import { endGame, Game } from '#tests/play/Game';
import type { IGMItemAddSubConfig, IGMItemDropDownConfig } from '#tools/panel/GMPageConfig';

afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

/**
 * The pages are tapped in the given order, so each name must be visible on the page that the one
 * before it has opened.
 */
async function openPanel(id: string, ...pages: string[]): Promise<Game> {
  const game = await Game.enter({ id });
  for (const target of ['GM', ...pages]) await game.tap(target);
  return game;
}

it('shows all eleven kinds of item, and keeps what was entered while another page lies on top', async () => {
  const game = await openPanel('gm');
  const { GMPageConfig, GmItemType } = await import('#tools/panel/GMPageConfig');
  const { GMManager } = await import('#tools/panel/GMManager');
  const { GMAddSubFieldView, GMDropDownView } = await import('#tools/panel/itemViews');
  const { buttons, input, open, text, toggles } = await import('#tools/pages/items');
  // Gathers the calls of all callbacks in one list, so that a single comparison checks their
  // values, their order and that no others came.
  const heard: unknown[] = [];
  class Empty extends GMPageConfig {
    readonly Id = 'Main';
    override init = () => void heard.push('never');
  }
  class Kinds extends GMPageConfig {
    /**
     * Both pages carry the same Id. The comparison further below expects init to be heard once for
     * this page and not at all for the other.
     */
    readonly Id = 'Main';
    override readonly Title = '种类';
    override init = () => void heard.push('built');
    override start(): void {
      const count: IGMItemAddSubConfig = { ViewType: GmItemType.ADD_SUBFIELD, Id: 'count', Text: '数量' };
      const dataList = ['甲', '乙'].map(name => ({ key: name, name }));
      const choice: IGMItemDropDownConfig = {
        ViewType: GmItemType.DROP_DOWN,
        Id: 'choice',
        DataSource: { dataList, onClickCallback: i => heard.push(i) },
      };
      const { ONE_BUTTON, TWO_INPUT_FIELD, ONE_TOGGLE, TEXT_BUTTON, CUTTING_LINE } = GmItemType;
      // Six filled items and five that have nothing but a ViewType make up the eleven kinds. The
      // bare ones check that an item can be shown without text or callbacks.
      this.List.push(
        text('一行'),
        count,
        ...buttons(['下一页', () => open(new Empty())]),
        input(
          '名字',
          () => undefined,
          entered => heard.push(entered),
        ),
        toggles({ text: '开关', set: on => heard.push(on) }),
        choice,
        ...[ONE_BUTTON, TWO_INPUT_FIELD, ONE_TOGGLE, TEXT_BUTTON, CUTTING_LINE].map(ViewType => ({ ViewType })),
      );
    }
  }
  open(new Kinds());
  // Submitting the empty field must bring up the hint and not reach the callback, which is why no
  // empty entry turns up in heard.
  await game.tap('提交');
  await game.read('请输入有效的OpenID');
  game.type('请输入...', ' 42 ');
  for (const target of ['提交', 'leftBtn', '开关', 'btnDropDown', '乙', '下一页']) await game.tap(target);
  // While the other page lies on top, the items below are neither visible nor to be found by their
  // id.
  expect([game.sees('一行'), GMManager.Instance.getGMChildView('count')]).toEqual([false, undefined]);

  await game.tap('btnBack');
  // The entered text arrives without its surrounding spaces, and the choice is reported as an
  // index: 乙 is the second name, hence 1. A single 'built' shows that going back does not
  // initialise the page again.
  expect(heard).toEqual(['built', '42', true, 1]);
  // One tap on the left button has led from 0 to -1, and the value is still there after the
  // return.
  expect(GMManager.Instance.getGMChildView('count')?.need(GMAddSubFieldView).data.curValue).toBe(-1);
  expect(GMManager.Instance.getGMChildView('choice')?.need(GMDropDownView).curData?.name).toBe('乙');
  await game.tap('btnBack');
  expect([game.sees('GM菜单'), game.all('btnBack').length]).toEqual([true, 0]);
});

it('switches the environment only where the host allows it, and says so in a hint that closes by itself', async () => {
  const game = await openPanel('gm', '系统模块', '网络环境', '测试环境');
  const { GameSetting } = await import('#framework/util/GameSetting');
  // Without wx the tap is refused with a message, and the environment stays as it was.
  expect([game.sees('非微信版本'), GameSetting.Instance.isDevelopEnv()]).toEqual([true, true]);
  // An empty object is enough, since the mere presence of wx makes the switch possible here.
  vi.stubGlobal('wx', {});
  await game.tap('测试环境');
  await game.read('请重启!!!');
  await game.run(1.5);
  expect(game.isOpen('DevHint')).toBe(false);

  const chosen = GameSetting.Instance.getEnvName();
  // Initialises the settings anew, as the restart that the hint asks for would do. The choice must
  // have been stored to survive this.
  GameSetting.Instance.init();
  expect([GameSetting.Instance.isTestEnv(), GameSetting.Instance.getEnvName()]).toEqual([true, chosen]);
});

it.each([
  { id: 'gm', level: 45 },
  { id: 'Ann', level: 40 },
])("sets the team's level to 45 for an operator only: $id gets $level", async ({ id, level }) => {
  const { game, services, monsters, kill, putAt, somewhereIn } = await enterWorld({ id });
  for (const target of ['GM', '业务模块', '队伍']) await game.tap(target);
  game.type('请输入...', '45');
  // Leaves the page and opens it again, so that the field shows the level in force and not just
  // the text typed before.
  for (const target of ['提交', 'btnBack', '队伍']) await game.tap(target);
  expect(game.shown(game.client.EditBox).at(-1)!.string).toBe(String(level));
  await game.tap('btnClose');
  // The reply to the next report of a kill has the server's level.
  await putAt(somewhereIn(4));
  await kill(monsters(kinds.slime.id)[0]);
  // Leaves enough time for the kill to be reported and answered. A level that existed only in the
  // client would be overwritten by that reply.
  await game.run(16);
  expect(services.TeamModule.Data.TeamLevel.Value).toBe(level);
  // The server's count must agree with the client's, for the operator as well as for the player
  // whose input was ignored.
  expect(game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_TEAM_LEVEL })).toBe(level);
});

it("keeps a submitted level beyond the team's next break", async () => {
  const game = await openPanel('gm', '业务模块', '队伍');
  game.type('请输入...', '50');
  for (const target of ['提交', 'btnClose', 'levelBreakBtn']) await game.tap(target);
  // Seeing this message means that the break went through, and the submitted 50 must outlast it.
  await game.read('队伍可以继续成长了');
  expect(game.client.services.TeamModule.Data.TeamLevel.Value).toBe(50);
});

it('closed entries of the business page do nothing; opening the group-buy packs closes the panel', async () => {
  const game = await openPanel('gm', '业务模块', '酒馆');
  // The tap on the closed entry must leave the page as it is, so the title of the pub's page does
  // not appear.
  expect(game.sees('酒馆业务')).toBe(false);
  for (const target of ['端午活动', '打开界面']) await game.tap(target);
  expect([game.isOpen('GroupBuyPackView'), game.sees('端午业务')]).toEqual([true, false]);
});

it('shows what is known of another player, and refuses to copy an unknown id', async () => {
  const game = await Game.enter();
  // Only the name and the level are filled in, so the view has to show its placeholder for the
  // rest and has no id to copy.
  await game.open('DevPlayerInfoView', new pb.RichUserInfo({ BriefUserInfo: { Name: '白鹭', Level: 7 } }));
  expect([game.sees('等级: [ 7 ]'), game.sees('获取不到信息')]).toEqual([true, true]);
  await game.tap('复制UID');
  await game.read('数据异常无法Copy');
});

it('skips the animations of recruiting and hatching', async () => {
  const game = await openPanel('gm', '研发模块', '跳过招募动画', '跳过孵化动画');
  const { DaemonDrawModule } = await import('#heroes/growth/daemons/DaemonDrawModule');
  // Each switch must reach the flag of its own module, as recruiting and hatching do not share
  // one.
  expect([game.client.services.PubModule.isJumpAnimation, DaemonDrawModule.Instance.isJumpAnimation]).toEqual([true, true]);
});
