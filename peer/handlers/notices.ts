/*
 * Answers the notice request with a fixed list that is the same for all players. The first string
 * of an entry is its title, and the others are joined with blank lines into the message.
 */
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

const heading = (text: string): string => `<b><color=#8c4a14>${text}</color></b>`;

const notices = [
  [
    '冒险须知',
    '迷雾笼罩了这片土地，主城在等一位能带队的人。',
    `${heading('带上同伴')}\n在野外救起倒下的英雄，或者去酒馆碰碰运气。站在前排的要扛得住，站在后排的要打得疼。`,
    `${heading('驱散迷雾')}\n砍来的木材可以点亮雾灯。每散开一片雾，就多一处可去的地方。`,
    `${heading('一份见面礼')}\n在设置中输入兑换码 WELCOME，就能领到。`,
  ],
  [
    '版本更新',
    `${heading('新的土地')}\n北境雪原已经开放，镜霜狼主在极光高地等候挑战。`,
    `${heading('称号')}\n点击左上角的头像，可以查看和佩戴称号。称号的属性对全体英雄生效。`,
  ],
  [
    '谨防诈骗',
    '官方人员不会向你索要账号、密码或验证码。',
    '请不要相信聊天中的低价代充和私下交易，也不要打开陌生人发来的链接。遇到可疑情况，请联系客服。',
  ],
];

export default (handlers: Handlers): void => {
  // The ids count up while Pos counts down: the three notices get ids 1, 2, 3 and Pos 3, 2, 1.
  handlers.on(pb.GetGameNoticePagingReq, () => ({
    NoticeInfos: notices.map(([GameNoticeTitle, ...paragraphs], i) => ({
      GameNoticeTitle,
      GameNoticeMsg: paragraphs.join('\n\n'),
      GameNoticePublisher: '冒险者协会',
      NoticeID: i + 1,
      Pos: notices.length - i,
    })),
  }));
};
