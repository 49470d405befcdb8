/*
 * Builds the node tree of the launch screen and attaches the LaunchView component that runs it.
 * Helpers each make one group and return its pieces under the names that the component expects,
 * and the default export places those nodes in the tree and spreads the same pieces into the
 * props. A renamed key in a helper's result therefore changes what the component receives. The
 * host and the pop-ups come through dynamic imports inside makeHost and makePopups, so they load
 * when the component asks for them and not with this module.
 */
import { INK } from '#art/brush/colours';
import { circle, down, polygon, starPoints } from '#art/brush/pen';
import type { PictureFrame } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { EditBox } from '#engine/widgets/editBox';
import { attach, type Child, column, edges, free, node, nodeOf, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import type { Shade } from '#kit/theme';
import { fetchNeeded } from '#launch/fetchChunk';
import { LabelToast } from '#launch/view/LabelToast';
import { LaunchView } from '#launch/view/LaunchView';
import { LoadingSign } from '#launch/view/LoadingSign';
import { launchSettings } from '#launch/view/launchSettings';
import { Reveal } from '#launch/view/Reveal';
import { BaseButton } from '#ui/views/BaseButton';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { gameName } from '../scenery/gameName';
import { launchFrame, scenery } from '../scenery/scenery';

const stateLamp = (name: string, shade: Shade): PictureFrame =>
  launchFrame(name, {
    width: 22,
    height: 22,
    draw(c) {
      // The gradient runs from 2 to 20 because the circle does: its centre is 11 and its radius 9.
      // The 2 units left on each side hold the ink line.
      circle(c, 11, 11, 9, { fill: down(c, shade, 2, 20), line: INK });
      circle(c, 8.5, 8, 2.6, { fill: '#ffffffb0' });
    },
  });
/** A lamp for each state of a server: smooth, full, closed. */
const stateLamps = () => [stateLamp('smooth', 'buttonGreen'), stateLamp('full', 'buttonRed'), stateLamp('closed', 'buttonGrey')];

const { links } = launchSettings;

/** A plain button. The kit's buttons import costs and red dots, and with them half of the game, which this screen can't wait for. */
const clickable = (piece: Child & object, zoomScale = 0.95): BaseButton => nodeOf(piece).addComponent(BaseButton, { zoomScale });

/**
 * Gives back the button component, not the node. Callers that need the node itself take it with
 * `.node`.
 */
const link = (text: string, size = 20): BaseButton => clickable(label(text, { colour: 'gold', size }), 0.9);
const note = (text: string, size = 20) => label(text, { colour: 'cream', size });

function developerBar() {
  const envLabel = label('', { colour: 'sky', size: 20 });
  // The typed text and the hint share one box, so the hint stands exactly where the text will
  // appear.
  const inside = { pin: { left: 14, right: 14, top: 4, bottom: 4 }, align: 'left', overflow: 'clamp' } as const;
  const text = label('', inside);
  const hint = label('输入openID...', { ...inside, colour: 'dim' });
  const testEditBox = attach(free({ w: 280, h: 46, bg: 'input' }, [text, hint]), EditBox, { label: text, hint });
  const save = label('保存', { look: 'button', size: 20 });
  const saveButton = clickable(stack({ w: 96, h: 46, bg: 'smallGreen', pad: [0, 0, 5, 0] }, [save]));
  const about = label('修改OpenID后，会在下次启动生效', { colour: 'sky', size: 20 });
  // Hidden at first, while envLabel stays outside it and can show on its own.
  const devNode = column({ gap: 4, hidden: true }, [row({ gap: 10 }, [testEditBox, saveButton]), about]);
  const root = row({ pin: { top: 12 }, gap: 14 }, [envLabel, devNode]);
  // The caller takes `root` and `shownLater` out of this result, and the rest become props of the
  // view. `shownLater` holds the fixed texts that the view itself never receives but Reveal does.
  return { root, shownLater: [hint, save, about], envLabel, devNode, testEditBox, saveButton };
}

function serverPanel() {
  // Has no picture until one of the state lamps is set. Its size of 22 is that of the lamps.
  const serverStatus = sprite(null, 22);
  const serverName = label('', { look: 'rim', size: 24 });
  const choose = label('点击换区', { colour: 'gold', size: 20 });
  const serverInfo = row({ w: 400, h: 54, bg: 'glass', gap: 12, justify: 'center' }, [serverStatus, serverName, choose]);
  // The whole row is the button, so a tap on the name or the lamp counts too. The view gets the
  // row's node, and the component stays on it.
  clickable(serverInfo);
  return { serverInfo, serverName, serverStatus };
}

/** The compass that also turns on the HTML page while this screen loads. */
const compass = () =>
  launchFrame('compass', {
    width: 32,
    height: 32,
    // Adding 16 to x and y alike moves the star from around 0, 0 to the middle of the 32 by 32
    // picture. Its tips reach 11, which keeps them inside the ring of radius 13.
    draw(c) {
      const gold = '#ffd76a';
      circle(c, 16, 16, 13, { line: gold });
      polygon(
        c,
        starPoints(4, 11, 3).map(at => at + 16),
        { fill: gold },
      );
    },
  });
/**
 * Hidden at first, and as high as the server row. The picture is passed on as `mark`, so the
 * component can move it without touching the text.
 */
function loadingRow(): LoadingSign {
  const mark = sprite(compass(), 32).node;
  return attach(row({ h: 54, bg: 'glass', gap: 12, pad: [0, 24], hidden: true }, [mark, note('加载中', 24)]), LoadingSign, { mark });
}

function progressBand() {
  const progressBar = sprite('bar', 520, 30, { tint: 'gold' });
  progressBar.fill = 'horizontal';
  const progressLabel = label('', { look: 'count', size: 24 });
  const progressNode = stack({ w: 520, h: 30, bg: 'barBack' }, [progressBar, progressLabel]);
  return { progressNode, progressBar, progressLabel };
}

/**
 * The tick lies over an empty box of the same size, so hiding Checkmark leaves an unticked box.
 * Box and sentence form one button, while the two links stand beside it and take their own taps.
 */
function agreement() {
  const Checkmark = sprite('checkBoxOn', 36).node;
  const box = stack({ w: 36, h: 36 }, [sprite('checkBox', 36), Checkmark]);
  const tongyixieyi = clickable(row({ gap: 8, h: 44 }, [box, note('我已经详细阅读并同意')]), 1);
  const yonghuxieyi = link('用户协议').node;
  const yinsixieyi = link('隐私协议').node;
  return { root: row({ gap: 4 }, [tongyixieyi, yonghuxieyi, note('和'), yinsixieyi]), tongyixieyi, Checkmark, yonghuxieyi, yinsixieyi };
}

/**
 * The sentence is cut into pieces because two of its words are buttons. The row puts them together
 * again, so their order is the order of reading.
 */
function help() {
  const cacheButton = link('[清除缓存]');
  const customerButton = link('[联系客服]');
  const helpTips = row({}, [note('若无法进入，请尝试'), cacheButton, note('，仍然异常，请'), customerButton, note('。')]);
  return { helpTips, cacheButton, customerButton };
}

function ageMark() {
  const ageSprite = column({ w: 92, h: 84, bg: 'cardOwn', justify: 'center', pin: { left: 16, top: 92 } }, [
    label('12+', { look: 'count', size: 30 }),
    label('适龄提示', { look: 'bold', size: 20 }),
  ]);
  return { ageSprite, ageLabelBtn: clickable(ageSprite) };
}

function startButton(text: string): Node {
  const face = stack({ w: 320, h: 92, bg: 'buttonGold', pad: [0, 0, 8, 0] }, [label(text, { look: 'button', size: 40 })]);
  clickable(face);
  return face;
}

function toast(): LabelToast {
  const text = label('', { name: 'txt', look: 'rim', size: 26 });
  const root = row({ name: 'LabelToastItem', bg: 'glass', pad: [14, 30], pin: { y: 40 } }, [text]);
  return attach(root, LabelToast, { label: text });
}

export default (): LaunchView => {
  const developer = developerBar();
  const server = serverPanel();
  const progress = progressBand();
  const agreementParts = agreement();
  const helpParts = help();
  const age = ageMark();
  const denglubtn = startButton('登录');
  const launchlogin = clickable(startButton('登录'));
  const policyLabel = label('', { colour: 'sky', size: 20, align: 'center', lineHeight: 26 });
  const beianwang = link(links.licence).node;
  const licence = row({}, [note('备案查询网：'), beianwang]);
  const LabelToastItem = toast();
  const loadingSign = loadingRow();
  // The start buttons and the progress band share one stack of fixed size, so changing from one to
  // the other leaves the rows above and below in place.
  const foot = column({ pin: { bottom: 14 }, gap: 8 }, [
    loadingSign,
    server.serverInfo,
    stack({ w: 560, h: 100 }, [denglubtn, launchlogin, progress.progressNode]),
    agreementParts,
    helpParts.helpTips,
    policyLabel,
    licence,
  ]);
  // Leaves only envLabel, devNode, testEditBox and saveButton in `dev`, ready to be spread into
  // the props.
  const { root: bar, shownLater, ...dev } = developer;
  const title = sprite(launchFrame('name', gameName), gameName.width, gameName.height, { pin: { top: 96 } });
  const world = scenery();
  const texts = [agreementParts.root, helpParts.helpTips, age.ageSprite, policyLabel, licence];
  // The list mixes nodes with components and other kit pieces, so nodeOf brings them all to nodes.
  // The server row, the start buttons and the toast are not in it, and a new text that should
  // appear with the others must be added here or to `texts`.
  const reveal = attach(foot, Reveal, { nodes: [title, ...shownLater, world.land, ...texts].map(nodeOf) });
  const upper = attach(free({ pin: edges }, [title, age.ageSprite, bar]), SaveAreaComponent, {});
  // Later children are drawn over earlier ones: the scenery lies at the bottom and the toast above
  // everything else.
  const root = node({ name: 'LaunchView', pin: edges }, [world, upper, foot, LabelToastItem]);
  // The group's own root has its place in the foot already and is no prop of the view, so it is
  // dropped before the spread.
  const { root: _root, ...agreementButtons } = agreementParts;
  return attach(root, LaunchView, {
    ...dev,
    ...server,
    serverStatusSprites: stateLamps(),
    ...progress,
    ...agreementButtons,
    ...helpParts,
    ...age,
    denglubtn,
    launchlogin,
    policyLabel,
    beianwang,
    LabelToastItem,
    title: title.node,
    loadingSign,
    reveal,
    // The validity is passed as a function, so it can be asked again while the code is on its way.
    // A plain value would be fixed at the moment of the call.
    async makeHost(view, login) {
      const { LaunchHost } = await fetchNeeded(
        () => import('#launch/view/LaunchHost'),
        () => view.isValid,
      );
      return new LaunchHost(view, login);
    },
    // Here the caller decides whether the pop-ups are still needed. Each call that succeeds builds
    // a new set, since launchPopups makes its nodes afresh.
    makePopups: async isNeeded => (await fetchNeeded(() => import('../popups'), isNeeded)).launchPopups(),
  });
};
