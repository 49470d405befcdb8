/*
 * Builds the windows that can open over the launch screen and joins them under one LaunchPopups
 * component. Most of them start from `masked`, which supplies the dark mask, the frame and the tip
 * line, and then add their own content and view component. Every window starts hidden or inactive,
 * and nothing here opens one. The parts travel upwards as plain objects whose keys are the props
 * of the components, so a key must keep its name all the way.
 */
import { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { button, clickable } from '#kit/buttons';
import { barePopup, sheet } from '#kit/frames';
import { mixedList, scroll } from '#kit/lists';
import { type Area, attach, type Child, column, edges, node, row, shield, stack } from '#kit/node';
import { label, rich } from '#kit/show';
import { tab } from '#kit/tabs';
import { LoginBtnView } from '#launch/login/LoginBtnView';
import { AgeLabelDetailView } from '#launch/notices/AgeLabelDetailView';
import { NoticeView } from '#launch/notices/NoticeView';
import { PrivacyDetailView } from '#launch/notices/PrivacyDetailView';
import { PrivacyPolicyView } from '#launch/notices/PrivacyPolicyView';
import { LaunchPopups } from '#launch/view/LaunchPopups';
import { ConfirmPopupView } from '#ui/popups/ConfirmPopupView';
import { TxtNode } from '#ui/widgets/looks/TxtNode';
import { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { dialog } from '../Common/Prefabs/Popup/dialog';

/** A window over a dark screen. Taps beside the window go to the mask. */
function masked(heading: string, box: Area, children: readonly Child[]) {
  // Comes first in the stack and so lies behind the frame. A scale of 1 keeps the full-screen mask
  // from changing size when it is tapped.
  const maskBtn = clickable(node({ bg: 'plain', tint: 'black', opacity: 150, pin: edges }), 1);
  const frame = barePopup(heading, { w: 640, ...box }, children);
  const bottomTips = label('', { colour: 'cream', size: 'small' });
  const root = stack({ pin: edges, hidden: true }, [maskBtn, column({ gap: 26 }, [frame, bottomTips])]);
  return { root, title: frame.title, maskBtn, bottomTips };
}

const paper = (children: readonly Child[]): Node => sheet({ pad: 22, gap: 0 }, children);

function notices(): NoticeView {
  const content = rich('', { wrap: true, lineHeight: 34 });
  const textScrollView = scroll({ grow: 1, align: 'stretch' }, [content]);
  const tittleParent = row({ gap: 6 });
  // Starts without buttons: the titles are not known yet. The tabs are to be made from
  // tittleItemPrefab, which holds a function that builds a tab, not a finished one.
  const tittleTabGroup = attach(tittleParent, TabGroup, { buttons: [] });
  const tittleItemPrefab = new Prefab(() => tab('', { w: 140 }).tab);
  const { root, ...parts } = masked('公告', { h: 780 }, [scroll({ h: 60, horizontal: true }, [tittleParent]), paper([textScrollView])]);
  return attach(root, NoticeView, { ...parts, content, textScrollView, tittleParent, tittleTabGroup, tittleItemPrefab });
}

function privacyPolicy(): PrivacyPolicyView {
  const text =
    '欢迎来到晨曦大陆！在开始冒险之前，请您仔细阅读《隐私政策》和《用户协议》。\n' +
    '点击“同意并开始”，即表示您已阅读并接受以上内容；如果您选择拒绝，将无法继续使用本游戏。';
  const link = (name: string) => clickable(label(name, { look: 'bold', colour: 0x2f6fc4 }), 1);
  const privacyPolicyBtn = link('《隐私政策》');
  const agreementBtn = link('《用户协议》');
  const rejectBtn = button('rest', '拒绝并退出', { w: 230 });
  const agreenBtn = button('main', '同意并开始', { w: 230 });
  // The heading of this window is fixed, so its title label is left out of the props. The mask and
  // the tip line stay in `parts`.
  const {
    root,
    title: _title,
    ...parts
  } = masked('温馨提示', {}, [
    paper([
      label(text, { wrap: true, lineHeight: 38 }),
      row({ gap: 20, justify: 'center', pad: [14, 0, 0, 0] }, [privacyPolicyBtn, agreementBtn]),
    ]),
    row({ gap: 30, justify: 'center', pad: [8, 0, 0, 0] }, [rejectBtn, agreenBtn]),
  ]);
  return attach(root, PrivacyPolicyView, { ...parts, agreenBtn, rejectBtn, privacyPolicyBtn, agreementBtn });
}

/**
 * Shared by the two windows with long texts. The text is given to the list as lines, each an array
 * of strings, and `line` builds the row that shows one of them. The caller still has to attach a
 * view to `root`.
 */
function longText(heading: string, h: number) {
  const line = () => {
    const richText = rich('', { wrap: true, size: 22, lineHeight: 32 });
    return attach(column({ align: 'stretch' }, [richText]), TxtNode, { richText });
  };
  const vListView = mixedList<string[]>([line], { grow: 1 });
  return { ...masked(heading, { h }, [paper([vListView])]), vListView };
}
function ageLabel(): AgeLabelDetailView {
  const { root, title: _title, ...parts } = longText('适龄提示', 640);
  return attach(root, AgeLabelDetailView, parts);
}
function privacyDetail(): PrivacyDetailView {
  // The heading is empty here, so the title stays among the parts for the view to fill, unlike in
  // ageLabel.
  const { root, ...parts } = longText('', 820);
  return attach(root, PrivacyDetailView, parts);
}

/**
 * Has no view component of its own. Its parts go straight to LaunchPopups, which is why their
 * names carry the window's name.
 */
function newNotice() {
  const newnoticePopupcontent = rich('', { wrap: true, lineHeight: 34 });
  const { root, maskBtn, bottomTips } = masked('公告', { h: 700 }, [
    paper([scroll({ grow: 1, align: 'stretch' }, [newnoticePopupcontent])]),
  ]);
  // Set here because the label is not passed on, so no other code receives it to fill it.
  bottomTips.string = '点击空白区域关闭界面';
  return { newnoticePopup: root, newnoticePopupcontent, newnoticePopupmaskBtn: maskBtn };
}

function loginButton(): LoginBtnView {
  const idLabel = label('', { look: 'rim' });
  const loginBtn = button('main', '登录', { w: 300, h: 84 });
  return attach(column({ gap: 12, hidden: true, pin: { bottom: 330 } }, [idLabel, loginBtn]), LoginBtnView, { loginBtn, idLabel });
}

/** All pop-ups of the launch screen, from the lowest to the topmost. */
export function launchPopups(): LaunchPopups {
  const confirmPopupView = dialog(ConfirmPopupView);
  // The dialog comes with its own mask and not from `masked`, so it is shielded and switched off
  // here by hand.
  shield(confirmPopupView.mask);
  confirmPopupView.node.active = false;
  // The order of these keys is also the order of drawing, because Object.values keeps it below: a
  // later window covers an earlier one. The notice and the confirmation follow them, so the
  // confirmation can cover all.
  const views = {
    loginBtnView: loginButton(),
    noticePopup: notices(),
    privacyPolicyView: privacyPolicy(),
    ageLabelDetailView: ageLabel(),
    privacyDetailView: privacyDetail(),
  };
  const notice = newNotice();
  const root = node({ name: 'popups', pin: edges }, [
    ...Object.values(views),
    notice.newnoticePopup,
    stack({ pin: edges }, [confirmPopupView]),
  ]);
  return attach(root, LaunchPopups, { ...views, ...notice, confirmPopupView });
}
