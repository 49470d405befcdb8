/*
 * Builds the pop-up for choosing a server: regions on the left, servers on the right and a legend
 * of the states below. The right side holds two lists, one of servers and one of the user's own
 * roles, along with a loading text. Both kinds of row carry the same state tag, and rows and
 * legend draw on the same pictures.
 */
import { clickable } from '#kit/buttons';
import { popup } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, type Child, frameOf, type Picture, row, space, stack } from '#kit/node';
import { label, nameColumn, sprite } from '#kit/show';
import { ServerItemView, ServerRegionItemView, ServerUserItemView } from '#launch/servers/ServerItemViews';
import { ServerListView } from '#launch/servers/ServerListView';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';

// Lights, plates and words for servers that are open, full and closed.
const lights = (['discGreen', 'discRed', 'discGrey'] satisfies Picture[]).map(frameOf);
/**
 * The three arrays run in parallel: index 0 is open, 1 is full and 2 is closed. A new state needs
 * an entry at the same position in each.
 */
const plates = (['smallGreen', 'smallRed', 'smallGrey'] satisfies Picture[]).map(frameOf);
const states = ['流畅', '爆满', '维护中'];

function regionRow() {
  const nameLabel = label('', { look: 'button', w: 150, size: 22 });
  // The gold plate covers the blue background but lies beneath the name, as it comes first. It
  // starts hidden and marks the chosen region.
  const selected = sprite('buttonGold', 176, 68, { pin: {}, hidden: true }).node;
  const root = stack({ w: 176, h: 68, bg: 'buttonBlue', pad: [0, 8, 6, 8] }, [selected, nameLabel]);
  return attach(root, ServerRegionItemView, { nameLabel, selected, btn: clickable(root) });
}

/**
 * Starts with the plate for an open server and hands over all the plates, so that the view can
 * swap them. The root is for the layout; the other keys are parts for the view.
 */
function stateTag() {
  const tagLabel = label('', { look: 'rim', size: 20 });
  const tag = sprite(plates[0], 76, 34);
  return { root: stack({ w: 76, h: 34 }, [tag, tagLabel]), tag, tagLabel, tagFrames: plates };
}

function serverRow() {
  const nameLabel = label('', { look: 'bold', align: 'left', w: 220 });
  const status = sprite(lights[0], 24);
  // Takes the root out as `plate`, so that only the tag's parts are spread into the view below.
  const { root: plate, ...tag } = stateTag();
  const root = row({ h: 76, bg: 'card', gap: 14, pad: [0, 16] }, [status, nameLabel, space(), plate]);
  return attach(root, ServerItemView, { nameLabel, status, statusFrames: lights, btn: clickable(root), ...tag });
}

/**
 * Unlike a server row it has no light, so the tag alone shows the state. The name label is created
 * inside `nameColumn` and read back from it for the view.
 */
function userRow() {
  const roleLabel = label('', { size: 'small', colour: 'soft' });
  const levelLabel = label('', { size: 'small', colour: 'power' });
  const avatar = sprite(null, 68);
  const { root: plate, ...tag } = stateTag();
  const names = nameColumn({ look: 'bold' }, [roleLabel, levelLabel], { gap: 10, lineGap: 4 });
  // A role's longest name just fits between avatar and plate.
  const root = row({ h: 104, bg: 'card', gap: 12, pad: [0, 12] }, [stack({ w: 82, h: 82, bg: 'quality3' }, [avatar]), names, plate]);
  return attach(root, ServerUserItemView, { nameLabel: names.nameLabel, roleLabel, levelLabel, avatar, btn: clickable(root), ...tag });
}

/**
 * The position of a word picks its light: '爆满' has index 1 and so stands beside the red disc.
 */
const legend = (): Child => {
  const state = (text: string, i: number): Child =>
    row({ gap: 8 }, [sprite(lights[i], 22), label(text, { colour: 'cream', size: 'small' })]);
  return row({ justify: 'center', gap: 36, h: 34 }, states.map(state));
};

export default () => {
  const regionList = list<pb.RegionInfo>(regionRow, { w: 184, gap: 10, selectable: true });
  const serverList = list<pb.GameServerItemInfo>(serverRow, { grow: 1, gap: 8 });
  const userList = list<pb.UserServerItemInfo>(userRow, { grow: 1, gap: 8 });
  const loading = label('加载中', { colour: 'soft', pin: {}, hidden: true });
  const watermark = sprite('icon/castle/paper', 240, 240, { pin: { bottom: 40 }, opacity: 60 });
  // The watermark comes first and stays behind the lists. Both lists grow in the same row, so one
  // has to be hidden for the other to take the full width.
  const servers = row({ grow: 1, align: 'stretch', bg: 'paper', pad: 12 }, [watermark, serverList, userList, loading]);
  const frame = popup('选择服务器', { h: 820 }, [row({ grow: 1, gap: 12, align: 'stretch' }, [regionList, servers]), legend()]);
  return view(frame, ServerListView, { regionList, serverList, userList, loading: loading.node });
};
